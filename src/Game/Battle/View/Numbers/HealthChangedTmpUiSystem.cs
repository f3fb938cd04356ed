using System.Runtime.InteropServices;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View.Board;
using Corvane.Ecs;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Numbers;

/// <summary>
/// Shows the damage and healing of units as numbers that rise from them. The first hit is shown at once. Those that follow too soon add up
/// to the next number, and the wait is the longer, the more units are under fire on that road: otherwise nobody could read the numbers, or
/// see the towers behind. In the lesson, all numbers look alike.
/// </summary>
public sealed class HealthChangedTmpUiSystem(BattleSetup setup, BattleLooks? looks = null) : EcsSystem
{
    private const float Above = 0.18f, BelowBoss = -0.3f, Middle = 1, Beside = 0.36f, BesideBoss = 0.85f, RightRoad = 2.5f, Pause = 0.45f, PauseForEach = 0.1f;

    /// <summary>The highest point from which a number can rise without being hidden by the bar at the top, in board units.</summary>
    private const float Highest = 4.25f;

    private struct Sum
    {
        public float Value, Critical, Wait;
        public bool IsBoss;
        public PositionComponent Place;

        public readonly bool IsUpper => Place.Position.Y > Middle;
    }

    private readonly Dictionary<Entity, Sum> _sums = [];
    private readonly Dictionary<int, string> _texts = [];
    private Filter _changes = null!;

    public override void Awake() =>
        _changes = World.Filter.On<HealthChangeEvent>().With<TargetEntity>().With<PositionComponent>().Build();

    public override void Update(float deltaTime)
    {
        if (looks is null) return;
        foreach (var change in _changes) Add(change);
        var (upper, lower) = (0, 0);
        foreach (var sum in _sums.Values) _ = sum.IsUpper ? upper++ : lower++;
        foreach (var target in _sums.Keys)
        {
            ref var sum = ref CollectionsMarshal.GetValueRefOrNullRef(_sums, target);
            sum.Wait -= deltaTime;
            if (sum.Wait > 0) continue;
            // An enemy whose last bit of health is hit would show a 0.
            if (Math.Abs(sum.Value) < 1) _sums.Remove(target);
            else
            {
                Show(looks, sum);
                sum = sum with { Value = 0, Critical = 0, Wait = Pause + PauseForEach * ((sum.IsUpper ? upper : lower) - 1) };
            }
        }
    }

    private void Add(Entity change)
    {
        var target = change.Get<TargetEntity>().Target!;
        ref var sum = ref CollectionsMarshal.GetValueRefOrAddDefault(_sums, target, out _);
        var health = change.Get<HealthChangeEvent>();
        var value = GetValue(change, health);
        sum.Value += value;
        if (health.IsCritical) sum.Critical += value;
        sum.Place = change.Get<PositionComponent>();
        if (target.IsValid()) sum.IsBoss = target.Has<Boss>();
        // The unit is gone: show what is left at once.
        else sum.Wait = 0;
    }

    /// <summary>
    /// The number to show for a change of health. It is negative for healing. The factor that makes a bot stronger or weaker than its deck
    /// is taken out of it.
    /// </summary>
    private static float GetValue(Entity change, in HealthChangeEvent health) =>
        health.AppliedDamage == 0 ? 0
        : health.IsHeal ? -Math.Abs(health.AppliedDamage)
        : health.IsLastDamage || !change.Has<DamageModificator>() ? health.AppliedDamage
        : health.RawDamage / change.Get<DamageModificator>().PhysicalCheatMultiply;

    private void Show(BattleLooks looks, in Sum sum)
    {
        var kind = setup.IsLesson ? NumberKind.Hit : sum.Value < 0 ? NumberKind.Heal : sum.Critical > sum.Value / 2 ? NumberKind.Crit : NumberKind.Hit;
        // Beside the unit, so that it and its health stay in sight. Those of a boss are lower, as the number of its health is just as large.
        var (x, y, (beside, above)) = (sum.Place.Position.X, sum.Place.Position.Y, sum.IsBoss ? (BesideBoss, BelowBoss) : (Beside, Above));
        looks.Numbers.Add(kind, GetText(looks, (int)sum.Value), x < RightRoad ? x + beside : x - beside, Math.Min(y + above, Highest));
    }

    private string GetText(BattleLooks looks, int value) => _texts.TryGetValue(value, out var text) ? text
        : _texts[value] = value < 0 ? "+" + looks.Write(-(long)value) : looks.Write(value);
}
