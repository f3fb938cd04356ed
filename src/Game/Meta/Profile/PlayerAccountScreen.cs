/*
 * Builds the player's profile from several records and leads on to the screens behind its parts.
 * ComposeContent sets up the watches first and then returns the layout, with the season cards and
 * the deck built by methods of their own. Name, avatar, rating, crit, found towers and the marker
 * of new looks sit in fields and are refreshed while the popup is open. The win rate, the battle
 * counts, the seasons and the deck are read once, when the popup is composed.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Players;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;
using SkiaSharp;

namespace Corvane.Meta.Profile;

/// <summary>The popup with the player's profile: name, avatar, seasons, best deck and numbers of his battles.</summary>
public sealed class PlayerAccountScreen(
    PlayerAccountData account,
    PlayerRatingData rating,
    InventoryItemsData inventory,
    DeckStateData decks,
    CharactersStateData characters,
    ProfileStatisticData statistic,
    GameStatisticController numbers,
    GlobalCrit crit,
    BattlePassController pass,
    PlayerAvatarController avatars,
    TowersConfig towers,
    ItemCards cards,
    InventoryItemScreenService itemScreens,
    Func<SeasonItemUi> createSeason) : FramedPopup(Width, 1552)
{
    private const float Width = 980;

    private readonly Visual _avatar = new(new AvatarLook(""));
    private readonly Label _name = new("", Lettering.Loud(58)) { Align = TextAlign.Left };
    private readonly Marker _newLooks = new(new(Palette.Red, "", 28));
    private readonly Label _rating = FactLabel(), _crit = FactLabel(), _found = new("", Lettering.Value(42)) { Align = TextAlign.Right };
    private readonly Bar _foundBar = new(Palette.Blue);

    private int NewLooks => inventory.NewAvatarsIds.Count + inventory.NewAvatarFramesIds.Count;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        // The popup closes by itself when the season ends, because most of it is outdated then.
        (Title, Ends) = (Text("PROFILE_TITLE"), pass.EndTime);
        Keep(avatars.Looks.Subscribe(look => _avatar.Look = look));
        // New looks are marked as seen in the avatar popup, which opens above this one, so the
        // count is watched instead of read once.
        KeepTrue(ShowNewLooks, () => NewLooks);
        // The rating screen opens over this popup, and the player can find towers there.
        KeepTrue(ShowProgress, () => (rating.RatingPoints.Value, crit.Value, numbers.GetFindingCardsProgress()));
        // A player without a name has null here, which the label shows as empty text.
        Keep(account.NameAccount.Subscribe(name => _name.Text = name ?? ""));
        // The ring gets null instead of a share until a battle is won or lost, so a new player
        // sees a neutral ring and not one that looks like nothing but losses. Its percentage
        // rounds halves up: a rate of 0.625 becomes 62.5 and then 63, where the default rounding
        // to even would give 62.
        return
        [
            new("Who", Rect.At(18, 18, Width - 36, 372))
            {
                new Visual(new StageLook(Palette.Blue)),
                new SceneObject("Change look", Rect.At(36, 66, 256, 256))
                {
                    _avatar,
                    new PointerArea(() => OpenAbove<AvatarSettingsScreen>()),
                    Parts.Picture(Rect.At(188, 196, 84, 84), "ui/edit"),
                    new SceneObject("New looks", Rect.At(244, 6, 0, 0)) { _newLooks },
                },
                new SceneObject("Change name", Rect.At(340, 78, 568, 104))
                {
                    new Visual(new WellLook(new Shade(Palette.Rgb(0x123C86), Palette.Rgb(0x1B4FA8)))),
                    new PointerArea(() => OpenAbove<EnterNicknameScreen>()),
                    new SceneObject("Name", Rect.At(28, 14, 440, 76)) { _name },
                    Parts.Picture(Rect.At(490, 22, 58, 58), "ui/edit"),
                },
                Fact(340, "items/rating-points", Texts.GetLocalization("RATING_KEY"), _rating, ShowRating),
                Fact(632, "ui/crit", Text("CRIT"), _crit, ShowCrit),
            },
            .. ComposeSeasons(),
            new("Deck", Rect.At(26, 856, Width - 52, 336))
            {
                new Visual(new WellLook(new Shade(Palette.Rgb(0x4B67C4), Palette.Rgb(0x2F4290)))),
                Parts.Text(Rect.At(100, 14, Width - 252, 56), Text("PROFILE_BEST_DECK").ToUpper(Texts), Lettering.Loud(38)),
                ComposeDeck(),
            },
            new("Win rate", Rect.At(26, 1220, 300, 300))
            {
                new Visual(new RowLook()),
                Parts.Show(
                    Rect.At(58, 40, 184, 184),
                    new RingLook(
                        numbers.WinsCount + numbers.LosesCount > 0 ? numbers.PVPWinRate : null,
                        Texts.Percent((int)MathF.Round(numbers.PVPWinRate * 100, MidpointRounding.AwayFromZero)))),
                Parts.Text(Rect.At(20, 244, 260, 46), Text("PROFILE_WIN_RATE"), Lettering.Plain(32, Palette.SecondaryText)),
            },
            Number(340, "ui/win", Text("PROFILE_WINS"), Texts.Exact(numbers.WinsCount), Palette.Gain),
            Number(654, "ui/skull", Text("PROFILE_LOSSES"), Texts.Exact(numbers.LosesCount), Palette.Rgb(0xE5303E)),
            new("Found", Rect.At(340, 1377, 614, 143))
            {
                new PointerArea(() => Screens.Screen<MainScreen>()?.GoTo(EMenuTab.Cards)),
                new Visual(new RowLook()),
                Parts.Picture(Rect.At(16, 13, 116, 116), "ui/tab-cards"),
                Parts.Text(Rect.At(146, 18, 280, 44), Text("PROFILE_FOUND"), Lettering.Plain(32, Palette.SecondaryText), TextAlign.Left),
                new SceneObject("Count", Rect.At(420, 14, 170, 54)) { _found },
                new SceneObject("Bar", Rect.At(148, 84, 436, 34)) { _foundBar },
            },
        ];
    }

    /// <summary>Creates a field with a number. A tap leads to the same place as the counter in the menu.</summary>
    private static SceneObject Fact(float x, string picture, string name, Label value, Action way) => new(name, Rect.At(x, 210, 276, 116))
    {
        new PointerArea(way),
        new Visual(new PanelLook(Palette.DarkPanel) { Radius = 34, Outline = 4, HasShadow = false }),
        Parts.Picture(Rect.At(12, 10, 92, 92), picture),
        Parts.Text(Rect.At(112, 12, 156, 40), name, Lettering.Plain(28, Palette.SoftText), TextAlign.Left),
        new SceneObject("Value", Rect.At(112, 48, 156, 60)) { value },
    };

    /// <summary>
    /// Two of these fit beside the win rate: the first ends at 340 + 300 = 640, and the second
    /// starts 14 further, at 654. The field for found towers keeps the same gap below them, at 1220
    /// + 143 + 14 = 1377, and ends level with the win rate at 1520.
    /// </summary>
    private static SceneObject Number(float x, string picture, string name, string value, SKColor colour) => new(name, Rect.At(x, 1220, 300, 143))
    {
        new Visual(new RowLook()),
        Parts.Picture(Rect.At(20, 21, 100, 100), picture),
        Parts.Text(Rect.At(134, 20, 156, 44), name, Lettering.Plain(32, Palette.SecondaryText), TextAlign.Left),
        Parts.Text(Rect.At(134, 62, 156, 64), value, Lettering.Value(54, colour), TextAlign.Left),
    };

    /// <summary>
    /// Serves both the rating field and the season cards.
    /// </summary>
    private void ShowRating() => OpenAbove<RatingScreen>(static screen => screen.Initialize(openedByPlayer: true));

    private void ShowCrit() => this.OpenCrit(pass, crit, Texts);

    /// <summary>Creates the cards of the present, the last and the best season. A new player has only the present one.</summary>
    private IEnumerable<SceneObject> ComposeSeasons()
    {
        // The present card shows MaxRatingPoints, while the rating field above shows RatingPoints,
        // so the two numbers can differ.
        var now = rating.MaxRatingPoints.Value;
        yield return Season("CURRENT_SEASON_KEY", Rect.At(336, 434, 308, 376), now, pass.EndTime);
        // Both records are needed. If either is null, the present card stays alone.
        if (statistic is not { PreviousSeasonStatisticData: { } last, BestSeasonStatisticData: { } best }) yield break;
        yield return Season("PREVIOUS_SEASON_KEY", Rect.At(26, 476, 296, 292), last.Rating);
        // The present season may already beat the stored best: with 1200 stored and 1500 now, the
        // card shows 1500.
        yield return Season("BEST_SEASON_KEY", Rect.At(Width - 322, 476, 296, 292), Math.Max(best.Rating, now));
    }

    private SceneObject Season(string title, Rect place, int points, DateTime? end = null)
    {
        var card = createSeason();
        card.Initialize(Texts.GetLocalization(title), points, end);
        return new(title, place) { new PointerArea(ShowRating), card };
    }

    private IEnumerable<SceneObject> ComposeDeck()
    {
        // Without a best deck, the current one is shown.
        var deck = statistic.GetBestDeck()?.TowersIds ?? [.. decks.CurrentDeck.TowerIds];
        // Ids that the tower config doesn't know are dropped before the places are numbered, so
        // they leave no gap. The steps fit five cards: the last starts at 22 + 4 * 178.5 = 736 and
        // ends at 906, which leaves 22 of the panel's 928 on the right, as on the left. The number
        // of cards isn't limited here.
        return deck.Where(towers.CheckTowerId).Select((id, i) =>
        {
            var item = new InventoryItem(EInventoryType.CharacterCard, 1, id);
            return new SceneObject("Tower", Rect.At(22 + i * 178.5f, 88, 170, 223))
            {
                new ItemArea(item, itemScreens),
                new Card(cards.LookOf(item, characters.FindById(id))),
            };
        });
    }

    /// <summary>
    /// Static, because field initialisers call it and can't use instance methods.
    /// </summary>
    private static Label FactLabel() => new("", Lettering.Loud(46, Palette.YellowText)) { Align = TextAlign.Left };

    private void ShowProgress()
    {
        // The bar takes a fraction, so one count is cast to float below: 12 of 48 gives 0.25,
        // where whole-number division would give 0.
        var (found, all) = numbers.GetFindingCardsProgress();
        (_rating.Text, _crit.Text) = (rating.RatingPoints.Value.ToString("N0", Texts), Texts.Percent(crit.Value));
        (_found.Text, _foundBar.Value) = ($"{found}/{all}", found / (float)all);
    }

    private void ShowNewLooks()
    {
        // The text is written at zero too, but the marker is then disabled, so no 0 is seen.
        _newLooks.Look = _newLooks.Look with { Text = $"{NewLooks}" };
        _newLooks.Enabled = NewLooks > 0;
    }
}
