using Autofac;
using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Battle.End;
using Corvane.Battle.Lessons;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Towers;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Battle.View.Emoji;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Setup;

/// <summary>Registers the services that live as long as one battle.</summary>
public sealed class BattleModule(BattleSetup setup) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(setup);
        // The battle needs random numbers of its own to be repeatable. Sounds and menus use those of the game.
        builder.RegisterInstance(new Random(setup.Seed));
        builder.RegisterType<ScopeWorld>().SingleInstance();
        builder.RegisterType<BattleTemplates>().SingleInstance();
        builder.RegisterType<BattleBoard>().SingleInstance();
        builder.Register(services => new GeneratedObjects(services.Resolve<BattleBoard>().World)).SingleInstance();
        builder.Register(services => services.Resolve<BattleBoard>().Teams).As<IReadOnlyList<TeamView>>().SingleInstance();
        builder.RegisterType<LessonBattle>().SingleInstance();
        builder.RegisterType<FreePlay>().As<IBattleGuide>().SingleInstance();
        builder.RegisterType<FastListEntityPool>().SingleInstance();
        builder.RegisterType<SpawnUnitTool>().SingleInstance();
        builder.RegisterType<EarlyBattleProfile>().SingleInstance();
        builder.RegisterType<TowerFactory>().SingleInstance();
        builder.RegisterType<DpsMeter>().SingleInstance();
        builder.RegisterType<BotEmojiValidator>().SingleInstance();
        builder.Register(services => new ConstructorStorage
        {
            World = services.Resolve<ScopeWorld>().World,
            GameConfig = services.Resolve<GameConfig>(),
            Trees = new(ContentFiles.All),
            SceneDataTransfer = services.Resolve<SceneDataTransfer>(),
            Tutorial = services.Resolve<TutorialData>(),
            Templates = services.Resolve<BattleTemplates>(),
            Random = services.Resolve<Random>(),
            Log = new(services.Resolve<ILogger>()),
        }).SingleInstance();
        builder.Register<IBuildContext>(services => new ReleaseBuildContext(services.Resolve<ConstructorStorage>())).SingleInstance();
    }
}

/// <summary>Holds the scene objects of the battle, which lie on the stage beside the interface. A camera shows them.</summary>
public sealed class BattleBoard : IDisposable
{
    public BattleBoard(Stage stage, GameConfig config, BattleSetup setup)
    {
        stage.Root.Add(World);
        Teams = [.. config.ResourcesConfig.BoardConfig.Sides.Select((side, team) => new TeamView(World, side, team, setup.IsCoop))];
    }

    /// <summary>The parent of all scene objects of the battle.</summary>
    public SceneObject World { get; } = new("Battle");

    /// <summary>The scene objects of both sides, the player's first.</summary>
    public IReadOnlyList<TeamView> Teams { get; }

    public void Dispose() => World.Destroy();
}
