using Autofac;
using Corvane.App.Start;
using Corvane.Config;
using Corvane.Config.Draws;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Files;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Talents;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Items;
using Corvane.Meta.Equipment;
using Corvane.Meta.MatchFlow;
using Corvane.Meta.MatchFlow.Players;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Profile;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards;
using Corvane.Meta.Tutorial;
using Corvane.Services;
using Corvane.Services.Ads;
using Corvane.Services.Analytics;
using Corvane.Ui;
using Corvane.Ui.Breaks;
using Corvane.Ui.Items;
using Corvane.Ui.Texts;

namespace Corvane.App;

/// <summary>The services that last as long as the game runs. Each scene adds its own to them.</summary>
public sealed class RootModule(GameOptions options) : Module
{
    private static readonly Type[] Services =
    [
        typeof(DateTimeService), typeof(VersionController), typeof(GameEventsController), typeof(SceneDataTransfer), typeof(SceneLoader),
        typeof(AutoSave),

        typeof(RootSceneFlow), typeof(EntryPoint), typeof(ProfilePoint), typeof(NewProfile), typeof(NewGameDay), typeof(GameSession),
        typeof(GameStatisticController), typeof(RateUsController), typeof(TutorialController),

        typeof(InventoryItemsService), typeof(ItemHolders), typeof(RewardUnpacker), typeof(CurrencyService), typeof(CoopTicketsService),
        typeof(PremiumStatusController), typeof(EquipmentController),

        typeof(ChestGenerationService), typeof(ChestOpener), typeof(SmartRandomizerTowerId), typeof(SmartRandomizerHeroId),

        typeof(CardUpgrades), typeof(TalentSections), typeof(CardStats), typeof(TowerNotes), typeof(GlobalCrit), typeof(CritRewardsService), typeof(OpenCharacterListener),
        typeof(DescriptorCardSource), typeof(CollectionNews), typeof(PlayerAvatarController), typeof(EmojiController),

        typeof(RatingPointService), typeof(ArrivingRewards), typeof(RatingController), typeof(RatingSeason), typeof(RatingTrack),

        typeof(OpponentSearch), typeof(BattleRewardsCounter), typeof(CoopRewardsCounter), typeof(LostRating), typeof(HelperChestOffer),
        typeof(BattleAdvisor),

        typeof(PlayersDataBuilder), typeof(PvpPlayersDataBuilder), typeof(CoopPlayersDataBuilder), typeof(BotDeckBuilder),
        typeof(OpponentBuilder),

        typeof(AttributeTexts), typeof(ItemPictures), typeof(ItemCards),

        typeof(InternetChecker), typeof(NoAdsService), typeof(AnalyticsHelper), typeof(CollectionAnalytics),
    ];

    protected override void Load(ContainerBuilder builder)
    {
        foreach (var service in Services) builder.RegisterType(service).SingleInstance();
        // Each scene shows its own screens.
        builder.RegisterType<InventoryItemScreenService>().InstancePerLifetimeScope();
        builder.RegisterInstance(TimeProvider.System);
        builder.RegisterInstance(new DevSettings { IsActive = options.Developer });
        builder.RegisterType<BreakCards>().As<IAds>().SingleInstance();
        builder.RegisterType<Matchmaker>().AsSelf().As<IMatchmaker>().SingleInstance();
        builder.RegisterType<MenuScene>().Keyed<IScene>(EScene.Menu);
        builder.RegisterType<BattleScene>().Keyed<IScene>(EScene.Game);
        RegisterContent(builder);

        if (options.Developer)
            builder.RegisterType<LocalAnalytics>().As<IAnalytics>().SingleInstance()
                .WithParameter("file", Path.Combine(options.DataFolder, "analytics.jsonl"));
        else builder.RegisterType<NoAnalytics>().As<IAnalytics>().SingleInstance();
    }

    private void RegisterContent(ContainerBuilder builder)
    {
        builder.Register(context => GameConfig.Load(GameOptions.ContentFolder, context.Resolve<ILogger>())).SingleInstance();
        Table(config => config.TowersConfig);
        Table(config => config.TalentsConfig);
        Table(config => config.HeroesConfig);
        Table(config => config.EquipmentsConfig);
        Table(config => config.RatingConfig);
        Table(config => config.PvpRewardConfig);
        Table(config => config.ChestsConfig);
        Table(config => config.CoopConfig);
        Table(config => config.AdviceConfig);
        Table(config => config.AdsBattleRewardConfig);
        Table(config => config.SearchConfig);
        Table(config => config.AvatarsConfig);
        Table(config => config.EmojisConfig);
        Table(config => config.ResourcesConfig);
        builder.Register(context => new LocalizationManager(
            Path.Combine(GameOptions.ContentFolder, "texts"), options.Languages, context.Resolve<KeyValueStore>(), context.Resolve<ILogger>())).SingleInstance();

        void Table<T>(Func<GameConfig, T> table)
            where T : class => builder.Register(context => table(context.Resolve<GameConfig>()));
    }
}
