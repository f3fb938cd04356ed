/*
 * Shows one item of gear with its slot, level and effects, and the buttons that its open type
 * allows. Initialize stores the item, fits the popup's height to the content and calls
 * UpdateViews, which runs again after an upgrade and when another screen closes. Equipping, taking
 * off and merging only close the popup with a result, on which the caller has to act. Upgrades
 * happen here through the workshop and end in ShowLevelUp, which sets _didUpgrade so that
 * CloseWithNews can report them.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Rewards.Sources;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Equipment.Popups;

/// <summary>A popup about an item of gear, in which the player can put it on, take it off and upgrade it.</summary>
public sealed class EquipmentScreen(
    Workshop workshop,
    Wardrobe wardrobe,
    EquipmentController controller,
    EquipmentsConfig config,
    EquipmentAttributes attributes,
    CardStage stage,
    PriceTags prices,
    InventoryItemsService items,
    ItemSources sources,
    MoneyCounters money) : FramedPopup(PopupWidth, 1000), IComesBack
{
    /// <summary>
    /// What the player can do with the item: only look at it, put it on, or take it off. The last value is for items that the hero already wears.
    /// </summary>
    public enum EOpenType
    {
        AsPreview = 0,
        ReadyToSelect = 1,
        ReadyToPullOff = 2,
        /// <summary>
        /// The select button then says that the item is worn and cannot be pressed, while upgrading
        /// and merging stay available.
        /// </summary>
        BlockToSelect = 3,
    }

    private const float PopupWidth = 980, StageHeight = 380, SentenceStart = 444, SentenceWidth = 880, RowPitch = 130, ActionsHeight = 214;

    private readonly Visual _kind = new(new GlyphLook("slot-weapon", SKColors.White));
    private readonly Label _kindName = new("", Lettering.Loud(32)), _sentence = new("", Lettering.Plain(38)) { Wraps = true };
    private readonly SceneObject _rows = new("Rows", new()), _actions = new("Actions", Rect.Bottom(ActionsHeight));
    /// <summary>
    /// The visual at each index belongs to the row at the same index. They are kept and get new
    /// looks, so a refresh adds no second set of rows.
    /// </summary>
    private readonly List<Visual> _shown = [];
    private readonly Button _select = new(new()), _merge = new(new());
    private readonly DealButton _upgrade = new(new("", default));
    private readonly Button _several = new(new());
    private EquipmentState _item = null!;
    private EOpenType _openType;
    /// <summary>
    /// Read only by CloseWithNews. The results of the select and merge buttons say nothing about an
    /// upgrade.
    /// </summary>
    private bool _didUpgrade;

    /// <summary>
    /// The trimming removes the line break that is left over when there is no co-op sentence.
    /// </summary>
    private string Sentence => string.Join('\n', attributes.Describe(_item), attributes.DescribeInCoop(_item)).TrimEnd();

    public void Initialize(EquipmentState item, EOpenType openType)
    {
        (_item, _openType) = (item, openType);
        var gear = config.FindConfigByType(item.EquipmentType)!;
        _kind.Look = new GlyphLook(EquipmentSlot.GlyphOf(gear.PieceType), SKColors.White);
        _kindName.Text = Texts.GetLocalization($"SLOT_{gear.PieceType}".ToUpper(Texts), "Equip").ToUpper(Texts);
        Title = Texts.GetLocalization(gear.NameKey);
        // PlaceRows measures the sentence of _item, so the item has to be set by now. With the
        // least sentence height of 108, the rows begin at 444 + 108 + 10 = 562. Two effects add
        // 260 and the buttons 214, which makes 1036, or 842 in a preview.
        Height = PlaceRows() + item.EffectsOnFactions.Count * RowPitch + (openType == EOpenType.AsPreview ? 20 : ActionsHeight);
        // A look at a preview does not count as having seen the item.
        if (openType != EOpenType.AsPreview && item.New) controller.MarkSeen(item);
        UpdateViews();
    }

    void IComesBack.ComeBack(MainScreen menu) => menu.GoTo<CardsScreen>(cards => cards.OpenGear(gear => gear.Open(_item, _openType)));

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        // Both ways of dismissing the popup go through CloseWithNews, so that an earlier upgrade
        // is reported either way.
        OnCloseButtonClicked += CloseWithNews;
        OnTapClickedWithFinishedAnimation += CloseWithNews;
        _upgrade.Sound = _several.Sound = ESound.UX_UpgradeBtn;
        _select.Clicked += () => Close(_openType == EOpenType.ReadyToPullOff ? ClosingResult.UnChooseCard : ClosingResult.ChooseCard);
        _upgrade.Clicked += () => Forget(Upgrade());
        _several.Clicked += () => Forget(UpgradeSeveral());
        _merge.Clicked += () => Close(ClosingResult.OpenEquipmentCollectionScreenWithMergeTab);
        _actions.Add(new SceneObject("Select", Rect.At(28, 14, 272, 152)) { _select });
        _actions.Add(new SceneObject("Upgrade", Rect.At(316, 14, 438, 152)) { _upgrade });
        _actions.Add(new SceneObject("Several levels", Rect.At(770, 14, 182, 152)) { _several });
        // Takes the room of both upgrade buttons, from 316 to 952.
        _actions.Add(new SceneObject("Merge", Rect.At(316, 14, 636, 152)) { _merge });
        return
        [
            stage.Compose(PopupWidth - 36, StageHeight),
            Parts.Show(
                Rect.At(64, 84, 104, 104),
                new PanelLook(Palette.DarkPanel) { Radius = 26, HasShadow = false },
                new SceneObject("Slot", Rect.Fill(16, 16, 16, 16)) { _kind }),
            new("Slot name", Rect.At(26, 192, 180, 48)) { _kindName },
            new("Sentence", new()) { _sentence },
            _rows,
            _actions,
        ];
    }

    /// <summary>Adds the player's money above the popup, so that he sees it decrease when he pays.</summary>
    protected override IEnumerable<SceneObject> ComposeBeside() => [new("Money", MoneyCounters.Place) { money }];

    protected override void OnStart()
    {
        base.OnStart();
        // Another popup may have brought what was missing.
        Keep(Screens.OnClosedScreen.Listen(_ => UpdateViews()));
    }

    /// <summary>Places the sentence, which has three lines in some languages, and the rows below it. Returns where the rows begin.</summary>
    private float PlaceRows()
    {
        // Measures with the label's own style and width, so that the height matches the way the
        // label wraps.
        using var lines = new TextLayout(Stage.Assets.Fonts, Sentence, _sentence.Style, SentenceWidth, wraps: true);
        // Short sentences still get 108, which keeps the rows from moving up.
        var height = Math.Max(108, lines.Height + 8);
        _sentence.Rect.Put(new((PopupWidth - SentenceWidth) / 2, SentenceStart), new(SentenceWidth, height));
        var start = SentenceStart + height + 10;
        _rows.Rect!.Put(new(28, start), new(924, 4 * RowPitch));
        return start;
    }

    /// <summary>
    /// Redraws whatever depends on the item's level, cards or the player's stock. Here next is null
    /// if the config has no upgrade from this level, and then there is neither a gain nor a price
    /// to show.
    /// </summary>
    private void UpdateViews()
    {
        var (rarity, next) = (EquipmentHelper.GetRarityType(_item.Level), config.GetUpgrade(_item.Level));
        Mood = Palette.Of(rarity);
        stage.Show(config.FindConfigByType(_item.EquipmentType)!.Art, rarity);
        stage.ShowLevel(_item.Level, _item.Cards, next?.Pieces ?? 0, next is { } step && _item.Cards >= step.Pieces && _openType != EOpenType.AsPreview);
        _sentence.Text = Sentence;
        // Without a next level, the level is compared with itself, for which GainOf returns an
        // empty text.
        ShowRows(attributes.RowsOf(_item, _item.Level, next is null ? _item.Level : _item.Level + 1));

        _actions.Active = money.Object.Active = _openType != EOpenType.AsPreview;
        var isWorn = _openType == EOpenType.BlockToSelect;
        _select.Look =
            Big(_openType == EOpenType.ReadyToPullOff ? Texts.GetLocalization("ITEM_POPUP_REMOVE_BUTTON_KEY") : isWorn
                ? Texts.GetLocalization("WORN", "Equip")
                : Text("BUTTON_EQUIP")) with
            {
                Tones = Palette.Blue,
                TextSize = 42,
            };
        _select.Interactable = !isWorn;

        var (canMerge, highest) = (workshop.CanMerge(_item), workshop.GetMaxUpgradeLevel(_item));
        (_upgrade.Object.Active, _merge.Object.Active) = (next is not null, Workshop.IsMergeLevel(_item.Level));
        // Gear of the very last level has no other button.
        _select.Rect.Put(new(28, 14), new(_upgrade.Object.Active || _merge.Object.Active ? 272 : 924, 152));
        // Needs at least two levels within reach, because the normal button already covers one.
        // From level 4, a highest level of 5 hides it and 6 shows it.
        _several.Object.Active = highest > _item.Level + 1;
        _upgrade.Rect.Width = _several.Object.Active ? 438 : 636;
        // Position is the middle of the button, so it has to move with the width to keep the left
        // edge at 316: 316 + 219 = 535 for the narrow button, 316 + 318 = 634 for the wide one.
        _upgrade.Rect.Position = _upgrade.Rect.Position with { X = 316 + _upgrade.Rect.Width / 2 };
        _merge.Look = Big(Text("BUTTON_MERGE")) with { Tones = canMerge ? Palette.Green : Palette.Grey };
        _merge.Breathes = canMerge;
        // Shows the number of levels, not the level reached: ×3 for an item of level 4 that can
        // get to 7.
        _several.Look = Big("") with { Price = $"×{highest - _item.Level}", Currency = "ui/upgrade" };
        if (next is null) return;
        var price = workshop.GetPrice(_item, _item.Level + 1);
        // The colour depends on the pieces alone, while IsAffordable and the breathing need the
        // whole price. With enough pieces but too little gold, the button is green and does not
        // breathe.
        _upgrade.Look = new(Text("BUTTON_UPGRADE").ToUpper(Texts), prices.Of(price[0]), prices.Of(price[1]))
        {
            Lip = 14, Radius = 42, IsAffordable = highest > _item.Level, Tones = _item.Cards >= price[0].Count ? Palette.Green : Palette.Grey,
        };
        _upgrade.Breathes = highest > _item.Level;
    }

    private void ShowRows(IReadOnlyList<EquipmentAttributeLook> rows)
    {
        // Adds only the visuals that are still missing. None are removed, so the number of effects
        // is expected not to drop while the popup is open.
        while (_shown.Count < rows.Count)
        {
            _shown.Add(new(rows[_shown.Count]));
            _rows.Add(new SceneObject("Effect", Rect.At(0, (_shown.Count - 1) * RowPitch, 924, RowPitch - 16)) { _shown[^1] });
        }
        for (var i = 0; i < rows.Count; i++) _shown[i].Look = rows[i];
    }

    /// <summary>Closes the popup. The result tells the caller whether the item was upgraded.</summary>
    private void CloseWithNews() => Close(_didUpgrade ? ClosingResult.Buy : ClosingResult.Close);

    /// <summary>
    /// Tries the upgrade first, and looks for a missing part of the price only if it fails. Pieces
    /// come before gold in the price, so if both are short, the player is offered a source of
    /// pieces.
    /// </summary>
    private async Task Upgrade()
    {
        var price = workshop.GetPrice(_item, _item.Level + 1);
        // The upgrade changes _item in place, so the old level has to be cloned beforehand for the
        // celebration to compare.
        var previous = _item.GetClone();
        if (workshop.TryUpgrade(_item, _item.Level + 1)) await ShowLevelUp(previous);
        else if (price.FirstOrDefault(part => !items.HasItem(part)) is { } missing) await sources.Offer(missing);
    }

    private async Task UpgradeSeveral()
    {
        var previous = _item.GetClone();
        var result = await OpenSubScreen<EquipmentMultiUpgradeScreen>(screen => screen.Initialize(_item));
        // This popup may be gone by the time the other one closes, and then there is nothing left
        // to refresh or to open a screen from.
        if (result == ClosingResult.Buy && IsAlive) await ShowLevelUp(previous);
    }

    private async Task ShowLevelUp(EquipmentState previous)
    {
        _didUpgrade = true;
        // Refreshes before the celebration opens, so that the popup underneath already shows the
        // new level.
        UpdateViews();
        await OpenSubScreen<EquipmentLevelUpResultScreen>(screen => screen.Initialize(wardrobe.ModelOf(previous), wardrobe.ModelOf(_item)));
    }

    private ButtonLook Big(string text) => new(text.ToUpper(Texts)) { Lip = 14, Radius = 42, TextSize = 56 };
}
