using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Sources;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Shop;

/// <summary>
/// A popup that asks the player to confirm a purchase. If he does, it closes with <see cref="ClosingResult.Buy"/>, and the caller makes the purchase.
/// A tap on the item opens its info.
/// </summary>
public sealed class ApproveBuyScreen(
    ItemCards cards,
    ItemPictures pictures,
    InventoryItemsService items,
    InventoryItemScreenService itemScreens,
    ItemSources sources,
    PurchaseService purchases,
    PurchaseLimits limits,
    Checkout checkout,
    CardUpgrades upgrades) : FramedPopup(PopupWidth, 1060)
{
    private const float PopupWidth = 860, StageHeight = 560, BuyHeight = 150;

    private readonly Visual _stage = new(new StageLook(Palette.Blue)), _rarity = new(new PillLook("", Palette.Blue.Face)),
        _left = new(new PillLook("", Palette.Orange.Face));
    private readonly Card _card = new(new("", ERarityType.Common));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _count = new("", Lettering.Loud(116, Palette.Gold)) { Align = TextAlign.Right };
    private readonly Label _description = new("", Lettering.Plain(40)) { Wraps = true };
    private readonly Bar _progress = new(Palette.Blue);
    private readonly Button _buy = new(new()) { Sound = ESound.UX_BuyBtn };
    private Deal _deal = null!;
    private bool _isBlocked;

    /// <summary>Whether the deal can't be made any more, such as after the offer has ended. The popup then closes by itself.</summary>
    protected override bool IsOver => purchases.Check(_deal) == EPurchase.SoldOut;

    /// <param name="blocksWhenTooDear">
    /// Whether the popup itself shows where to get more if the player can't pay, instead of closing with <see cref="ClosingResult.Buy"/>.
    /// </param>
    public void Initialize(Deal deal, bool blocksWhenTooDear = false)
    {
        _deal = deal;
        var (item, price) = (deal.Rewards[0], purchases.GetPrice(deal));
        var tones = cards.TonesOf(item);
        (Title, Mood, _stage.Look, _count.Text) = (cards.NameOf(item), tones, new StageLook(tones), ItemCards.CountOf(item, Texts));
        _left.Object.Active = deal.Product is not null;
        _left.Look = new PillLook(Texts.GetLocalization("STOCK_LEFT", "Shop").With(limits.GetLeft(deal)).ToUpper(Texts), Palette.Orange.Face);
        var card = cards.CardOf(item);
        _description.Text = Describe(item, card) is { } description ? Texts.GetLocalization(description) : "";
        (_card.Object.Active, _picture.Object.Active, _rarity.Object.Active, _progress.Object.Active) =
            (card is not null, card is null, card is not null, false);
        if (card is null) _picture.Name = pictures.Of(item);
        else ShowCard(card, tones);

        var top = card is null ? 600f : 664;
        using var lines = new TextLayout(Stage.Assets.Fonts, _description.Text, _description.Style, PopupWidth - 120, wraps: true);
        var height = Math.Max(100, lines.Height + 8);
        _description.Rect.Put(new(60, top), new(PopupWidth - 120, height));
        top += _description.Text.Length > 0 ? height + 12 : 24;
        _progress.Rect.Put(new(150, top), new(PopupWidth - 300, 50));
        top += _progress.Object.Active ? 88 : 12;
        _buy.Rect.Put(new(50, top), new(PopupWidth - 100, BuyHeight));
        Height = top + BuyHeight + 50;

        _isBlocked = blocksWhenTooDear && price is not null && !items.HasItem(price);
        _buy.Look = checkout.PutPrice(new(Text("BUTTON_BUY").ToUpper(Texts)) { Tones = _isBlocked ? Palette.Grey : Palette.Green }, price);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _buy.Clicked += () =>
        {
            if (_isBlocked) Forget(sources.Offer(purchases.GetPrice(_deal)!));
            else Close(ClosingResult.Buy);
        };
        return
        [
            new("Stage", Rect.At(18, 18, PopupWidth - 36, StageHeight))
            {
                _stage,
                new PointerArea(() => itemScreens.Explain(_deal.Rewards[0])),
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.Fade(0.3f)) { Radius = 600 } },
                new SceneObject("Card", Rect.At(247, 64, 330, 432)) { _card },
                new SceneObject("Picture", Rect.At(222, 80, 380, 380)) { _picture },
                new SceneObject("Count", Rect.At(390, 420, 400, 130)) { _count },
                new SceneObject("Left", Rect.At(30, 470, 200, 54)) { _left },
            },
            new("Rarity", Rect.At(300, 600, 260, 54)) { _rarity },
            new("Description", new()) { _description },
            new("Progress", new()) { _progress },
            new("Buy", new()) { _buy },
        ];
    }

    /// <summary>Returns the text key of the sentence about the item. Null if there is nothing to say.</summary>
    private string? Describe(InventoryItem item, ICardConfig? card) => item switch
    {
        _ when (card is null ? !upgrades.CanUse(item) : upgrades.GetObstacle(card) == EUpgradeObstacle.LastLevel) => "Collection/TOP_LEVEL",
        // The card lacks only gold for its last levels, so a sentence about its cards would be wrong.
        _ when !upgrades.CanUse(item) => null,
        // The card would unlock the tower or hero.
        _ when card is not null && !upgrades.GetState(card).Found => card is HeroConfig ? "UNBLOCK_HERO_KEY" : "UNBLOCK_CHARACTER_KEY",
        { InventoryType: EInventoryType.CharacterCard } => "DESCRIPTION_CARDS_KEY",
        { InventoryType: EInventoryType.SoftCurrency } => "GOLD_APPROVE_BUY_KEY",
        { InventoryType: EInventoryType.CustomCurrency, SubType: (int)ECustomCurrency.Accumulator } => "ACCUMULATORS_APPROVE_BUY_KEY",
        _ => GameConstantsWord.GetCurrencyDescriptionKey(item.InventoryType, item.SubType),
    };

    /// <summary>Shows the item as a card, with its rarity and the progress to the next level.</summary>
    private void ShowCard(ICardConfig card, Tones tones)
    {
        var (state, needed) = (upgrades.GetState(card), upgrades.GetPrice(card).CardsCount);
        _card.Look = cards.LookOf(_deal.Rewards[0], state) with { Sign = cards.SignOf(card, state) };
        _rarity.Look = new PillLook(Texts.GetLocalization(GameConstantsWord.GetRarityKey(card.RarityType)).ToUpper(Texts), tones.Face);
        _progress.Object.Active = state.Found && needed > 0;
        _progress.Tones = state.Cards >= needed ? Palette.Green : Palette.Blue;
        (_progress.Value, _progress.Text) = (Math.Min(1, state.Cards / (float)Math.Max(needed, 1)), Texts.Progress(state.Cards, needed));
    }
}
