using Corvane.Battle.Abilities;
using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Config.Coop;
using Corvane.Config.Ranks;
using Corvane.Config.Reading;
using Corvane.Config.Seasons;
using Corvane.Config.Shop;
using Corvane.Engine;

namespace Corvane.Config;

/// <summary>All design data. Read once at the start and never changed after.</summary>
public sealed class GameConfig
{
    public required IReadOnlyList<AttributeAsset> Attributes { get; init; }

    public required TowersConfig TowersConfig { get; init; }

    public required TalentsConfig TalentsConfig { get; init; }

    public required HeroesConfig HeroesConfig { get; init; }

    public required EquipmentsConfig EquipmentsConfig { get; init; }

    public required FactionsConfig FactionsConfig { get; init; }

    public required DnaConfig DnaConfig { get; init; }

    public required InfoDecksGenerationConfig InfoDecksGenerationConfig { get; init; }

    public required RatingConfig RatingConfig { get; init; }

    public required PvpRewardConfig PvpRewardConfig { get; init; }

    public required ChestsConfig ChestsConfig { get; init; }

    public required BattlePassConfigs BattlePassConfigs { get; init; }

    public required BattlePassConfigs ChampionsBattlePassConfigs { get; init; }

    public required CritRewardsConfig CritRewardsConfig { get; init; }

    public required CoopConfig CoopConfig { get; init; }

    public required ShopConfig ShopConfig { get; init; }

    public required SurvivorsLuckConfig SurvivorsLuckConfig { get; init; }

    public required MailBoxConfig MailBoxConfig { get; init; }

    /// <summary>The activities by their ids.</summary>
    public required IReadOnlyList<MetaGameActivityConfig> MetaGameActivities { get; init; }

    public required AdviceConfig AdviceConfig { get; init; }

    public required SearchConfig SearchConfig { get; init; }

    public required AdsBattleRewardConfig AdsBattleRewardConfig { get; init; }

    public required AvatarsConfig AvatarsConfig { get; init; }

    public required EmojisConfig EmojisConfig { get; init; }

    public required EmojiConfig EmojiConfig { get; init; }

    /// <summary>What only battles read.</summary>
    public required ResourcesConfig ResourcesConfig { get; init; }

    /// <summary>What cards and units do remembers the battle that it was last built for. The next battle begins anew.</summary>
    public void ForgetTrees()
    {
        foreach (var tower in TowersConfig.Towers) tower.ForgetTrees();
        foreach (var hero in HeroesConfig.Heroes) hero.ForgetTrees();
        foreach (var unit in ResourcesConfig.UnitsConfigs.UnitConfigs) unit.ForgetTrees();
    }

    /// <param name="contentFolder">The folder with the tables, texts and pictures.</param>
    /// <param name="released">The cards that can be played; by default those that have their file in Content.</param>
    /// <param name="files">What the cards do; by default all files of Content.</param>
    public static GameConfig Load(string contentFolder, ILogger logger, ReleasedCards? released = null, ContentFiles? files = null) =>
        new GameConfigLoader(new ContentTables(new TableReader(contentFolder, logger)), files ?? ContentFiles.All, logger).Load(released);
}
