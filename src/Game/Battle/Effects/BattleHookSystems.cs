using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

/// <summary>Lets each tower of a deck prepare its team, once both teams stand. In a test battle any tower may come.</summary>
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

/// <summary>Ends the trees that nobody else holds.</summary>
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

/// <summary>Hears of a death in the frame in which it happens.</summary>
public sealed class NsFragEventEffectSystem : EventHookSystem<FragEvent, FragEventEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FragEvent>().With<InTeam>().With<WaitFrame>();

    protected override FilterBuilder MatchHolders(FilterBuilder filter) => filter.With<FragEventEffect>().With<InTeam>();

    protected override bool IsFor(Entity holder, Entity happened) =>
        !holder.Get<FragEventEffect>().ListeningOnlySameTeamEvent || holder.GetTeam() == happened.GetKillerTeam();
}
