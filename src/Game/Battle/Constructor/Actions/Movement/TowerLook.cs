using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Sets the entity at which the current one looks. If the selector finds no living entity, the children are skipped.</summary>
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

/// <summary>Turns a tower slowly to the left or right, whichever is nearer, if it has had no target for a while.</summary>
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
        // A tower that never had a target keeps facing the player.
        if (facing == 0 || timer.CurrentTime < timer.TimeDelayRotate) return;

        var step = entity.Get<LookAtAnimatorSpeedRotate>().SpeedRotate / 360;
        var rest = facing is >= 0 and < 0.5f ? Left : Right;
        animator.LookAt(facing + Math.Clamp(rest - facing, -step, step));
    }
}

/// <summary>Restarts the time after which a tower without a target turns to rest.</summary>
public sealed class ResetTimerWithoutTargetANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<TimerWithoutTarget>().CurrentTime = 0;
}

/// <summary>Turns a tower towards the selected entity, a little each frame, and stores whether the tower faces it now.</summary>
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
