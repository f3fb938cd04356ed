using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Waves;

/// <summary>Counts the time of the wave. It stands still while the roulette shows the bosses, and while units are sacrificed to them.</summary>
public sealed class PVPWaveTimerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<GameState>().With<PVPWavesData>().With<CommonWavesData>()
        .Without<Pause>().Without<RandomizeBoss>().Without<PreFightBossPhase>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var wave = entity.Get<PVPWavesData>();
        if (!wave.HasWave || World.First<NextWaveEvent>() is not null) return;
        ref var time = ref entity.Get<CommonWavesData>();
        time.TimeSinceStartWave += deltaTime;
        if (time.TimeSinceStartWave > wave.LastUnitTime) time.TimeSinceBossWave += deltaTime;
    }
}
