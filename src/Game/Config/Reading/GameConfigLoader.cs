using Corvane.Battle.Abilities;
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Engine;

namespace Corvane.Config.Reading;

/// <summary>Joins what belongs together in different tables.</summary>
internal sealed class GameConfigLoader(ContentTables tables, ContentFiles files, ILogger logger)
{
    /// <param name="released">By default the cards that have their file in Content.</param>
    public GameConfig Load(ReleasedCards? released)
    {
        released ??= new ReleasedCards(files.Towers.Keys.ToHashSet(), files.Heroes.Keys.ToHashSet());
        var attributes = tables.Attributes.Result;
        var talents = tables.Talents.Result;
        talents.Initialize(files.Towers, released.Towers);
        var towers = tables.Towers.Result;
        towers.Initialize(attributes, talents, files.Towers, released.Towers);
        var heroes = tables.Heroes.Result;
        heroes.Initialize(attributes, files.Heroes, released.Heroes);
        var ranks = tables.Ranks.Result;
        ranks.RemoveUnreleased(towers, heroes);
        var equipments = tables.Equipments.Result;
        equipments.Initialize();
        var coop = tables.Coop.Result;
        coop.Initialize();

        return new GameConfig
        {
            Attributes = attributes,
            TowersConfig = towers,
            TalentsConfig = talents,
            HeroesConfig = heroes,
            EquipmentsConfig = equipments,
            FactionsConfig = tables.Factions.Result,
            DnaConfig = tables.Dna.Result,
            InfoDecksGenerationConfig = new(tables.SuggestedDecks.Result.InfoDeckGeneration, logger),
            RatingConfig = ranks,
            PvpRewardConfig = new(tables.PvpRewards.Result.PvPRewardConfig),
            ChestsConfig = new(tables.Chests.Result),
            BattlePassConfigs = tables.BattlePass.Result,
            ChampionsBattlePassConfigs = tables.ChampionsPass.Result,
            CritRewardsConfig = tables.CritTrack.Result,
            CoopConfig = coop,
            ShopConfig = tables.Shop.Result,
            SurvivorsLuckConfig = new(tables.Luck.Result, logger),
            MailBoxConfig = new(tables.Mail.Result),
            MetaGameActivities = tables.Activities.Result,
            AdviceConfig = tables.Advice.Result,
            SearchConfig = tables.Search.Result,
            AdsBattleRewardConfig = tables.AdsBattleReward.Result,
            AvatarsConfig = tables.Avatars.Result,
            EmojisConfig = new(tables.Emojis.Result),
            EmojiConfig = tables.EmojiTalk.Result,
            ResourcesConfig = LoadResources(towers),
        };
    }

    private ResourcesConfig LoadResources(TowersConfig towers)
    {
        var units = new UnitsConfigs(tables.Units.Result, files.Units);
        var waves = tables.Waves.Result;
        var bots = tables.Bots.Result;
        return new ResourcesConfig
        {
            UnitsConfigs = units,
            WavesConfigs = new([.. waves.Bands.Select(band => waves.Build(band, units))]),
            ManaConfig = new(waves.ManaRewardUnit, waves.ManaRewardBoss),
            BotsConfigurationConfig = new(bots, towers),
            BotDecksConfig = new(bots.Decks, towers, logger),
            GameHelpTutorialConfig = new(bots.TowersByDamagePriority, bots.ForceMergeTowers),
            VfxConfigs = new(tables.Effects.Result),
            BoardConfig = tables.Board.Result,
        };
    }
}
