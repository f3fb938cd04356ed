/*
 * Composes the panel of news for a rank and animates its tiles. Compose gathers the rank's
 * activities and unlocked items, divides the height between a row of activities and the rows of
 * cards, and falls back to one large chest tile if there are neither. AddActivities, AddCards and
 * AddChest append to the shared tile list, which Compose then puts on the panel. Enter animates
 * that same list, so it has to come after Compose.
 */
using Corvane.Config;
using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Week;
using Corvane.Meta.Coop;
using Corvane.Meta.Economy;
using Corvane.Meta.TestSite;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>Shows what a new rank opens: activities, towers and heroes, and in the seasonal leagues the chest at the season's end.</summary>
internal sealed class RankNews(
    GameConfig config,
    ChestsConfig chests,
    IEnumerable<IMetaGameActivityController> events,
    CoopProgress coop,
    PlayerRank ranks,
    RatingScreenStateData gifts,
    LocalizationManager texts)
{
    public const float Width = 1008, Height = 560;

    /// <summary>
    /// Top leaves room for the ribbon. Of the height of 560, 560 − 66 − 28 = 466 remain for tiles.
    /// </summary>
    private const float Edge = 28, Gap = 10, Top = 66, WideHeight = 178, FlatHeight = 136, MostCardShape = 0.9f, BroadCard = 240;

    /// <summary>The most cards in a row. Narrower ones would have no room for their names.</summary>
    private const int MostInRow = 5;

    /// <summary>
    /// Kept in the order in which the tiles turn over. Nothing clears the list, so Compose is meant
    /// for one call per object.
    /// </summary>
    private readonly List<SceneObject> _tiles = [];

    private string SeasonChest => chests.GetChestConfig(ChestsConfig.FinalSeason).IconPreview;

    public SceneObject Compose(Rect rect, RatingPositionData rank)
    {
        // A rank without activities gives an empty array, so the code below needs no null checks.
        var activities = config.RatingConfig.UnblockActivityData.GetValueOrDefault(rank.RatingNumber, []);
        // A lookup gives an empty sequence for a type that isn't there, so a rank may open only
        // heroes, only towers or neither.
        var opened = FindOpened(rank).ToLookup(static item => item.InventoryType, static item => item.SubType);
        (string Picture, string Name, Tones Tones)[] cards =
        [
            .. opened[EInventoryType.UnblockHeroCard].Select(config.HeroesConfig.GetConfigByHeroId)
                .Select(static hero => (hero.PreviewSprite, hero.NameKey, Palette.Of(hero.RarityType))),
            .. opened[EInventoryType.UnblockCharacterCard].Select(config.TowersConfig.GetConfigByTowerId)
                .Select(static tower => (tower.TowerUpgradeSprite, tower.NameKey, Palette.Of(tower.RarityType))),
        ];
        // Has to be worked out before the chest card is added, or the chest alone would count as
        // news.
        var isNews = activities.Length + cards.Length > 0;
        if (isNews && rank.LeagueNumber > 0) cards = [.. cards, (SeasonChest, "Ranks/SEASON_CHEST", Palette.Green)];
        // In the seasonal leagues, a rank unlocks its towers one by one, at its later steps.
        var title = !isNews
            ? "SEASON_CHEST"
            : rank.SubRatingDatas.Skip(1).Any(static step => InventoryItem.IsUnblockReward(step.InventoryItems)) ? "IN_THIS_RANK" : "NOW_OPEN";
        // With activities and 3 cards, the upper part takes 178 + 10, and the cards get the other
        // 278. With 7 cards it takes 136 + 10, which leaves 320 for two rows. Activities alone get
        // 260, centred in the room.
        var room = Height - Top - Edge;
        // A single row is higher.
        var wide = activities.Length == 0 ? 0 : cards.Length == 0 ? Math.Min(room, 260) : (cards.Length > MostInRow ? FlatHeight : WideHeight) + Gap;
        // The gap is part of the upper share, so it is taken off the tile height again if cards
        // follow.
        AddActivities(activities, cards.Length == 0 ? Top + (room - wide) / 2 : Top, Math.Min(wide, room) - (cards.Length == 0 ? 0 : Gap));
        if (cards.Length > 0) AddCards(cards, Top + wide, room - wide);
        if (!isNews) AddChest();

        return new("News", rect)
        {
            new Visual(new PanelLook(Palette.LightPanel) { Radius = 44 }),
            Parts.Show(Rect.At(Width / 2 - 190, -42, 380, 86), new RibbonLook(texts.GetLocalization(title, "Ranks").ToUpper(texts), Palette.Purple)),
            _tiles,
        };
    }

    /// <summary>The items that the rank opens. In the seasonal leagues, those are left out that the player has had since an earlier season.</summary>
    private IEnumerable<InventoryItem> FindOpened(RatingPositionData rank) => config.RatingConfig.GetRatings()
        .Where((step, index) => step.RankNumber == rank.RatingNumber && (rank.LeagueNumber == 0 || gifts.GetStateAtIndex(index) != EGiftState.Got))
        .SelectMany(static step => step.Data.InventoryItems);

    /// <summary>Lets all tiles turn over one after the other, as a part of the screen's entrance.</summary>
    public void Enter(Sequence entrance, float start)
    {
        // Tiles start 0.06 apart, so the fourth begins 0.18 after the first, while that one is
        // still turning.
        foreach (var (i, tile) in _tiles.Index())
        {
            // Set at once and not by the sequence, so that a tile stays invisible until its turn
            // comes.
            tile.Transform.LocalScale = new(0, 1, 1);
            entrance.At(start + i * 0.06f, tile.ScaleTo(1, 0.28f, Ease.Back));
        }
    }

    private void AddActivities(UnblockActivityData[] activities, float top, float height)
    {
        // Two activities are (952 − 10) / 2 = 471 wide each. The lower bound of 1 avoids a
        // division by zero when there are none; the loop then adds nothing.
        var width = (Width - 2 * Edge - (activities.Length - 1) * Gap) / Math.Max(1, activities.Length);
        ReadOnlySpan<Tones> tones = [Palette.Green, Palette.Yellow, Palette.Blue];
        // The picture is 144 in a row of 178, but 128 in one of 136. It is centred at 86, so even
        // the largest ends at 158, before the text at 172.
        var size = Math.Min(144, height - 8);
        foreach (var (i, activity) in activities.Index())
            _tiles.Add(Parts.Show(
                Rect.At(Edge + i * (width + Gap), top, width, height), new PanelLook(tones[i % tones.Length].Face) { Radius = 30, Outline = 5 },
                Parts.Picture(Rect.At(86 - size / 2, (height - size) / 2, size, size), activity.Banner),
                Parts.Text(
                    Rect.At(172, height / 2 - 62, width - 190, 50),
                    texts.GetLocalization(activity.LocalizationKey).ToUpper(texts),
                    Lettering.Loud(38),
                    TextAlign.Left),
                Parts.Sentence(
                    Rect.At(172, height / 2 - 8, width - 190, 84),
                    Describe(activity),
                    Lettering.Plain(31, Palette.DarkText),
                    TextAlign.Left)));
    }

    /// <summary>
    /// The text below an activity's name. If the activity isn't open today, it tells when it starts, and for co-op, which crit the player needs.
    /// </summary>
    private string Describe(UnblockActivityData activity)
    {
        // Comes first, because a missing crit keeps the player out of co-op whatever the calendar
        // says.
        if (activity.Type == ERatingActivityScreenType.Coop && !coop.CanPlay)
            return texts.GetLocalization("NEED_CRIT", "Coop").With(coop.FirstCrit.ToString("N0", texts));
        // Types without a controller here give null. No object has null as its type, so the search
        // below finds nothing and the general text is used.
        var type = activity.Type switch
        {
            ERatingActivityScreenType.NeedForEnergy => typeof(RaceOfChampionsController),
            ERatingActivityScreenType.MetaGameQuestActivity => typeof(MetaGameQuestController),
            ERatingActivityScreenType.TestSite => typeof(TestSiteActivityController),
            _ => null,
        };
        // Only a controller that was found and isn't active leads to the start time. The type has
        // to match exactly; a derived controller wouldn't be found.
        return events.FirstOrDefault(one => one.GetType() == type) is { IsActive: false } closed
            ? $"{texts.GetLocalization("STARTS_IN", "Ui")} {texts.SetTimeParameter(closed.BeforeActivityStartTime)}"
            : texts.GetLocalization($"{activity.LocalizationKey}_TEXT");
    }

    /// <summary>
    /// Needs at least one card, because the number of rows is used as a divisor. Compose checks
    /// this.
    /// </summary>
    private void AddCards((string Picture, string Name, Tones Tones)[] cards, float top, float height)
    {
        // Rounds up: 7 cards need (7 + 4) / 5 = 2 rows.
        var rows = (cards.Length + MostInRow - 1) / MostInRow;
        var rowHeight = (height - (rows - 1) * Gap) / rows;
        // Spreads the cards evenly instead of filling the first row: 7 cards in 2 rows become 4
        // and 3, not 5 and 2.
        foreach (var (i, row) in cards.Chunk((cards.Length + rows - 1) / rows).Index()) AddRow(row, top + i * (rowHeight + Gap), rowHeight);
    }

    private void AddRow((string Picture, string Name, Tones Tones)[] cards, float top, float height)
    {
        // Cards are 0.9 times as wide as high, but at least 240, unless the row has no room for
        // that. In a row 155 high, three cards are 240 wide, and four are cut to (952 − 30) / 4 =
        // 230.5.
        var width = Math.Min(Math.Max(height * MostCardShape, BroadCard), (Width - 2 * Edge - (cards.Length - 1) * Gap) / cards.Length);
        // Centres the row: three cards of 240 with two gaps start at 134.
        var left = (Width - cards.Length * width - (cards.Length - 1) * Gap) / 2;
        // The size depends only on the cards' width, so that short names aren't larger than long ones.
        var letters = Lettering.Loud(Math.Min(34, width * 0.17f)) with { LineHeight = 1 };
        foreach (var (i, card) in cards.Index())
        {
            // The name takes 30% of the height, up to 75. In a card 155 high, that is 46.5, and
            // the picture gets the 93.5 that remain after a margin of 15.
            var name = Math.Min(75, height * 0.3f);
            var size = Math.Min(width - 20, height - name - 15);
            _tiles.Add(Parts.Show(
                Rect.At(left + i * (width + Gap), top, width, height), new PanelLook(card.Tones.Face) { Radius = 30, Outline = 5 },
                Parts.Picture(Rect.At((width - size) / 2, (height - name - size) / 2, size, size), card.Picture),
                Parts.Show(Rect.At(5, height - name, width - 10, name - 5), new PanelLook(card.Tones.Lip) { Radius = 24, Outline = 0, HasShadow = false }),
                Parts.Sentence(Rect.At(5, height - name + 1, width - 10, name - 9), texts.GetLocalization(card.Name).ToUpper(texts), letters)));
        }
    }

    /// <summary>
    /// Fills the whole room of the panel. While a season is there to end, the text announces the
    /// chest; otherwise it names the rating from which the player can get one.
    /// </summary>
    private void AddChest() => _tiles.Add(new("Season chest", Rect.At(Edge, Top, Width - 2 * Edge, Height - Top - Edge))
    {
        Parts.Picture(Rect.At(20, 70, 300, 300), SeasonChest),
        Parts.Sentence(
            Rect.At(340, 70, 590, 300),
            ranks.HasSeasonToEnd
                ? texts.GetLocalization("LEAGUE_CHEST_COMES", "Ranks")
                : texts.GetLocalization("LEAGUE_CHEST_INFO", "Ranks").With(texts.Exact(ranks.AlwaysIrreducibleRating)),
            Lettering.Plain(42, Palette.DarkText),
            TextAlign.Left),
    });
}
