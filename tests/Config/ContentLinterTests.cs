using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Dev.Linter;
using Xunit;

namespace Corvane.Tests.Config;

public sealed class ContentLinterTests
{
    private static readonly Lazy<IReadOnlyList<string>> Shipped = new(() => ContentLinter.FindFaults(Content.Folder));

    /// <summary>
    /// Whether the game's own content has faults. <see cref="The_content_is_whole"/> then lists them, and the other tests do nothing: a table that
    /// can't be read would hide the faults that they expect.
    /// </summary>
    private static bool IsBroken => Shipped.Value.Count > 0;

    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void The_content_is_whole() => Faults.MustBeNone(Shipped.Value);

    [Theory]
    [InlineData("texts/en/Chars.json", "\"TOWER_5_NAME\": \"Viper\",", "", "no text Chars/TOWER_5_NAME")]
    [InlineData("tables/towers.json", "towers/05-green-snake", "towers/05-red-snake", "no picture towers/05-red-snake")]
    [InlineData("tables/ranks.json", "{ \"t\": 3, \"st\": 24, \"c\": 6 }", "{ \"t\": 5, \"st\": 99, \"c\": 6 }", "Chest/99")]
    [InlineData("tables/ranks.json", "\"Ranks\": [23, 25]", "\"Ranks\": [23, 24]", "ranks.json: rank 25 belongs to no league")]
    [InlineData("tables/waves.json", "\"rhino\"", "\"rino\"", "there is no rino")]
    [InlineData("tables/waves.json", "\"rhino\"", "\"walker\"", "walker can't be among the special units")]
    [InlineData("tables/waves.json", "\"UsualUnits\": [\"walker\"", "\"UsualUnits\": [\"sprinter\"", "sprinter can't be among the usual units")]
    [InlineData("tables/waves.json", "\"rhino\": [6]", "\"rhino\": [60]", "is over before its last special unit comes")]
    [InlineData("tables/bots.json", "{ \"1\": 1, \"3\": 1,", "{ \"1\": 1,", "bots.json: the deck of Entry 1 has 4 cards")]
    [InlineData("tables/towers.json", "{ \"CardsCount\": 4, \"SoftCurrency\": 50 },", "", "costs of 14 levels")]
    [InlineData("tables/chests.json", "\"RewardType\": 0, \"Weight\": 1", "\"RewardType\": 0, \"Weight\": 0", "no weight")]
    [InlineData("tables/units.json", "\"Speed\"", "\"Sped\"", "Sped")]
    [InlineData("tables/heroes.json", "\"TypeID\": 2", "\"TypeID\": \"two\"", "heroes.json: Heroes[1].TypeID")]
    [InlineData("tables/units.json", "\"Radius\": 0.8", "\"Radius\": \"0.8\"", "units.json: bomb cannot be built: Radius: \"0.8\" is a text")]
    [InlineData("tables/dna.json", "\"Id\": 1, \"Level\": 2,", "\"Id\": 1, \"Level\": 1,", "dna.json: Items: 2 rows have the Id 1 and the Level 1")]
    [InlineData("tables/sounds.json", "\"Id\": \"Game_Music\"", "\"Id\": \"Menu_Music\"", "sounds.json: Sounds: 2 rows have the Id Menu_Music")]
    [InlineData("tables/heroes.json", "\"TypeID\": 2", "\"TypeID\": 1", "heroes.json: Heroes: 2 rows have the TypeID 1")]
    [InlineData("tables/pvp-rewards.json", "\"Rank\": \"2\"", "\"Rank\": \"1\"", "pvp-rewards.json: PvPRewardConfig: 2 rows have the Rank 1")]
    [InlineData("tables/sounds.json", "music/10-menu.ogg", "music/10-menux.ogg", "sounds.json: Sounds[0].Files[0]: there is no sound music/10-menux.ogg")]
    [InlineData("tables/battle-pass.json", "\"BattlePassSkip3\"", "\"BattlePassSkip3X\"", "battle-pass.json: SkipLevelsShopProduct.ProductName")]
    [InlineData("tables/battle-pass.json", "\"NameKey\": \"Pass/SEASON_2_NAME\",", "", "battle-pass.json: season 2 has no name")]
    [InlineData(
        "tables/pvp-rewards.json",
        "\"Soft Win\": \"60\"",
        "\"Soft Win\": \"60x\"",
        "pvp-rewards.json: PvPRewardConfig[0].Soft Win: \"60x\" is no whole number")]
    [InlineData(
        "tables/activities.json",
        "\"Events/QUEST_NAME\"",
        "\"Events/QUEST_NAMEX\"",
        "activities.json: Quest.NameLocalizationKey: there is no text Events/QUEST_NAMEX")]
    [InlineData("tables/activities.json", "\"RankAccess\": 5", "\"RankAccess\": -5", "activities.json: Quest.RankAccess: -5 is less than 1")]
    [InlineData("tables/activities.json", "\"RankAccess\": 5", "\"RankAccess\": null", "activities.json: Quest.RankAccess: It is empty")]
    [InlineData("tables/units.json", "\"UnitToSpawn\": \"ghostling\"", "\"UnitToSpawn\": \"ghostlingx\"", "no unit ghostlingx")]
    [InlineData("tables/quests.json", "\"Q5_TEXT\"", "\"Q5_TEXTX\"", "no text Quests/Q5_TEXTX")]
    [InlineData("tables/tutorial.json", "\"tutorialBoss\"", "\"tutorialBossx\"", "tutorial.json: there is no unit tutorialBossx")]
    [InlineData("tables/offers.json", "\"DurationHours\": 24", "\"DurationHours\": 700", "DurationHours: 700 is more than 672")]
    [InlineData("tables/offers.json", "[{\"t\": 1, \"c\": 60}]", "[]", "offers.json: offer CrystalsMoneyBox lacks a reward in CrystalsMoneybox")]
    [InlineData("tables/season-offers.json", "!ChoiceLegendaryPawn_3_15", "!ChoiceLegendaryPawn_3", "Offer ChoiceLegendaryPawn01 has a broken filter")]
    [InlineData("tables/units.json", "\"Radius\": 0.8", "\"Radius\": []", "units.json: bomb cannot be built: Radius: ")]
    [InlineData("tables/waves.json", "\"late\": [[0, 0]", "\"late\": [[2, 0]", "ranks 1 to 1: SpawnCurves.late needs points")]
    [InlineData("tables/suggested-decks.json", "\"DeckGen/DECK_9_TEXT\"", "\"DECK_9_TEXT\"", "DECK_9_TEXT is no text")]
    [InlineData("tables/summon.json", "\"Epic\": 4, ", "", "summon.json: CardsByRarity: it lacks Epic")]
    [InlineData("tables/talents.json", "\"SectionIndex\": 1", "\"SectionIndex\": 2", "section 2 of tower 1 has talents of several levels")]
    [InlineData("tables/chests.json", "\"Soft min\"", "\"Gold min\"", "Gold min")]
    [InlineData("tables/equipment.json", "\"Level\": \"3\"", "\"Level\": \"4\"", "equipment.json: Upgrade needs a row for each level")]
    [InlineData("tables/pvp-rewards.json", "\"Rank\": \"3\"", "\"Rank\": \"33\"", "pvp-rewards.json: rank 3 has no rewards")]
    [InlineData("tables/co-op.json", "\"Number\": 5", "\"Number\": 6", "co-op.json: chapter 5 is not in ChapterUIConfigs")]
    public void A_fault_in_the_tables_is_found(string file, string from, string to, string expected)
    {
        if (IsBroken) return;
        // The linter also reports the parts that aren't copied, which doesn't matter here.
        foreach (var part in new[] { "tables", "texts/en" }) Content.Copy(part, Path.Combine(_folder, part));
        var path = Path.Combine(_folder, file);
        var text = File.ReadAllText(path);
        Assert.Contains(from, text);
        File.WriteAllText(path, text.Replace(from, to));

        Assert.Contains(ContentLinter.FindFaults(_folder), fault => fault.Contains(expected));
    }

    [Fact]
    public void What_classes_and_tables_lack_of_each_other_is_found()
    {
        if (IsBroken) return;
        var faults = ContentLinter.FindFaults(Content.Folder, ContentFiles.All.Released, new ContentFiles(new Broken(), new Forgetful(), new Stranger()));

        Assert.Equal(
            [
                "towers.json: Iceman has the value maxSlow, which nobody reads",
                "towers.json: Molotov cannot be built: nobody knows how",
                "towers.json has no row for Stranger",
                "talents.json has no 99_1_1, which its tower's class lists",
            ],
            faults);
    }

    private sealed class Forgetful : TowerContent
    {
        public override int TowerId => Corvane.Config.TowerIds.Iceman;

        public override TowerTrees Build(TowerConfig tower) => new();
    }

    private sealed class Broken : TowerContent
    {
        public override int TowerId => Corvane.Config.TowerIds.Molotov;

        public override TowerTrees Build(TowerConfig tower) => new() { InitializeTowerNodeConfig = new Impossible() };
    }

    private sealed class Stranger : TowerContent
    {
        public override int TowerId => 99;

        public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
            new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["99_1_1"] = [] };

        public override TowerTrees Build(TowerConfig tower) => new();
    }

    private sealed class Impossible : NodeConfig
    {
        protected override Node BuildSelf(IBuildContext context) => throw new InvalidOperationException("nobody knows how");
    }
}
