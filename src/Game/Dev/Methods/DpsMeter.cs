/*
 * Counts the hits, crits and damage of the player's towers by tower id, and the shots that missed.
 * Nothing is counted until Reset is called, because the first call adds the nested Meter to the
 * battle's systems. From then on Meter writes into its owner's fields at each Update, and Towers
 * turns these sums into rates when it is read.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Dev.Methods;

/// <summary>Measures what each kind of the player's towers does, from the moment when somebody asks for it.</summary>
public sealed class DpsMeter(ScopeWorld battle)
{
    private readonly Dictionary<int, Statistic> _towers = [];
    private Meter? _meter;
    private float _seconds;

    /// <summary>
    /// The rate divides by the whole time measured, including the time before a tower's first hit:
    /// 600 damage in 30 seconds gives 20. While no time has passed, it is 0 rather than a division
    /// by zero.
    /// </summary>
    public IEnumerable<(int TowerId, int Hits, int Crits, double DamagePerSecond, double OverDamage)> Towers => _towers
        .OrderByDescending(static tower => tower.Value.Damage)
        .Select(tower => (tower.Key, tower.Value.Hits, tower.Value.Crits, _seconds > 0 ? tower.Value.Damage / _seconds : 0, tower.Value.OverDamage));

    /// <summary>Shots that arrived where nobody was any more.</summary>
    public int Misses { get; private set; }

    /// <summary>Begins anew.</summary>
    public void Reset()
    {
        _towers.Clear();
        (_seconds, Misses) = (0, 0);
        // Meter stays in the systems once it is added. A second one would count each hit twice.
        if (_meter is null) battle.World.Systems.Add(_meter = new(this));
    }

    private sealed class Statistic
    {
        public int Hits, Crits;
        public double Damage, OverDamage;
    }

    private sealed class Meter(DpsMeter owner) : EcsSystem
    {
        private Filter _hits = null!, _misses = null!;

        public override void Awake()
        {
            _hits = World.Filter.With<ConstructorFlag>().With<HealthChangeEvent>().With<InTeam>().With<TowerTypeId>().Without<WaitFrame>().Build();
            _misses = World.Filter.With<VfxRequest>().Build();
        }

        public override void Update(float deltaTime)
        {
            owner._seconds += deltaTime;
            foreach (var miss in _misses)
                if (miss.Get<VfxRequest>().Id == Config.VfxIds.Miss) owner.Misses++;
            foreach (var hit in _hits)
            {
                var (tower, change) = (hit.Get<TowerTypeId>().Id, hit.Get<HealthChangeEvent>());
                // Hits without a tower id above 0, hits that took no health and hits of the bot's
                // side are left out.
                if (tower <= 0 || change.AppliedDamage <= 0 || !hit.GetTeam().Has<Player>()) continue;
                if (!owner._towers.TryGetValue(tower, out var statistic)) owner._towers[tower] = statistic = new();
                statistic.Hits++;
                statistic.Crits += change.IsCritical ? 1 : 0;
                statistic.Damage += change.AppliedDamage;
                // With 50 raw and 30 applied damage, 20 are added here.
                statistic.OverDamage += Math.Max(0, change.RawDamage - change.AppliedDamage);
            }
        }
    }
}
