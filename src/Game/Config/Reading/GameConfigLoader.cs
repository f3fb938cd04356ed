/*
 * Joins the separately read tables into one GameConfig. Load takes the result of each table, which
 * blocks until that table is read, and initializes the ones that depend on others or on the
 * released ids. LoadResources then builds the battle data from the initialized towers and further
 * tables. The initialized objects themselves go into the result, so later steps see what earlier
 * ones changed.
 */
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Engine;

namespace Corvane.Config.Reading;

/// <summary>Joins the tables that belong together, and creates the design data from them.</summary>
internal sealed class GameConfigLoader(ContentTables tables, ReleasedCards released, ILogger logger)
{
    public GameConfig Load()
    {
        var attributes = tables.Attributes.Result;
        var talents = tables.Talents.Result;
        talents.Initialize(released);
        var towers = tables.Towers.Result;
        // Receives talents that were already initialized with the released cards.
        towers.Initialize(attributes, talents, released.Towers);
        var heroes = tables.Heroes.Result;
        heroes.Initialize(attributes, released.Heroes);
        var ranks = tables.Ranks.Result;
        // Needs both towers and heroes, so it runs after both are initialized.
        ranks.RemoveUnreleased(towers, heroes);
        var equipments = tables.Equipments.Result;
        equipments.Initialize();
        var coop = tables.Coop.Result;
        coop.Initialize();
        // Blocks until the remaining tables are read, so a damaged one makes Load fail here
        // instead of at its first use.
        tables.Others.Wait();

        return new GameConfig
        {
            Attributes = attributes,
            TowersConfig = towers,
            TalentsConfig = talents,
            HeroesConfig = heroes,
            EquipmentsConfig = equipments,
            RatingConfig = ranks,
            ChestsConfig = new(tables.Chests.Result),
            CoopConfig = coop,
            Tables = tables.Others,
            ResourcesConfig = LoadResources(towers),
        };
    }

    private ResourcesConfig LoadResources(TowersConfig towers)
    {
        // One instance serves both the building of waves and the result.
        var units = new UnitsConfigs(tables.Units.Result);
        var waves = tables.Waves.Result;
        var bots = tables.Bots.Result;
        // The spread builds the wave of each band immediately, so an error in any band also fails
        // Load.
        return new ResourcesConfig
        {
            UnitsConfigs = units,
            WavesConfigs = new([.. waves.Bands.Select(band => waves.Build(band, units))]),
            ManaConfig = new(waves.ManaRewardUnit, waves.ManaRewardBoss),
            BotsConfigurationConfig = new(bots, towers),
            BotDecksConfig = new(bots.Decks, bots.TestSiteBot.Decks, towers, logger),
            GameHelpTutorialConfig = new(bots.TowersByDamagePriority, bots.ForceMergeTowers),
            VfxConfigs = new(tables.Effects.Result),
            BoardConfig = tables.Board.Result,
        };
    }
}
