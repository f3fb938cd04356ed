using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Steps for the skills of heroes and towers, and for what their buttons show.

/// <summary>Sets how many seconds remain until the hero's skill is ready.</summary>
public sealed class ResetHeroSkillCooldownANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var time = FloatValueProvider.GetValue(entity);
        if (entity.Has<ConstructorFlag>()) entity.Get<HeroSkillCooldown>().RemainingTime = time;
        else entity.Get<HeroSkill>().LeftTime = time;
    }
}

/// <summary>Sets the condition under which the skill of a kind of tower can be used.</summary>
public sealed class SetTowerSkillConditionANodeConfig : ActionNodeConfig
{
    public required IPredictorEntity CanUse { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TowerSkillCondition { CanUse = CanUse });
}

/// <summary>Sets how many seconds the skill stays active.</summary>
public sealed class SetActiveSkillTimeANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new NcActiveSkillTimer { Time = FloatValueProvider.GetValue(entity) });
}

/// <summary>Sets how many seconds the skill takes to recharge.</summary>
public sealed class SetSkillCountDownANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var time = FloatValueProvider.GetValue(entity);
        entity.Set(new SkillCountDown { FullTime = time, RemainingTime = time });
    }
}

/// <summary>Lets the Thief wait before he can steal again.</summary>
public sealed class ResetStealTimerANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        ref var thief = ref entity.Get<NcThief>();
        thief.RemainBlockTime = thief.BlockTimeout;
    }
}

/// <summary>Shows a number on the button of a kind of tower. The step's children never run.</summary>
public sealed class UpdateTowerButtonCounterANodeConfig : ActionNodeConfig
{
    /// <summary>The entity that stands for the kind of tower. If null, it is the current one.</summary>
    public IEntityProvider? TowerTypeEntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var type = TowerTypeEntityProvider.GetEntityOr(entity);
        if (type.IsValid() && type.Has<TowerTypeCounter>()) type.Get<TowerTypeCounter>().Counter = IntValueProvider.GetValue(entity);
        return null;
    }
}
