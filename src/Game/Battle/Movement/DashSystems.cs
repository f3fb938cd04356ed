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
