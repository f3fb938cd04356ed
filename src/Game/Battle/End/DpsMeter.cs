using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>Measures the damage of each tower type and of the heroes for developers. Starts with the first <see cref="Reset"/>.</summary>
public sealed class DpsMeter
{
    private sealed class Statistic
    {
        public int Hits, Crits, Misses;
        public double Damage, OverDamage;
    }

    private readonly Dictionary<(int Team, int Tower), Statistic> _towers = [];
    private float _time;

    /// <summary>Whether damage is being measured.</summary>
    public bool Enable { get; private set; }

    /// <summary>The length of the measurement: the time from the first hit to the latest.</summary>
    public float Seconds { get; private set; }

    /// <summary>The measured values of one side's towers and hero, beginning with the most damage. The id of the hero is 0.</summary>
    public IEnumerable<(int TowerId, int Hits, int Crits, int Misses, double DamagePerSecond, double OverDamage)> GetTowers(int team) => _towers
        .Where(tower => tower.Key.Team == team)
        .OrderByDescending(static tower => tower.Value.Damage)
        .Select(tower => (tower.Key.Tower, tower.Value.Hits, tower.Value.Crits, tower.Value.Misses,
            Seconds > 0 ? tower.Value.Damage / Seconds : 0, tower.Value.OverDamage));

    /// <summary>Deletes all values and begins to measure anew.</summary>
    public void Reset()
    {
        _towers.Clear();
        (Enable, Seconds) = (true, 0);
    }

    /// <summary>Counts the time since the first hit. Called in each frame, before its hits.</summary>
    public void Advance(float deltaTime) => _time = _towers.Count > 0 ? _time + deltaTime : 0;

    /// <summary>Counts a hit by a tower type of this side, or by its hero.</summary>
    public void Register(int team, int tower, in HealthChangeEvent change)
    {
        Seconds = _time;
        var statistic = GetStatistic(team, tower);
        statistic.Hits++;
        statistic.Crits += change.IsCritical ? 1 : 0;
        statistic.Damage += change.AppliedDamage;
        statistic.OverDamage += Math.Max(0, change.RawDamage - change.AppliedDamage);
    }

    public void RegisterMiss(int team, int tower) => GetStatistic(team, tower).Misses++;

    private Statistic GetStatistic(int team, int tower)
    {
        if (!_towers.TryGetValue((team, tower), out var statistic)) _towers[(team, tower)] = statistic = new();
        return statistic;
    }
}

public sealed class DpsMeterSystem(DpsMeter meter) : EcsSystem
{
    private Filter _hits = null!, _misses = null!;

    public override void Awake()
    {
        _hits = World.Filter.With<ConstructorFlag>().On<HealthChangeEvent>().With<InTeam>().With<TowerTypeId>().Build();
        _misses = World.Filter.With<NcHit>().With<NcMiss>().With<InTeam>().With<TowerTypeId>().Build();
    }

    public override void Update(float deltaTime)
    {
        if (!meter.Enable) return;
        meter.Advance(deltaTime);
        foreach (var miss in _misses) meter.RegisterMiss(miss.Get<InTeam>().Team.Id, miss.Get<TowerTypeId>().Id);
        foreach (var hit in _hits)
            if (hit.Get<HealthChangeEvent>() is { AppliedDamage: > 0 } change)
                meter.Register(hit.Get<InTeam>().Team.Id, hit.Get<TowerTypeId>().Id, change);
    }
}
