using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

/// <summary>
/// Performs the steps with which each tower type prepares its side, once both sides are set up. In a test battle these are the steps of all
/// tower types, since any may be placed.
/// </summary>
public sealed class NsPostInitializedTeamEffectSystem(BattleSetup setup, IBuildContext context) : EcsInitializer
{
    public override void Awake()
    {
        foreach (var team in World.Filter.With<Team>().With<InTeam>().With<TowersDeck>().Without<ClearEntity>().Build())
            foreach (var tower in setup.IsTest ? context.Storage.GameConfig.TowersConfig.Towers : team.Get<TowersDeck>().TowerConfigs)
                context.Storage.Trees.Of(tower).PostInitializedTeamEffect?.Build(context).Perform(team);
    }
}

public sealed class NsAlwaysEffectSystem : HookSystem<AlwaysEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AlwaysEffect>();
}

public sealed class NcBeforeClearEntityTimeSystem : HookSystem<BeforeClearEntityTimerEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<BeforeClearEntityTimerEffect>().With<ClearEntityTimer>().With<NcBeforeClearEntityTime>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<NcBeforeClearEntityTime>().Time >= entity.Get<ClearEntityTimer>().LastTimeAlive) base.Update(entity, deltaTime);
    }
}

public sealed class NsClearEntityEffectSystem : HookSystem<ClearEntityEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ClearEntityEffect>().With<ClearEntity>().Without<WaitFrame>();
}

/// <summary>Disposes of the trees that an entity owns when the entity is cleared.</summary>
public sealed class NsFastListReleaseSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DisposeComponents>().With<ClearEntity>().Without<WaitFrame>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var effect in entity.Get<DisposeComponents>().Disposables) effect.Node.Dispose();
    }
}

public sealed class NsNextWaveEventEffectSystem : BroadcastHookSystem<NextWaveEvent, NextWaveEventEffect>;

public sealed class NsEndBossPhaseEventEffectSystem : BroadcastHookSystem<EndBossPhaseEvent, EndBossPhaseEventEffect>;

/// <summary>Performs a hook on the event of a unit's death, still in the frame in which the unit dies.</summary>
public sealed class NsFragEventEffectSystem : EventHookSystem<FragEvent, FragEventEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.AtOnce<FragEvent>().With<InTeam>();

    protected override FilterBuilder MatchHolders(FilterBuilder filter) => filter.With<FragEventEffect>().With<InTeam>();

    protected override bool IsFor(Entity holder, Entity happened) =>
        !holder.Get<FragEventEffect>().ListeningOnlySameTeamEvent || holder.GetTeam() == happened.GetKillerTeam();
}
