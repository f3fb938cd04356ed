using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Waves;

/// <summary>Before the bosses come, every unit left on the board gives its life to make them stronger.</summary>
public sealed class PreFightBossPhaseSystem : EntitySystem
{
    private const float ExtraLifePerUnit = 0.020001f;

    private Filter _teams = null!;

    public override void Awake()
    {
        base.Awake();
        _teams = World.Filter.With<Team>().With<TeamUnits>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PreFightBossPhase>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var phase = ref entity.Get<PreFightBossPhase>();
        phase.LastTime -= deltaTime;
        if (!phase.SacrificingInitialized)
        {
            phase.SacrificingInitialized = true;
            World.CreateEntity().Set(new PlaySoundRequest { Sound = ESound.Battle_BossSpawn });
            foreach (var team in _teams) Sacrifice(team);
        }
        if (phase.LastTime <= 0) entity.Remove<PreFightBossPhase>();
    }

    private static void Sacrifice(Entity team)
    {
        var (count, units) = (0, team.Get<TeamUnits>().Units);
        for (var i = units.Length - 1; i >= 0; i--)
        {
            var unit = units[i];
            if (unit.IsValid() && (unit.Has<Boss>() || IsDying(unit))) continue;
            units.RemoveAt(i);
            if (!unit.IsValid() || unit.Has<ClearEntity>()) continue;
            unit.Set<CreateSoulTrailFlag>();
            unit.Set<ClearEntity>();
            count++;
        }
        team.Set(new SacrificingBossExtraLife { ExtraLifeMultiplier = count * ExtraLifePerUnit });
    }

    /// <summary>Killed late in the last frame: it still pays its killer.</summary>
    private static bool IsDying(Entity unit) => !unit.Has<HealthNotInitialized>() && unit.Get<HealthValue>().Value <= 0;
}
