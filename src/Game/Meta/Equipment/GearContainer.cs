using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Equipment.Popups;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment;

/// <summary>The list of the player's gear in the collection. He opens an item here to put it on, or goes to the workshop.</summary>
public sealed class GearContainer(
    PieceItems pieces,
    Wardrobe wardrobe,
    Workshop workshop,
    EquipmentsStateData record,
    EquipmentController controller,
    GameConfig config,
    LocalizationManager texts) : Behaviour
{
    private readonly AsyncItemsPanel _items = new(() => new UiBaseEquipmentCard(config, texts)) { CreatedStartDelay = 0.3f, KeepsPlaces = true };
    private readonly Label _count = new("", Lettering.Loud(34, Palette.SoftText)) { Align = TextAlign.Left };
    private readonly Marker _news = new(new(Palette.Red, "1"));
    private bool _isSeen;

    /// <summary>Raised when the hero's or the player's gear may have changed.</summary>
    public event Action? OnChanged;

    public IEnumerable<ICardAnimator> Cards => _items.Views.OfType<ICardAnimator>();

    private Screen Host => Object.GetInParents<Screen>()!;

    public void UpdateView()
    {
        _isSeen = true;
        pieces.UpdateView();
        _items.Model = wardrobe.GetItems();
        _count.Text = $"{record.States.Count}";
        _news.Object.Active = workshop.CanBuildAny() || workshop.CanMergeAny();
    }

    /// <summary>
    /// Called when the player taps one of the hero's slots. Opens the worn item or, if the slot is empty, a list of what fits. If he has nothing for
    /// it, suggests the workshop.
    /// </summary>
    public void OpenSlot(EPieceEquipmentType kind, EquipmentState? worn)
    {
        var fitting = wardrobe.GetItems().Where(model => model.Config.PieceType == kind).ToList();
        if (worn is not null) Open(worn, EquipmentScreen.EOpenType.ReadyToPullOff);
        else if (fitting.Count > 0) Forget(Host.OpenSubScreen<ItemSelectableScreen>(screen => screen.Initialize(
            "HEADER_EQUIPMENT_SELECTABLE_KEY", "DESCRIPTION_EQUIPMENT_SELECTABLE_KEY", fitting,
            () => new UiBaseEquipmentCard(config, texts), model => PutOn(((EquipmentModel)model).State))));
        else Forget(Host.OpenSubScreen<DialogScreen>(dialog => dialog.Ask(
            texts.GetLocalization("GEAR_TITLE", "Ui"),
            texts.GetLocalization("ITEM_HAVENTGOT_EQUIPMENT_TEXT"),
            new(texts.GetLocalization("BUTTON_CANCEL", "Ui"), Palette.Grey),
            new(texts.GetLocalization("WORKBENCH", "Ui"), Palette.Blue, () => OpenWorkshop(null)))));
    }

    protected override void OnAwake()
    {
        var workbench = new ButtonLook(texts.GetLocalization("WORKBENCH", "Ui").ToUpper(texts)) { Tones = Palette.Blue, Lip = 8, TextSize = 40 };
        Object.Add(new SceneObject("Gear title", Rect.At(0, 0, 1004, 84))
        {
            Parts.Counted(Stage.Assets.Fonts, Rect.At(0, 14, 660, 60), 660, texts.GetLocalization("GEAR_TITLE", "Ui").ToUpper(texts), _count),
            new SceneObject("Workbench", Rect.At(688, 0, 316, 80)) { new Button(workbench, () => OpenWorkshop(null)) },
            new SceneObject("News", Rect.At(994, 6, 1, 1)) { _news },
        });
        Object.Add(new SceneObject("Parts", Rect.At(0, 0, 1004, PieceItems.Height)) { pieces });
        Object.Add(new SceneObject("Gear", Rect.At(0, 0, 1004, 0)) { _items, new Grid { Columns = 5, Cell = new(184, 241), Spacing = new(21, 34) } });
        pieces.Clicked += _ => OpenWorkshop(null);
        _items.OnItemClicked += (_, model) =>
        {
            var item = ((EquipmentModel)model).State;
            Open(item, wardrobe.IsWorn(item) ? EquipmentScreen.EOpenType.BlockToSelect : EquipmentScreen.EOpenType.ReadyToSelect);
        };
    }

    /// <summary>Removes the "new" marks when the player leaves the page.</summary>
    protected override void OnDisabled()
    {
        if (!_isSeen || !record.States.Exists(static item => item.New)) return;
        _isSeen = false;
        controller.MarkSeen(record.States);
    }

    /// <summary>Opens the item's popup.</summary>
    /// <param name="type">What the player can do with the item there.</param>
    public void Open(EquipmentState item, EquipmentScreen.EOpenType type) => Forget(Show(item, type));

    private async Task Show(EquipmentState item, EquipmentScreen.EOpenType type)
    {
        var result = await Host.OpenSubScreen<EquipmentScreen>(screen => screen.Initialize(item, type));
        if (!IsAlive) return;
        if (result == ClosingResult.ChooseCard) PutOn(item);
        else if (result == ClosingResult.UnChooseCard) wardrobe.TakeOff(item);
        else if (result == ClosingResult.OpenEquipmentCollectionScreenWithMergeTab)
        {
            if (workshop.CanMerge(item)) OpenWorkshop(item);
            else Tell("EQUIPMENT_GET_DUPLICATES_FOR_UPGRADE_KEY");
        }
        OnChanged?.Invoke();
    }

    private void PutOn(EquipmentState item)
    {
        wardrobe.PutOn(item);
        OnChanged?.Invoke();
    }

    /// <summary>Opens the workshop.</summary>
    /// <param name="merging">The item to merge, which is already on the table. Null to open the workbench.</param>
    public void OpenWorkshop(EquipmentState? merging) => Forget(Work(merging));

    private async Task Work(EquipmentState? merging)
    {
        await Host.OpenSubScreen<EquipmentCollectionScreen>(screen => screen.Initialize(merging));
        if (IsAlive) OnChanged?.Invoke();
    }

    private void Tell(string key) =>
        Forget(Host.OpenSubScreen<NoticeScreen>(notice => notice.Initialize(texts.GetLocalization("GEAR_TITLE", "Ui"), texts.GetLocalization(key))));
}
