/*
 * Replaces the blank health that PVPUnitSpawningSystem gives a new unit with the real one, read
 * from the wave of the unit's own side at the current wave time. Without a wave, the unit keeps
 * its mark and is tried again in the next frame. Removing the mark at the end keeps the health
 * from being set again.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Gives new units and bosses their health, which grows with the time of the wave.</summary>
public sealed class PVPHealthInitializerSystem : EntitySystem
{
    private Filter _states = null!;

    public override void Awake()
    {
        base.Awake();
        _states = World.Filter.With<GameState>().With<PVPWavesData>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HealthNotInitialized>().With<HealthValue>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (_states.First is not { } state || !state.Get<PVPWavesData>().HasWave) return;
        var team = entity.GetTeam();
        var wave = state.Get<PVPWavesData>().WaveConfigs[team.Get<Team>().Id];
        var time = state.Get<CommonWavesData>().TimeSinceStartWave;

        var health = entity.Has<Boss>() ? wave.GetBossHpAtTime(time) : wave.GetUnitHpAtTime(time);
        // This comes before the boss bonus, so the bonus for sacrificed units is a share of the
        // already multiplied health.
        if (entity.Has<MoreHealth>()) health = MathF.Truncate(health * entity.Get<MoreHealth>().MultiplyStartHealth);
        if (entity.Has<Boss>()) health = BossHealth.Get(team, health);
        entity.Set(new HealthValue { StartValue = health, Value = health });
        entity.Remove<HealthNotInitialized>();
    }
}
