using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>Measures for developers what each kind of tower does, from the moment when somebody asks for it.</summary>
public sealed class DpsMeter
{
    private sealed class Statistic
    {
        public int Hits, Crits;
        public double Damage, OverDamage;
    }

    private readonly Dictionary<(int Team, int Tower), Statistic> _towers = [];

    public bool Enable { get; private set; }

    public float Seconds { get; set; }

    /// <summary>Shots that arrived where nobody was any more.</summary>
    public int Misses { get; set; }

    public IEnumerable<(int TowerId, int Hits, int Crits, double DamagePerSecond, double OverDamage)> GetTowers(int team) => _towers
        .Where(tower => tower.Key.Team == team)
        .OrderByDescending(static tower => tower.Value.Damage)
        .Select(tower => (tower.Key.Tower, tower.Value.Hits, tower.Value.Crits, Seconds > 0 ? tower.Value.Damage / Seconds : 0, tower.Value.OverDamage));

    /// <summary>Begins anew.</summary>
    public void Reset()
    {
        _towers.Clear();
        (Enable, Seconds, Misses) = (true, 0, 0);
    }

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
        _hits = World.Filter.With<ConstructorFlag>().With<HealthChangeEvent>().With<InTeam>().With<TowerTypeId>().Without<WaitFrame>().Build();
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
