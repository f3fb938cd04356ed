using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

// The plain kind of aura, without a tree: a tower with NeighborsPlusAbility lends the buff that it carries as a component to
// the abilities beside it. Whenever towers have changed, all lent buffs are taken back and lent anew.

/// <summary>Runs only while somebody's values are being worked out anew.</summary>
public abstract class LentBuffSystem : EntitySystem
{
    public override void Update(float deltaTime)
    {
        if (World.First<UpdateStatsEvent>() is not null) base.Update(deltaTime);
    }
}

public sealed class NeighborsDisposeAffectSystem : LentBuffSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Buffs>();

    protected override void Update(Entity entity, float deltaTime) => entity.RemoveBuffs(static buff => buff is INeighbourBuff);
}

public sealed class NeighborsInitializerSystem : LentBuffSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NeighborsPlusAbility>().With<TowerPlaceEntityLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var place = entity.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        if (!place.IsValid()) return;
        var beside = entity.Get<NeighborsPlusAbility>().NeighborsPlace ??= new(4);
        beside.Clear();
        foreach (var side in BoardCell.Sides)
        {
            var (x, y) = place.Get<TowerPlace>().IndexPosition + side;
            if (TeamTowerPlacesExtensions.IsValidIndex(x, y)) beside.Add(place.GetTeam().Get<TeamTowerPlaces>().TowerPlaces[x, y]);
        }
    }
}

/// <summary>Gives a copy of the tower's own buff to each ability next to it.</summary>
public abstract class LendBuffSystem<TBuff> : LentBuffSystem where TBuff : struct, INeighbourBuff
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NeighborsPlusAbility>().With<TBuff>().Without<ClearEntity>();

    protected virtual bool Needs(Entity ability) => true;

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var place in entity.Get<NeighborsPlusAbility>().NeighborsPlace ?? [])
        {
            if (place.TowerOnPlace() is not { } tower || !tower.Has<AbilityList>()) continue;
            foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
                if (Needs(ability)) ability.AddBuff(entity.Get<TBuff>());
        }
    }
}

public sealed class NeighborsAffectSpeedAttackSystem : LendBuffSystem<SpeedAttackBuff>
{
    protected override bool Needs(Entity ability) => ability.Has<AttackTimer>();
}

public sealed class NeighboursAffectCritSystem : LendBuffSystem<CritDamageBuff>;
