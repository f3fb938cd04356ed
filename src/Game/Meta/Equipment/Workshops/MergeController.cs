using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Equipment.Popups;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment.Workshops;

/// <summary>The table of the workshop that merges gear: two items of the same type and rarity become one of the next rarity.</summary>
public sealed class MergeController(
    Workshop workshop,
    Wardrobe wardrobe,
    EquipmentsStateData record,
    Func<UiBaseEquipmentCard> createCard,
    SoundController sounds,
    LocalizationManager texts) : WorkshopTable(texts)
{
    private readonly SceneObject _first = new("First item", Rect.At(43, 112, 214, 280)),
        _second = new("Second item", Rect.At(335, 112, 214, 280)),
        _result = new("Result", Rect.At(700, 36, 272, 356));
    private readonly Label _hint = new("", Lettering.Loud(40, Palette.SoftText)) { Wraps = true };
    private readonly Button _merge = new(new()) { Breathes = true };
    private UiBaseEquipmentCard _firstCard = null!, _secondCard = null!, _resultCard = null!;
    private EquipmentState? _one, _other;
    private bool _isMerging;

    public override string Hint => "";

    /// <summary>Returns the player's gear. Items that can be put on the table now come first.</summary>
    public override IReadOnlyList<EquipmentModel> GetItems() =>
        [.. wardrobe.GetItems(item => new(Selected: item == _one || item == _other, Locked: !Fits(item))).OrderBy(static model => model.ViewState.Locked)];

    public override void Click(EquipmentState item)
    {
        if (_isMerging) return;
        if (!Fits(item))
        {
            // The hint already says which items fit, so it only pops.
            _hint.Object.Pop(0.9f);
            return;
        }
        if (_one is null) _one = item;
        else if (item == _one) Clear();
        else _other = item == _other ? null : item;
        Change();
    }

    public override void Clear() => (_one, _other) = (null, null);

    /// <summary>Puts the first item on the table. If there is no second one to merge it with, the table stays empty.</summary>
    public void Begin(EquipmentState item) => _one = workshop.CanMerge(item) ? item : null;

    public override void UpdateView()
    {
        Show(_first, _firstCard, _one);
        Show(_second, _secondCard, _other);
        // The result is shown faintly while the second item is missing.
        Show(_result, _resultCard, _one is null ? null : Lift(_one));
        _result.Alpha = _other is null ? 0.5f : 1;
        (_merge.Object.Active, _hint.Object.Active) = (_other is not null, _other is null);
        _hint.Text = Text(_one is null ? "WORKSHOP_MERGE_TEXT1_KEY" : "WORKSHOP_MERGE_TEXT2_KEY", "");
    }

    protected override void OnAwake()
    {
        (_firstCard, _secondCard, _resultCard) = (createCard(), createCard(), createCard());
        _first.Add(_firstCard);
        _second.Add(_secondCard);
        _result.Add(_resultCard);
        _firstCard.Clicked += () => Click(_one!);
        _secondCard.Clicked += () => Click(_other!);
        _merge.Sound = ESound.UX_UpgradeBtn;
        _merge.Look = new(Text("BUTTON_MERGE", "Ui").ToUpper(Texts)) { Lip = 14, Radius = 44, TextSize = 70 };
        _merge.Clicked += () => Forget(Merge());
        var table = ComposeTable(0, 684, 394);
        foreach (var place in (SceneObject[])[_first, _second, _result])
        {
            table.Add(Parts.Well(Rect.At(
                place.Rect!.Position.X - place.Rect.Width / 2, -place.Rect.Position.Y - place.Rect.Height / 2, place.Rect.Width, place.Rect.Height)));
            table.Add(place);
        }
        table.Add(Parts.Text(Rect.At(256, 200, 80, 100), "+", Lettering.Loud(96)));
        table.Add(Parts.Show(Rect.At(576, 202, 96, 96), Arrow));
        table.Add(new SceneObject("Merge", Rect.At(262, 470, 508, 146)) { _merge });
        table.Add(new SceneObject("Hint", Rect.At(90, 470, 852, 150)) { _hint });
        Object.Add(table);
        UpdateView();
    }

    private bool Fits(EquipmentState item) => _one is null ? Workshop.IsMergeLevel(item.Level) : item == _one || Workshop.CanMerge(_one, item);

    private void Show(SceneObject place, UiBaseEquipmentCard card, EquipmentState? item)
    {
        if (item is not null) card.Init(wardrobe.ModelOf(item));
        Land(place, item is not null);
    }

    /// <summary>Returns the item as it will be after the merge. The factions that it gains are drawn later.</summary>
    private static EquipmentState Lift(EquipmentState item)
    {
        var lifted = item.GetClone();
        lifted.Level++;
        return lifted;
    }

    private async Task Merge()
    {
        if (_isMerging || _one is not { } one || _other is not { } other) return;
        var previous = one.GetClone();
        if (workshop.TryMerge(one, other) is not { } merged) return;
        _isMerging = true;
        _merge.Object.Active = false;
        sounds.PlaySound(ESound.UX_GearMerges);
        // Both items slide to the place of the result.
        var places = (SceneObject[])[_first, _second];
        var home = places.Select(static place => place.Rect!.Position).ToArray();
        foreach (var place in places) place.Play(place.MoveTo(_result.Rect!.Position, 0.3f, Ease.In));
        await Stage.Waits.Seconds(0.3f, this);
        if (!IsAlive) return;
        for (var i = 0; i < places.Length; i++) places[i].Rect!.Position = home[i];
        _isMerging = false;
        Clear();
        Change();
        await Object.GetInParents<Screen>()!.OpenSubScreen<EquipmentLevelUpResultScreen>(screen => screen.Initialize(
            wardrobe.ModelOf(previous), wardrobe.ModelOf(record.FindById(merged.Id)!)));
    }
}
