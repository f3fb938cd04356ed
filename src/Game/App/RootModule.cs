/*
 * Fills the container from which the game's start and its scenes get their services. Load
 * registers the listed types, lets the features add theirs, then adds settings, scenes,
 * configuration and texts. The configuration and the texts are given as factories, which run when
 * the service is first resolved, not while it is registered. WriteIn then ties the fonts to the
 * texts.
 */
using Autofac;
using Corvane.App.Start;
using Corvane.Battle.Abilities;
using Corvane.Battle.Setup;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Engine.Drawing;
using Corvane.Engine.Files;
using Corvane.Engine.Platform;
using Corvane.Engine.Text;
using Corvane.Meta.MatchFlow;
using Corvane.Meta.Menu;
using Corvane.Services;
using Corvane.Services.Ads;
using Corvane.Services.Analytics;
using Corvane.Ui;
using Corvane.Ui.Breaks;
using Corvane.Ui.Items;
using Corvane.Ui.Texts;

namespace Corvane.App;

/// <summary>Registers the services that exist as long as the game runs: general ones, and those of all features. Each scene adds its own.</summary>
public sealed class RootModule(GameOptions options) : Module
{
    private static readonly Type[] Services =
    [
        typeof(DateTimeService), typeof(GameEventsController), typeof(SceneDataTransfer), typeof(GameCalendar),
        typeof(RootSceneFlow), typeof(EntryPoint), typeof(ProfilePoint), typeof(NewProfile), typeof(KnownItems), typeof(GameSession),
        typeof(AutoSave), typeof(SceneLoader),
        typeof(AttributeTexts), typeof(CardStats), typeof(TowerNotes), typeof(ItemPictures), typeof(ItemCards), typeof(ArrivingRewards),
        typeof(InternetChecker), typeof(RewardedBreaks), typeof(BreakCards),
        typeof(AnalyticsHelper), typeof(CollectionAnalytics), typeof(Analytics), typeof(LocalAnalytics), typeof(ZellbrinAnalytics),
    ];

    protected override void Load(ContainerBuilder builder)
    {
        // The class and its interfaces lead to one shared instance. A listed class is thereby also
        // among the results when all implementations of an interface are requested.
        foreach (var service in Services) builder.RegisterType(service).AsSelf().AsImplementedInterfaces().SingleInstance();
        // A feature is itself a module and is created by reflection, so it needs a public
        // constructor without parameters. Where it registers a service that the list above also
        // has, the feature's becomes the default.
        foreach (var feature in GameTypes.Of<Feature>())
            builder.RegisterModule((Feature)Activator.CreateInstance(feature)!);
        builder.RegisterInstance(TimeProvider.System);
        builder.Register(context => ServiceSettings.Read(options.DataFolder, context.Resolve<ILogger>())).SingleInstance();
        builder.RegisterType<SystemFolderChooser>().As<IFolderChooser>().SingleInstance();
        builder.RegisterInstance(new DevSettings { IsActive = options.Developer });
        BattleSystems.Register(builder);
        // Scenes are found by their key and, without SingleInstance, are created anew for each
        // request.
        builder.RegisterType<MenuScene>().Keyed<IScene>(EScene.Menu);
        builder.RegisterType<BattleScene>().Keyed<IScene>(EScene.Game);

        builder.Register(context => GameConfig.Load(GameOptions.ContentFolder, context.Resolve<ILogger>(), ContentFiles.All.Released)).SingleInstance();
        builder.RegisterTables(static context => context.Resolve<GameConfig>());
        // The activation handler runs once, before the caller receives the texts, so the fonts
        // already match by then.
        builder.Register(context => new LocalizationManager(
            Path.Combine(GameOptions.ContentFolder, "texts"), options.Languages, context.Resolve<KeyValueStore>(), context.Resolve<ILogger>()))
            .SingleInstance().OnActivated(static made => WriteIn(made.Instance, made.Context.Resolve<Assets>().Fonts));
    }

    /// <summary>Keeps the fonts in step with the player's language.</summary>
    private static void WriteIn(LocalizationManager texts, Fonts fonts)
    {
        // Applies the language that is current now; the listener covers later changes.
        Follow();
        texts.OnChanged.Listen(Follow);

        void Follow() => (fonts.Language, fonts.Only) = (texts.Current.Code, texts.Current.Font);
    }
}
