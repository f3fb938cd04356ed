using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

// What kind of effect waits. Other rules find, count and clear effects by these classes.

public sealed class DefaultDelayEffectData : IDelayEffectData;

public sealed class StunDelayEffectData : IDelayEffectData;

public sealed class MutactusDelayEffectData : IDelayEffectData
{
    /// <summary>The type of the tower that cast the curse.</summary>
    public int TowerTypeId { get; set; }
}

public sealed class InfectedDownGradeData : IDelayEffectData
{
    /// <summary>How many tiers the tower will lose.</summary>
    public required int Count { get; init; }
}

public sealed class PsyhoTalentOverloadData : IDelayEffectData;

public sealed class GreenSnakePoison : IDelayEffectData, IPoisonUnitAnimation;

public sealed class BlizzardDelayEffectData : IDelayEffectData;

public sealed class BoyTalentDelayEffectData : IDelayEffectData;

public sealed class MutantTalentDelayEffectData : IDelayEffectData;

public sealed class NinjaDisposePsychosisData : IDelayEffectData;

public sealed class SafeTag : IDelayEffectData;

/// <summary>The end of a tower's phase.</summary>
public sealed class TowerPhaseDelay : IDelayEffectData, IStopsInIce;

public sealed class TmpAiDelayData : IDelayEffectData;
