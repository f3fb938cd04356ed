using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Works out the times of a delayed tree for the entity that gets it. Where a provider is null, the value of the configuration stays.
/// </summary>
public class DelayEffectInitializer : ISource
{
    /// <summary>Seconds between two runs.</summary>
    public IFloatValueProvider? StartDelayProvider { get; init; }
    /// <summary>Seconds until the first run.</summary>
    public IFloatValueProvider? RemainingDelayProvider { get; init; }
    public bool IsRepeatInfinite { get; init; }
    /// <summary>How often the tree runs after the first time.</summary>
    public IIntValueProvider? CountRepeatProvider { get; init; }

    public virtual void InitializeDelayEffect(Entity entity, ref DelayEffect effect)
    {
        if (StartDelayProvider is not null) effect.StartDelay = StartDelayProvider.GetValue(entity);
        if (RemainingDelayProvider is not null) effect.RemainingDelay = RemainingDelayProvider.GetValue(entity);
        effect.IsRepeatInfinite = IsRepeatInfinite;
        if (!IsRepeatInfinite && CountRepeatProvider is not null) effect.RepeatCount = CountRepeatProvider.GetValue(entity);
    }
}

/// <summary>Works out the times of an infection, and how many tiers the infected tower will lose by it.</summary>
public sealed class InfectedDownGradeInitializer : DelayEffectInitializer
{
    public required IIntValueProvider TierCountDownGrade { get; init; }

    public override void InitializeDelayEffect(Entity entity, ref DelayEffect effect)
    {
        base.InitializeDelayEffect(entity, ref effect);
        effect.Data = new InfectedDownGradeData { Count = TierCountDownGrade.GetValue(entity) };
    }
}
