using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Data.Events;
using Corvane.Ecs;

namespace Corvane.Battle.Teams;

// These systems report what the player does in a battle to the rest of the game, such as quests.

/// <summary>Reports the merges of the player. It runs before the towers change, as it reads their tier.</summary>
public sealed class NsEmitMergeTowerGameEventSystem(GameEventsController events, BattleSetup setup) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.AtOnce<MergeEvent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var tower = entity.Get<MergeEvent>().TowerDrag;
        if (tower.GetTeam().Has<Player>()) events.OnMergedTower.Raise(new(tower.Get<TowerTier>().Tier + 1, setup.Mode));
    }
}

/// <summary>Reports the enemies that the player has killed. Those that have reached the house don't count.</summary>
public sealed class FragGameEventsSystem(GameEventsController events, BattleSetup setup) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.AtOnce<FragEvent>().With<TargetEntity>().With<UnitConfigLink>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var (team, unit) = (entity.GetTeam(), entity.Get<UnitConfigLink>().Config);
        if (!team.Has<Player>() || entity.Get<TargetEntity>().Target!.Has<UnitReachTarget>()) return;
        events.UserUnitFrag.Raise(new(unit.NameID, unit.NameIntId, unit.UnitType, team.Get<PlayerHealthValue>().Value, setup.Mode));
    }
}

/// <summary>Reports how much mana the player gains and spends.</summary>
public sealed class ManaChangeEventSystem(GameEventsController events, BattleSetup setup) : EcsSystem
{
    private Filter _gains = null!, _expenses = null!;

    public override void Awake()
    {
        _gains = World.Filter.With<ManaReward>().With<InTeam>().On<ManaAddRequest>().Build();
        _expenses = World.Filter.On<SpendManaEvent>().With<InTeam>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var gain in _gains)
        {
            if (!gain.GetTeam().Has<Player>()) continue;
            events.OnChangeDeltaUserMutagen.Raise(new((int)gain.Get<ManaReward>().Value, setup.Mode));
            events.OnChangeCurrentUserMutagen.Raise((int)gain.GetTeam().Get<Mana>().Value);
        }
        foreach (var expense in _expenses)
            if (expense.GetTeam().Has<Player>()) events.OnChangeDeltaUserMutagen.Raise(new(-expense.Get<SpendManaEvent>().Count, setup.Mode));
    }
}
