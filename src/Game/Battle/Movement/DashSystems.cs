using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Movement;

/// <summary>Counts the time of a unit's dash, and between dashes that of its cooldown.</summary>
public sealed class MoveSpeedCurveAbilityTimerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<MoveSpeedCurveAbility>().Without<Pause>().Without<StunEffect>().Without<NcStunFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var dash = ref entity.Get<MoveSpeedCurveAbility>();
        if (entity.Has<MoveSpeedMultiplier>()) dash.CurrentTimeCurve += deltaTime;
        else dash.CurrentCooldown += deltaTime;
    }
}

/// <summary>Starts a unit's dash when its cooldown is over, and sets the speed during the dash.</summary>
public sealed class ApplierMoveSpeedAbilityCurveSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<MoveSpeedCurveAbility>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var dash = ref entity.Get<MoveSpeedCurveAbility>();
        if (dash.CurrentCooldown >= dash.Cooldown && (dash.IsLoop || !dash.IsCalled))
        {
            (dash.CurrentCooldown, dash.IsCalled) = (0, true);
            entity.Set(new MoveSpeedMultiplier { MultiplySpeed = 1 });
            entity.Set(new SetAnimationTrigger { Trigger = "Cast" });
        }
        if (!entity.Has<MoveSpeedMultiplier>()) return;
        if (dash.CurrentTimeCurve > dash.CurveSpeedByTime.Last.Time)
        {
            dash.CurrentTimeCurve = 0;
            entity.Remove<MoveSpeedMultiplier>();
        }
        else entity.Get<MoveSpeedMultiplier>().MultiplySpeed = dash.CurveSpeedByTime.At(dash.CurrentTimeCurve);
    }
}

/// <summary>Remembers the speed of units that slow down for a cast and hurry afterwards.</summary>
public sealed class InitializerSmoothMoveCastingSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProcessAbility>().With<SmoothMove>().With<MoveSpeed>().Without<SmoothMoveProcess>();

    protected override void Update(Entity entity, float deltaTime) => entity.Set(new SmoothMoveProcess { StartSpeedMove = entity.Get<MoveSpeed>().Speed });
}

/// <summary>Follows the cast of units that change their speed for it, and gives them their usual speed back at the end.</summary>
public sealed class SmoothMoveCastingSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<SmoothMoveProcess>().With<SmoothMove>().With<MoveSpeed>().Without<Pause>().Without<StunEffect>().Without<NcStunFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var process = ref entity.Get<SmoothMoveProcess>();
        if (entity.Has<ProcessAbility>())
        {
            var cast = entity.Get<ProcessAbility>();
            process.DidPerformAbility = cast.CalledTrigger;
            (process.CurrentTimeBeforeAbility, process.CurrentTimeAfterAbility) = (cast.TimeSinceBeforeTrigger, cast.TimeSinceAfterTrigger);
            return;
        }
        process.CurrentTimeAfterAbility += deltaTime;
        if (process.CurrentTimeAfterAbility < entity.Get<SmoothMove>().SpeedMultiplierAfter.Last.Time) return;
        entity.Get<MoveSpeed>().Speed = process.StartSpeedMove;
        entity.Remove<SmoothMoveProcess>();
    }
}

/// <summary>Sets the speed of units during and after a cast, by the curves of their <see cref="SmoothMove"/>.</summary>
public sealed class ApplierSmoothMoveSpeedSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SmoothMoveProcess>().With<SmoothMove>().With<MoveSpeed>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var (process, move) = (entity.Get<SmoothMoveProcess>(), entity.Get<SmoothMove>());
        entity.Get<MoveSpeed>().Speed = process.StartSpeedMove * (process.DidPerformAbility
            ? move.SpeedMultiplierAfter.At(process.CurrentTimeAfterAbility)
            : move.SpeedMultiplierBefore.At(process.CurrentTimeBeforeAbility));
    }
}
