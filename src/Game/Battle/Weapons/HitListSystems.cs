using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Weapons;

// These are the hits of abilities without trees. A hit counts when its projectile should have arrived. Chains and thunder then spread
// it along the road.

/// <summary>Counts down until projectiles should have arrived, and then adds their hits to the ability's <see cref="HitList"/>.</summary>
public sealed class ProjectileCurseSystem(FastListEntityPool lists) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProjectileCurse>().With<TargetEntity>().With<AbilityLink>().Without<Pause>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var timer = ref entity.Get<ProjectileCurse>();
        if (timer.LastTime > 0)
        {
            timer.LastTime -= deltaTime;
            return;
        }
        entity.Set<ClearEntity>();
        var (ability, target) = (entity.Get<AbilityLink>().AbilityEntity, entity.Get<TargetEntity>().Target);
        if (!ability.IsValid() || !target.IsValid()) return;

        var hit = World.RaiseEvent(entity.Get<TargetEntity>());
        hit.Set(entity.Get<AbilityLink>());
        hit.SetComponentFromEntity<PositionComponent>(target);
        if (!ability.Has<HitList>())
        {
            var hits = lists.Get();
            ability.Set(new HitList { HitsList = hits });
            ability.Set(new ClearFastList { List = hits });
        }
        ability.Get<HitList>().HitsList.Add(hit);
    }
}

/// <summary>Gives the hits of an ability to another ability of the same tower, too.</summary>
public sealed class CopyHitListOnAnotherAbilitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HitList>().With<CopyHitListOnAnotherAbility>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<HitList>().HitsList.Length > 0) entity.FindSibling(entity.Get<CopyHitListOnAnotherAbility>().AbilityTag)?.Set(entity.Get<HitList>());
    }
}

/// <summary>Spreads the hits of an ability to units behind the one that was hit.</summary>
public abstract class SpreadHitSystem<TAbility> : EntitySystem where TAbility : struct, IComponent
{
    private readonly FastList<Entity> _struck = new(10);
    private Filter _units = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().With<InTeam>().With<PassedDistance>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TAbility>().With<HitList>();

    /// <summary>The unit that was hit and those behind it, the nearest first. The next call reuses the list.</summary>
    protected FastList<Entity> FindStruck(Entity ability, Entity hit)
    {
        _struck.Clear();
        if (!hit.IsValid() || hit.Get<TargetEntity>().Target is not { } first || !first.IsValid() || !first.Has<PassedDistance>()) return _struck;
        foreach (var unit in _units)
            if (unit.Get<PassedDistance>().Distance <= first.Get<PassedDistance>().Distance && unit.InSameTeam(ability)) _struck.Add(unit);
        _struck.SortByPassedDistance();
        return _struck;
    }
}

/// <summary>Strikes units behind each one that was hit by a chain.</summary>
public sealed class FillingTargetChainDamageSystem : SpreadHitSystem<ChainDamageAbility>
{
    protected override void Update(Entity entity, float deltaTime)
    {
        ref var chain = ref entity.Get<ChainDamageAbility>();
        (chain.HitsList ??= new()).Clear();
        foreach (var hit in entity.Get<HitList>().HitsList)
        {
            var struck = FindStruck(entity, hit);
            chain.HitsList.AddRange(struck.AsSpan()[..Math.Min(struck.Length, chain.MultiplyChainDamage.Length)]);
        }
    }
}

/// <summary>Replaces the hits of thunder by one for each unit that it strikes. Only the first hit of a frame that meets a unit counts.</summary>
public sealed class FillingTargetThundererSystem : SpreadHitSystem<Thunderer>
{
    protected override void Update(Entity entity, float deltaTime)
    {
        var hits = entity.Get<HitList>().HitsList;
        FastList<Entity>? struck = null;
        for (var i = 0; i < hits.Length && struck is not { Length: > 0 }; i++) struck = FindStruck(entity, hits[i]);
        if (struck is not { Length: > 0 }) return;
        hits.Clear();
        for (var i = 0; i < struck.Length && i < entity.Get<Thunderer>().TargetCount; i++)
        {
            var hit = World.CreateEntity();
            hit.Set(new TargetEntity { Target = struck[i] });
            hit.Set<ClearEntity>();
            hits.Add(hit);
        }
    }
}

/// <summary>Updates how many units thunder strikes: as many as its tower has tiers.</summary>
public sealed class ThundererTierUpdaterSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TowerTier>().With<UpdateStatsEvent>().With<AbilityList>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var ability in entity.Get<AbilityList>().AbilitiesEntities)
            if (ability.Has<Thunderer>()) ability.Get<Thunderer>().TargetCount = entity.Get<TowerTier>().Tier;
    }
}

internal static class SiblingExtensions
{
    /// <summary>The ability of the same tower that has this tag; null if there is none.</summary>
    public static Entity? FindSibling(this Entity ability, string tag)
    {
        foreach (var sibling in ability.Get<TowerEntityLink>().TowerEntity.Get<AbilityList>().AbilitiesEntities)
            if (sibling.Get<AbilityTag>().Tag == tag) return sibling;
        return null;
    }
}
