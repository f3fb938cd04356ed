using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Remembers whom the entity looks at.</summary>
public sealed class SetNcLookAtTargetEntityANodeConfig : ActionNodeConfig
{
    public required ISelector Selector { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (Selector.GetEntity(entity) is not { } target || !target.IsValid()) return null;
        entity.Set(new NcLookAtTargetEntity { Target = target });
        return entity;
    }
}

/// <summary>After a while without a target the tower turns to the side that it rests on.</summary>
public sealed class TowerLookAtDefaultANodeConfig : ActionNodeConfig
{
    private const float Left = 0.25f;
    private const float Right = 0.75f;

    protected override void Act(Entity entity)
    {
        ref var timer = ref entity.Get<TimerWithoutTarget>();
        timer.CurrentTime += entity.Get<DeltaTime>().DeltaTimeValue;
        var animator = entity.Get<TowerAnimatorLink>().Animator;
        var facing = animator.CurrentNormalizeAngle;
        // One that never had a target looks at the player.
        if (facing == 0 || timer.CurrentTime < timer.TimeDelayRotate) return;

        var step = entity.Get<LookAtAnimatorSpeedRotate>().SpeedRotate / 360;
        var rest = facing is >= 0 and < 0.5f ? Left : Right;
        animator.LookAt(facing + Math.Clamp(rest - facing, -step, step));
    }
}

public sealed class ResetTimerWithoutTargetANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<TimerWithoutTarget>().CurrentTime = 0;
}

/// <summary>Turns the tower to the selected entity and notes whether it is aimed at.</summary>
public sealed class TowerLookAtToDirectionANodeConfig : ActionNodeConfig
{
    private const float InSight = 0.01f;

    public required ISelector Selector { get; init; }

    protected override void Act(Entity entity)
    {
        var target = Selector.GetEntity(entity)!.Get<PositionComponent>().Position;
        ref var look = ref entity.Get<LookAtAnimatorSpeedRotate>();
        var turn = entity.Get<DeltaTime>().DeltaTimeValue * look.SpeedRotate * 100;
        var facing = entity.Get<TowerAnimatorLink>().Animator.LookAt(entity.Get<TransformComponent>().Position, target, turn);
        look.IsTargetInSight = Math.Abs(facing.SourceDirection - facing.TargetDirection) < InSight;
    }
}
