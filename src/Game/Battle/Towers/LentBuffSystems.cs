using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

// Auras without trees: a tower with NeighborsPlusAbility gives a copy of the buff that it has as a component to all abilities beside it.
// Whenever towers have changed, all these buffs are removed and given anew.

/// <summary>A system that only runs in frames in which the values of towers are recalculated.</summary>
public abstract class LentBuffSystem : EntitySystem
{
    public override void Update(float deltaTime)
    {
        if (World.First<UpdateStatsEvent>() is not null) base.Update(deltaTime);
    }
}

/// <summary>Removes all buffs that abilities have from the auras of neighbours, before they are given anew.</summary>
public sealed class NeighborsDisposeAffectSystem : LentBuffSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Buffs>();

    protected override void Update(Entity entity, float deltaTime) => entity.RemoveBuffs(static buff => buff is INeighbourBuff);
}

/// <summary>Finds the places next to each tower with an aura.</summary>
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

/// <summary>Gives a copy of a tower's own buff to all abilities on the places next to it.</summary>
public abstract class LendBuffSystem<TBuff> : LentBuffSystem where TBuff : struct, INeighbourBuff
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NeighborsPlusAbility>().With<TBuff>().Without<ClearEntity>();

    /// <summary>Whether the buff is of any use to the ability.</summary>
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
