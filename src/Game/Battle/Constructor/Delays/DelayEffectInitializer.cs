using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Works out the times of a delayed tree for the entity that gets it. What is left out keeps its value.</summary>
public class DelayEffectInitializer : ISource
{
    public IFloatValueProvider? StartDelayProvider { get; init; }
    public IFloatValueProvider? RemainingDelayProvider { get; init; }
    public bool IsRepeatInfinite { get; init; }
    public IIntValueProvider? CountRepeatProvider { get; init; }

    public virtual void InitializeDelayEffect(Entity entity, ref DelayEffect effect)
    {
        if (StartDelayProvider is not null) effect.StartDelay = StartDelayProvider.GetValue(entity);
        if (RemainingDelayProvider is not null) effect.RemainingDelay = RemainingDelayProvider.GetValue(entity);
        effect.IsRepeatInfinite = IsRepeatInfinite;
        if (!IsRepeatInfinite && CountRepeatProvider is not null) effect.RepeatCount = CountRepeatProvider.GetValue(entity);
    }
}

/// <summary>Also decides how many tiers the infected tower will lose.</summary>
public sealed class InfectedDownGradeInitializer : DelayEffectInitializer
{
    public required IIntValueProvider TierCountDownGrade { get; init; }

    public override void InitializeDelayEffect(Entity entity, ref DelayEffect effect)
    {
        base.InitializeDelayEffect(entity, ref effect);
        effect.Data = new InfectedDownGradeData { Count = TierCountDownGrade.GetValue(entity) };
    }
}
