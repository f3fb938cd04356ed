using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Skills of heroes and towers, and what their buttons show.

/// <summary>At 0 the hero is ready.</summary>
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

/// <summary>Says when the skill of a kind of tower can be used.</summary>
public sealed class SetTowerSkillConditionANodeConfig : ActionNodeConfig
{
    public required IPredictorEntity CanUse { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TowerSkillCondition { CanUse = CanUse });
}

/// <summary>How long the skill stays active.</summary>
public sealed class SetActiveSkillTimeANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new NcActiveSkillTimer { Time = FloatValueProvider.GetValue(entity) });
}

/// <summary>How long the skill can't be used again.</summary>
public sealed class SetSkillCountDownANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var time = FloatValueProvider.GetValue(entity);
        entity.Set(new SkillCountDown { FullTime = time, RemainingTime = time });
    }
}

/// <summary>Lets the Thief wait before he steals again.</summary>
public sealed class ResetStealTimerANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        ref var thief = ref entity.Get<NcThief>();
        thief.RemainBlockTime = thief.BlockTimeout;
    }
}

/// <summary>Shows a number on the tower's button. It ends its branch.</summary>
public sealed class UpdateTowerButtonCounterANodeConfig : ActionNodeConfig
{
    public IEntityProvider? TowerTypeEntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var type = TowerTypeEntityProvider.GetEntityOr(entity);
        if (type.IsValid() && type.Has<TowerTypeCounter>()) type.Get<TowerTypeCounter>().Counter = IntValueProvider.GetValue(entity);
        return null;
    }
}
