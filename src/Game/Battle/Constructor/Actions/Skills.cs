using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Operations;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions;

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

public sealed class SetActiveSkillButtonVfxANodeConfig : ActionNodeConfig
{
    public required bool IsActive { get; init; }

    protected override void Act(Entity entity) => entity.Get<TowerButtonLink>().Entity.Get<TowerButton>().TowerButtonUi?.SetActiveSkillVfx(IsActive);
}

/// <summary>Shows a number on the button. Without a button the branch ends.</summary>
public sealed class UpdateButtonSkillByIntProviderANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!EntityProvider.TryGetComponent<TowerButton>(entity, out var button) || button.TowerButtonUi is not { IsAlive: true } shown) return null;
        shown.UpdateStatusCounter(IntValueProvider.GetValue(entity));
        return entity;
    }
}

/// <summary>Shows the sum of the tiers of some towers on some buttons.</summary>
public sealed class UpdateButtonSkillByTowerTierANodeConfig : ActionNodeConfig
{
    private Filter _towers = null!, _buttons = null!;

    public required FilterNodeSettings TowerFilter { get; init; }
    public required IPredictorEntity TowerPredictor { get; init; }
    public required FilterNodeSettings ButtonFilter { get; init; }
    public required IPredictorEntity ButtonPredictor { get; init; }

    protected override void OnBuild(IBuildContext context) =>
        (_towers, _buttons) = (TowerFilter.GetFilter(context.World), ButtonFilter.GetFilter(context.World));

    protected override void Act(Entity entity)
    {
        var sum = 0;
        foreach (var ability in _towers)
            if (TowerPredictor.Apply(entity, ability)) sum += ability.Get<TowerEntityLink>().TowerEntity.Get<TowerTier>().Tier;
        foreach (var button in _buttons)
            if (ButtonPredictor.Apply(entity, button) && button.Get<TowerButton>().TowerButtonUi is { IsAlive: true } shown) shown.UpdateStatusCounter(sum);
    }
}
