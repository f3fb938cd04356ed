using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

public sealed class NsTowerLookAtSystem : HookSystem<TowerLookAtEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<DeltaTime>().With<TransformComponent>()
        .With<LookAtAnimatorSpeedRotate>().Without<FrozenTowerState>().Without<Pause>();
}

public sealed class NsTowerClickSystem : NamedHookSystem<TowerClickEvent, TowerClickEffect>
{
    protected override Entity Named(Entity happened) => happened.Get<TowerClickEvent>().TowerEntity;
}

/// <summary>Performs a hook on one of the two towers of a merge, still in the frame of the merge and before the towers change.</summary>
public abstract class MergedTowerHookSystem<THook> : NamedHookSystem<MergeEvent, THook> where THook : struct, IEffect
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.AtOnce<MergeEvent>();
}

public sealed class NsMergedDragTowerEffectSystem : MergedTowerHookSystem<MergedDragTowerEffect>
{
    protected override Entity Named(Entity happened) => happened.Get<MergeEvent>().TowerDrag;
}

public sealed class NsMergedReceiveTowerEffectSystem : MergedTowerHookSystem<MergedReceiveTowerEffect>
{
    protected override Entity Named(Entity happened) => happened.Get<MergeEvent>().TowerTarget;
}

/// <summary>
/// Performs a hook on a tower that leaves the board. The tower is already marked for clearing, but its components can still be read.
/// </summary>
public sealed class NsRemoveTowerEventSystem : NamedHookSystem<RemoveTowerEvent, RemoveTowerEventEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<TargetEntity>();

    protected override Entity? Named(Entity happened) => happened.Get<TargetEntity>().Target;
}

/// <summary>Performs a hook on the request to install a tower, before the tower is created. Hooks of both sides are performed.</summary>
public sealed class NsPreInstallTowerEffectSystem : EventHookSystem<InstallTowerOnPlaceRequest, PreInstallTowerEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<InTeam>().With<TowerTypeId>();

    protected override FilterBuilder MatchHolders(FilterBuilder filter) => filter.With<PreInstallTowerEffect>().With<InTeam>();

    protected override bool IsFor(Entity holder, Entity happened) => true;
}

public sealed class NsPostInstallTowerEffectSystem : BroadcastHookSystem<InstalledTowerEvent, PostInstalledTowerEffect>;

/// <summary>Performs a hook once for each tower whose values were recalculated.</summary>
public abstract class UpdatedStatsHookSystem<THook> : BroadcastHookSystem<UpdateStatsEvent, THook> where THook : struct, IEffect
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<UpdateStatsEvent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<UpdateStatsEvent>().DidUpdate) base.Update(entity, deltaTime);
    }
}

public sealed class NsUpdateStatsEventEffectSystem : UpdatedStatsHookSystem<UpdateStatsEventEffect>;

public sealed class NsUpgradedTowerEffectSystem : BroadcastHookSystem<UpgradedTowerEvent, UpgradedTowerEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<TargetEntity>();

    protected override Entity? Sender(Entity happened) => happened.Get<TargetEntity>().Target is var tower && tower.IsValid() ? tower : null;
}

public sealed class NsUpgradedTowerTypeEffectSystem : BroadcastHookSystem<UpdateDeckUpgradesRequest, UpgradedTowerTypeEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<TowerTypeId>().With<InTeam>();

    protected override FilterBuilder MatchHolders(FilterBuilder filter) => base.MatchHolders(filter).With<TowerTypeId>();

    protected override bool IsFor(Entity holder, Entity happened) =>
        holder.Get<TowerTypeId>().Id == happened.Get<TowerTypeId>().Id && base.IsFor(holder, happened);
}

public sealed class StartTowerSkillEffectSystem : HookSystem<StartTowerSkillEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<TowerSkillRequest>().With<TowerSkillTag>().With<InTeam>();
}

public sealed class StopTowerSkillEffectSystem : HookSystem<StopTowerSkillEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        base.Match(filter).With<NcActiveSkillTimer>().With<TowerSkillTag>().With<InTeam>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var timer = ref entity.Get<NcActiveSkillTimer>();
        if (timer.Time > 0) timer.Time -= deltaTime;
        else base.Update(entity, deltaTime);
    }
}

/// <summary>
/// Performs a hook when the neighbours of towers have changed: after every change on the board, or only if the holder's own neighbours are concerned.
/// </summary>
public sealed class NsChangedNeighboursEffectSystem : BroadcastHookSystem<NcChangedNeighboursEvent, ChangedNeighboursEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<EntityCollection>();

    protected override FilterBuilder MatchHolders(FilterBuilder filter) => filter.With<ChangedNeighboursEffect>();

    protected override bool IsFor(Entity holder, Entity happened) =>
        !holder.Get<ChangedNeighboursEffect>().OnlySelfChangedNeighbours || happened.Get<EntityCollection>().Data?.Contains(holder) == true;
}
