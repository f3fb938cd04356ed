using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.VisualEffects;

// Units that were struck by a chain or by thunder get a shock, and lightning flies from one of them to the next.

/// <summary>Shows a shock on each unit that was struck by an ability of this kind.</summary>
public abstract class ShockSystem<TAbility>(GameConfig config) : EntitySystem where TAbility : struct, IComponent
{
    private readonly VfxConfig _shock = config.ResourcesConfig.VfxConfigs.GetVfxConfig(VfxIds.UnitShock)!;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TAbility>();

    /// <summary>What the ability has struck: units, or entities that stand for single hits.</summary>
    protected abstract FastList<Entity>? GetHits(Entity ability);

    /// <summary>The unit that was struck; null if it is gone.</summary>
    protected abstract Entity? GetUnit(Entity hit);

    protected override void Update(Entity entity, float deltaTime)
    {
        if (GetHits(entity) is not { } hits) return;
        foreach (var hit in hits)
        {
            if (GetUnit(hit) is not { } unit || !unit.IsValid() || unit.HasVfxTimeout(_shock)) continue;
            unit.SetVfxTimeout(_shock);
            var request = World.CreateEntity();
            request.Set(new VfxRequest { Id = _shock.Id });
            request.Follow(unit);
        }
    }
}

/// <summary>Shows a shock on units that were struck by a chain.</summary>
public sealed class HitVfxLightningRequestCreatorSystem(GameConfig config) : ShockSystem<ChainDamageAbility>(config)
{
    protected override FastList<Entity>? GetHits(Entity ability) => ability.Get<ChainDamageAbility>().HitsList;

    protected override Entity GetUnit(Entity hit) => hit;
}

/// <summary>Shows a shock on units that were struck by thunder.</summary>
public sealed class HitVfxThundererRequestCreatorSystem(GameConfig config) : ShockSystem<Thunderer>(config)
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<HitList>();

    protected override FastList<Entity> GetHits(Entity ability) => ability.Get<HitList>().HitsList;

    protected override Entity? GetUnit(Entity hit) => hit.GetTarget();
}

/// <summary>Creates lightning that flies along all units that an ability has struck at once.</summary>
public sealed class HitVfxChainLightningSystem(GameConfig config, BattleTemplates templates) : EcsSystem
{
    private const float Speed = 15;

    private readonly VfxConfig _lightning = config.ResourcesConfig.VfxConfigs.GetVfxConfig(VfxIds.ChainLightning)!;
    private Filter _chains = null!, _thunderers = null!;

    public override void Awake()
    {
        _chains = World.Filter.With<ChainDamageAbility>().With<InTeam>().Build();
        _thunderers = World.Filter.With<Thunderer>().With<InTeam>().With<HitList>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var chain in _chains) Strike(chain.Get<ChainDamageAbility>().HitsList, static hit => hit);
        foreach (var thunderer in _thunderers) Strike(thunderer.Get<HitList>().HitsList, static hit => hit.GetTarget());
    }

    private void Strike(FastList<Entity>? hits, Func<Entity, Entity?> getUnit)
    {
        if (hits is not { Length: > 1 }) return;
        FastList<Entity>? points = null;
        Vector3? start = null;
        foreach (var hit in hits)
        {
            if (getUnit(hit) is not { } unit || !unit.IsValid() || !unit.Has<PositionComponent>()) continue;
            start ??= unit.Get<PositionComponent>().Position;
            if (unit.HasVfxTimeout(_lightning)) continue;
            unit.SetVfxTimeout(_lightning);
            (points ??= new(hits.Length)).Add(unit);
        }
        if (points is null || start is not { } position) return;

        var lightning = World.ShowVfx(_lightning, templates.Get(_lightning), position);
        lightning.Set(new ClearEntityTimer { LastTimeAlive = _lightning.LifeTime });
        lightning.Set(new ChainLightning { Points = points });
        lightning.Set(new MoveSpeed { Speed = Speed });
        lightning.Set(new PositionComponent { Position = position });
        lightning.Set(new MoveDestination { Destination = position });
    }
}

/// <summary>Sends lightning on to the next unit that is still there, when it has reached one.</summary>
public sealed class ChainLightningVfxMoveTargetSystem : EntitySystem
{
    private const float Reach = 0.05f;

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ChainLightning>().With<PositionComponent>().With<MoveDestination>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var goal = ref entity.Get<MoveDestination>().Destination;
        if (Vector3.Distance(entity.Get<PositionComponent>().Position, goal) >= Reach) return;
        ref var way = ref entity.Get<ChainLightning>();
        while (way.DestinationPointsIndex < way.Points.Length - 1)
        {
            var point = way.Points[++way.DestinationPointsIndex];
            if (!point.IsValid() || !point.Has<PositionComponent>()) continue;
            goal = point.Get<PositionComponent>().Position;
            return;
        }
    }
}

internal static class ThunderExtensions
{
    /// <summary>The unit that thunder has struck with this hit; null if it is gone.</summary>
    public static Entity? GetTarget(this Entity hit) => hit.IsValid() && hit.Has<TargetEntity>() ? hit.Get<TargetEntity>().Target : null;
}
