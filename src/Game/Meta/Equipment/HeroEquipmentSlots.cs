using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment;

/// <summary>A widget with the four gear slots of the current deck's hero, two on each side of him.</summary>
public sealed class HeroEquipmentSlots(
    DeckStateData decks, EquipmentsStateData equipments, EquipmentsConfig config, Workshop workshop, LocalizationManager texts) : Behaviour
{
    private const float Size = 156, Pitch = 178;

    private static readonly EPieceEquipmentType[] Places =
        [EPieceEquipmentType.Gadget, EPieceEquipmentType.Helmet, EPieceEquipmentType.Weapon, EPieceEquipmentType.Backpack];

    private readonly EquipmentSlot[] _slots = [.. Places.Select(static kind => new EquipmentSlot(kind))];

    /// <summary>Raised when the player taps a slot. Passes the kind of the slot and the item in it, or null if it is empty.</summary>
    public event Action<EPieceEquipmentType, EquipmentState?>? OnClicked;

    public void UpdateView()
    {
        for (var i = 0; i < _slots.Length; i++)
        {
            if (GetWorn(Places[i]) is { } item)
                _slots[i].Show(config.FindConfigByType(item.EquipmentType)!, item.Level, texts.Level(item.Level),
                    workshop.GetMaxUpgradeLevel(item) > item.Level || workshop.CanMerge(item));
            else _slots[i].ShowEmpty(equipments.States.Exists(item => EquipmentHelper.GetPieceType(item.EquipmentType) == Places[i]));
        }
    }

    protected override void OnAwake()
    {
        for (var i = 0; i < _slots.Length; i++)
        {
            var kind = Places[i];
            _slots[i].Clicked += () => OnClicked?.Invoke(kind, GetWorn(kind));
            Object.Add(new SceneObject($"{kind} slot", Rect.At(i < 2 ? 0 : Rect.Width - Size, i % 2 * Pitch, Size, Size)) { _slots[i] });
        }
        UpdateView();
    }

    private EquipmentState? GetWorn(EPieceEquipmentType kind) => decks.CurrentEquipments().GetValueOrDefault(kind) is { } id ? equipments.FindById(id) : null;
}
