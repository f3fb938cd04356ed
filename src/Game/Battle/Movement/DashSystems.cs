using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Movement;

/// <summary>The clocks of a dash: the cooldown stands still while it runs.</summary>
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

/// <summary>Units that cast may slow down for it, and make up for it afterwards.</summary>
public sealed class InitializerSmoothMoveCastingSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProcessAbility>().With<SmoothMove>().With<MoveSpeed>().Without<SmoothMoveProcess>();

    protected override void Update(Entity entity, float deltaTime) => entity.Set(new SmoothMoveProcess { StartSpeedMove = entity.Get<MoveSpeed>().Speed });
}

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
