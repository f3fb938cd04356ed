using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

// Marks for delayed trees. Others find, count and cancel delayed trees by the classes of these marks.

/// <summary>Marks delayed trees that nobody has to find.</summary>
public sealed class DefaultDelayEffectData : IDelayEffectData;

public sealed class StunDelayEffectData : IDelayEffectData;

public sealed class MutactusDelayEffectData : IDelayEffectData
{
    /// <summary>The kind of tower that cast the curse, or -1 if it is unknown.</summary>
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

/// <summary>Marks the delayed tree that ends a tower's phase. Its time stands still while the tower is frozen.</summary>
public sealed class TowerPhaseDelay : IDelayEffectData, IStopsInIce;

public sealed class TmpAiDelayData : IDelayEffectData;
