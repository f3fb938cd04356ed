using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;
using System.Globalization;

namespace Corvane.Meta.Rewards.Chests;

/// <summary>
/// A popup that lists what a chest can contain, and can offer the chest for a short break or a price. It closes with <see cref="ClosingResult.Buy"/>
/// if the player takes the chest, and with <see cref="ClosingResult.Close"/> if he goes on without it.
/// </summary>
public sealed class InfoChestScreen(
    ChestGenerationService chests,
    PurchaseService purchases,
    InventoryItemScreenService itemScreens,
    ItemCards cards,
    ItemPictures pictures,
    RatingConfig ranks,
    PlayerRank player,
    IKnownRank known,
    RewardedBreaks breaks) : FramedPopup(PopupWidth, 1000)
{
    private const float PopupWidth = 940, RowsStart = 456, RowHeight = 94, Gap = 12;

    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _note = new("", Lettering.Plain(38, Palette.SecondaryText));
    private readonly Visual _rank = new(new PillLook("", Palette.Blue.Face));
    private readonly SceneObject _currencies = new("Currencies", Rect.At(470, 196, 400, 150)) { new Column { Spacing = 26 } };
    private readonly SceneObject _rows = new("Rows", new())
    {
        new Grid { Cell = new((PopupWidth - 56 - Gap) / 2, RowHeight), Spacing = new(Gap, Gap), Columns = 2 },
    };
    private readonly Button _take = new(new()), _goOn = new(new());
    private readonly SceneObject _actions = new("Actions", new());
    private ChestData _chest = null!;
    private AdPlacement _placement;
    private Action? _onTaken;
    private Deal? _deal;
    // The player's best rank when the popup was opened, if the chest's contents depend on it. Otherwise null.
    private int? _followed;
    private bool _isTaken;

    /// <summary>Whether the shown contents are outdated, because the player's rank has changed, such as at the end of a season.</summary>
    protected override bool IsOver => _followed is { } rank && rank != player.MaxRank;

    /// <summary>Shows what a chest of the type can contain.</summary>
    /// <param name="expectedRating">
    /// The rating at which the player gets the chest. If it belongs to a higher rank than his, the contents of that rank are shown.
    /// </param>
    /// <param name="rank">The rank that decides the contents, if it isn't the player's own.</param>
    public void Initialize(int chestType, int? expectedRating = null, int? rank = null)
    {
        // On the rating track, the player reaches the chest with a higher rank than he has now.
        var ahead = expectedRating is { } points && ranks.GetRatingDataByPoints(points) is var there && there.RatingNumber > player.MaxRank ? there : null;
        Show(chests.GenerateChest(chestType, rank ?? ahead?.RatingNumber, rewardsPoolReadOnly: true), ahead ?? known.KnownBestRank);
        if (rank is null) _followed = player.MaxRank;
        else _rank.Object.Active = false;
        // The contents are drawn when the chest is opened, so the amounts are shown as ranges.
        ShowCurrencies(_chest.Describe(cards, Texts));
        Height = RowsStart + _rows.Rect!.Height + 34;
    }

    /// <summary>Offers an already drawn chest for a short break.</summary>
    /// <param name="canDecline">Whether there is a button to continue without the chest, because it won't be offered again.</param>
    /// <param name="ratingToSave">Lost rating that the short break gives back, too. 0 for none.</param>
    /// <param name="onTaken">Called during the purchase; see <see cref="Deal.Grant"/>.</param>
    public void Initialize(ChestData chest, AdPlacement placement, bool canDecline, int ratingToSave = 0, Action? onTaken = null)
    {
        (_placement, _onTaken) = (placement, onTaken);
        Show(chest, known.KnownBestRank);
        ShowCurrencies(_chest.ActualRewards.Select(item => (item, Texts.Amount(item.Count))));
        if (ratingToSave != 0)
            AddRow(new("items/rating-points", Text("SAVE_RATING"), Math.Abs(ratingToSave).ToString("+0", CultureInfo.InvariantCulture)), null);

        OffersMore = canDecline;
        if (canDecline) _note.Text = Text("CHEST_LAST_CHANCE");
        ShowActions(canDecline);
    }

    /// <summary>
    /// Offers the chest for a price. When the popup closes with <see cref="ClosingResult.Buy"/>, the caller has to make the purchase.
    /// </summary>
    public void Initialize(Deal deal, ButtonLook price)
    {
        _deal = deal;
        Initialize(deal.Rewards[0].SubType);
        ShowActions(canDecline: false);
        _take.Look = price with { Text = Text("BUTTON_BUY").ToUpper(Texts), Lip = 14 };
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        OnCloseButtonClicked += () => Close(ClosingResult.ClosePopup);
        OnTapClickedWithFinishedAnimation += () => Close(ClosingResult.ClosePopup);
        _note.Text = Text("CHEST_MAY_HOLD");
        _take.Look = new(Texts.GetLocalization("OPEN_KEY").ToUpper(Texts)) { Picture = breaks.Sign, Lip = 14 };
        _take.Clicked += () =>
        {
            if (_deal is not null) Close(ClosingResult.Buy);
            else Forget(Take());
        };
        _goOn.Look = new(Text("BUTTON_CONTINUE").ToUpper(Texts)) { Tones = Palette.Blue, Lip = 14 };
        _goOn.Clicked += () => Close();
        _actions.Add(new SceneObject("Continue", Rect.At(0, 0, 316, 130)) { _goOn });
        _actions.Add(new SceneObject("Take", new()) { _take });
        _actions.Active = false;
        return
        [
            new("Stage", Rect.At(18, 18, PopupWidth - 36, 362))
            {
                new Visual(new StageLook(Palette.Purple) { Middle = 0.23f }),
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.Fade(0.3f)) { Radius = 560 } },
                new SceneObject("Picture", Rect.At(70, 62, 280, 280)) { _picture },
            },
            new("Rank", Rect.At(452, 102, 400, 58)) { _rank },
            _currencies,
            new("Note", Rect.At(60, 392, PopupWidth - 120, 54)) { _note },
            _rows,
            _actions,
        ];
    }

    private void Show(ChestData chest, RatingPositionData rank)
    {
        _chest = chest;
        (Title, _picture.Name) = (Texts.GetLocalization(chest.NameKey), chest.Sprites.IconPreview);
        _rank.Look = new PillLook(Texts.GetLocalization(rank.NameRating), Palette.Orange.Face);
        // A new rank decides the contents, but isn't named before it is announced.
        _rank.Object.Active = rank.RatingNumber >= player.MaxRank;
        foreach (var (item, amount) in chest.Describe(cards, Texts))
            if (!IsCurrency(item)) AddRow(new(pictures.Of(item), cards.NameOf(item), "×" + amount), item);
    }

    private void ShowActions(bool canDecline)
    {
        var end = RowsStart + _rows.Rect!.Height + 30;
        _actions.Active = true;
        _actions.Rect!.Put(new(28, end), new(PopupWidth - 56, 150));
        _goOn.Object.Active = canDecline;
        _take.Rect.Put(new(canDecline ? 340 : 142, 0), new(canDecline ? 544 : 600, 130));
        Height = end + 180;
    }

    private static bool IsCurrency(InventoryItem item) => item.InventoryType is EInventoryType.SoftCurrency or EInventoryType.HardCurrency;

    private void ShowCurrencies(IEnumerable<(InventoryItem Item, string Amount)> rewards)
    {
        foreach (var (item, amount) in rewards)
            if (IsCurrency(item))
                _currencies.Add(new SceneObject(item.ToString(), Rect.At(0, 0, 320, 58))
                {
                    new Visual(new CurrencyLook(pictures.Of(item), amount)),
                    new ItemArea(item, itemScreens),
                });
    }

    private void AddRow(StatRowLook look, InventoryItem? item)
    {
        var row = Parts.Show(new(), look);
        if (item is not null) row.Add(new ItemArea(item, itemScreens));
        _rows.Add(row);
        _rows.Rect!.Put(new(28, RowsStart), new(PopupWidth - 56, _rows.Get<Grid>()!.HeightOf(_rows.Children.Count)));
    }

    private async Task Take()
    {
        // The button can be tapped twice before the break begins, but the chest is given only once.
        if (!await breaks.Take(_placement) || _isTaken) return;
        var taken = purchases.Open(_chest, _chest.TypeID.ToString(CultureInfo.InvariantCulture), () =>
        {
            _isTaken = true;
            _onTaken?.Invoke();
        });
        // The popup closes before the chest is shown, so that the offer isn't visible any more.
        Close(ClosingResult.Buy);
        await itemScreens.OpenRewardScreen(taken.Received, chests: _chest);
    }
}
