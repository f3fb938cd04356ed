using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

/// <summary>A tree that other trees insert or run. On a request for a new tower, it runs on that tower.</summary>
public sealed class PartEffectConfig(params NodeConfig[] steps) : EffectConfig<PartEffect>(steps);
