using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

/// <summary>A delayed tree: it runs after <see cref="RemainingDelay"/> seconds, and then <see cref="RepeatCount"/> more times.</summary>
public sealed class DelayEffectConfig(params NodeConfig[] steps) : EffectConfig<DelayEffect>(steps)
{
    /// <summary>Seconds between two runs.</summary>
    public float StartDelay { get; init; }
    /// <summary>Seconds until the first run.</summary>
    public float RemainingDelay { get; init; }
    /// <summary>How often the tree runs after the first time.</summary>
    public int RepeatCount { get; init; }
    /// <summary>Marks the delayed tree, so that others can find or cancel it.</summary>
    public IDelayEffectData? DelayEffectData { get; init; }
    /// <summary>A factor on <see cref="RemainingDelay"/>, worked out for the entity that gets the tree. Null if there is none.</summary>
    public IFloatValueProvider? PostRemainingDelayMultiplier { get; init; }

    protected override void Fill(ref DelayEffect effect)
    {
        effect.StartDelay = StartDelay;
        effect.RemainingDelay = RemainingDelay;
        effect.RepeatCount = RepeatCount;
        effect.Data = DelayEffectData;
        effect.PostRemainingDelayMultiplier = PostRemainingDelayMultiplier;
    }
}
