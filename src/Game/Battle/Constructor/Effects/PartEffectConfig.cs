using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

/// <summary>A tree by itself, for other trees to insert or perform.</summary>
public sealed class PartEffectConfig(params NodeConfig[] steps) : EffectConfig<PartEffect>(steps);
