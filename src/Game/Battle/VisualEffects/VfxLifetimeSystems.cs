using System.Runtime.InteropServices;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.VisualEffects;

/// <summary>Makes visual effects fade when their time is up, instead of vanishing.</summary>
public sealed class ClearEntityTimerVfxSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ClearEntityTimer>().With<Vfx>().With<VfxParticleSmoothClear>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var timer = ref entity.Get<ClearEntityTimer>();
        if (timer.LastTimeAlive > 0) return;
        entity.Get<Vfx>().Behaviour?.Clear();
        timer.LastTimeAlive += entity.Get<VfxParticleSmoothClear>().EmissionDisableLifeTime;
        entity.Remove<VfxParticleSmoothClear>();
    }
}

/// <summary>Counts down until an entity may show an effect again.</summary>
public sealed class VfxTimeoutTimerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<VfxTimeout>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var running = entity.Get<VfxTimeout>().Values;
        foreach (var id in running.Keys)
        {
            ref var left = ref CollectionsMarshal.GetValueRefOrNullRef(running, id);
            left -= deltaTime;
            // Removing an entry is the one change that a dictionary allows while it is enumerated.
            if (left <= 0) running.Remove(id);
        }
    }
}

/// <summary>Ends the effects that join neighbouring towers whenever any towers have changed. Those that still apply are created anew.</summary>
public sealed class VfxNeighborsDisposerSystem : EcsSystem
{
    private Filter _changes = null!, _abilities = null!;

    public override void Awake()
    {
        _changes = World.Filter.With<UpdateStatsEvent>().Build();
        _abilities = World.Filter.With<VfxsLink>().With<AbilityTag>().With<AsNeighborVfx>().Build();
    }

    public override void Update(float deltaTime)
    {
        if (_changes.IsEmpty) return;
        foreach (var ability in _abilities)
        {
            var effects = ability.Get<VfxsLink>().Vfxs;
            for (var i = effects.Length - 1; i >= 0; i--)
            {
                var effect = effects[i];
                if (effect.IsValid() && !effect.Has<NeighborsVfxTag>()) continue;
                if (effect.IsValid()) effect.Set<ClearEntity>();
                effects.RemoveAt(i);
            }
        }
    }
}
