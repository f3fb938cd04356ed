using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

/// <summary>Runs first after the remaining delay, then so many times more, the start delay apart.</summary>
public sealed class DelayEffectConfig(params NodeConfig[] steps) : EffectConfig<DelayEffect>(steps)
{
    public float StartDelay { get; init; }
    public float RemainingDelay { get; init; }
    public int RepeatCount { get; init; }
    public IDelayEffectData? DelayEffectData { get; init; }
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
