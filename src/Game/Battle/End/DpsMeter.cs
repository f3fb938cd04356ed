using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>Measures the damage of each tower type for developers. Starts with the first <see cref="Reset"/>.</summary>
public sealed class DpsMeter
{
    private sealed class Statistic
    {
        public int Hits, Crits;
        public double Damage, OverDamage;
    }

    private readonly Dictionary<(int Team, int Tower), Statistic> _towers = [];

    /// <summary>Whether damage is being measured.</summary>
    public bool Enable { get; private set; }

    /// <summary>The length of the measurement so far.</summary>
    public float Seconds { get; set; }

    /// <summary>How many shots arrived when their target was already gone.</summary>
    public int Misses { get; set; }

    /// <summary>The measured values of one side's towers, beginning with the most damage.</summary>
    public IEnumerable<(int TowerId, int Hits, int Crits, double DamagePerSecond, double OverDamage)> GetTowers(int team) => _towers
        .Where(tower => tower.Key.Team == team)
        .OrderByDescending(static tower => tower.Value.Damage)
        .Select(tower => (tower.Key.Tower, tower.Value.Hits, tower.Value.Crits, Seconds > 0 ? tower.Value.Damage / Seconds : 0, tower.Value.OverDamage));

    /// <summary>Deletes all values and begins to measure anew.</summary>
    public void Reset()
    {
        _towers.Clear();
        (Enable, Seconds, Misses) = (true, 0, 0);
    }

    /// <summary>Counts a hit by a tower type of this side.</summary>
    public void Register(int team, int tower, in HealthChangeEvent change)
    {
        if (!_towers.TryGetValue((team, tower), out var statistic)) _towers[(team, tower)] = statistic = new();
        statistic.Hits++;
        statistic.Crits += change.IsCritical ? 1 : 0;
        statistic.Damage += change.AppliedDamage;
        statistic.OverDamage += Math.Max(0, change.RawDamage - change.AppliedDamage);
    }
}

public sealed class DpsMeterSystem(DpsMeter meter) : EcsSystem
{
    private Filter _hits = null!, _misses = null!;

    public override void Awake()
    {
        _hits = World.Filter.With<ConstructorFlag>().On<HealthChangeEvent>().With<InTeam>().With<TowerTypeId>().Build();
        _misses = World.Filter.With<VfxRequest>().Build();
    }

    public override void Update(float deltaTime)
    {
        if (!meter.Enable) return;
        meter.Seconds += deltaTime;
        foreach (var miss in _misses)
            if (miss.Get<VfxRequest>().Id == VfxIds.Miss) meter.Misses++;
        foreach (var hit in _hits)
            if (hit.Get<TowerTypeId>().Id is > 0 and var tower && hit.Get<HealthChangeEvent>() is { AppliedDamage: > 0 } change)
                meter.Register(hit.Get<InTeam>().Team.Id, tower, change);
    }
}
