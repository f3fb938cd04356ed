using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Waves;

/// <summary>Chooses the bosses of a wave at random, and lets the wave begin when the roulette has stopped.</summary>
public sealed class RandomizeBossSystem(Random random) : EntitySystem
{
    public override void Update(float deltaTime)
    {
        if (World.First<EndBattleState>() is null) base.Update(deltaTime);
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<RandomizeBoss>().Without<RandomizeBossCompleted>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var roulette = ref entity.Get<RandomizeBoss>();
        roulette.SelectedBosses ??= Draw(roulette.WaveConfig);
        if (roulette.LastTimeAnimation <= 0)
        {
            entity.Set<RandomizeBossCompleted>();
            World.RaiseEvent(new NextWaveEvent());
        }
        roulette.LastTimeAnimation -= deltaTime;
    }

    /// <summary>
    /// Chooses as many bosses as the wave has, at random. They are different ones, as long as there are enough. Some bosses only come alone.
    /// </summary>
    private UnitConfig[] Draw(WaveConfig wave)
    {
        var count = (int)MathF.Ceiling(wave.CurveBossSpawn.Last.Value);
        var bosses = wave.AvailableBosses.Where(boss => count == 1 || !boss.Alone).ToList();
        if (bosses.Count == 0) bosses = [.. wave.AvailableBosses];
        if (bosses.Count == 0) return [];
        random.Shuffle(bosses);
        return [.. Enumerable.Range(0, count).Select(i => bosses[i % bosses.Count])];
    }
}
