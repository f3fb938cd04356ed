using Corvane.Battle.Constructor;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Trees that will be performed on the entity later, once or again and again.</summary>
[Ops(Set | Has | Filters)]
public struct DelayEffects : IComponent { public FastList<DelayEffect>? Effects; }

[Ops(SetByConfig | Filters)]
public struct DelayEffect : IEffect
{
    /// <summary>The time between two performances.</summary>
    public float StartDelay;

    /// <summary>The time to the next one.</summary>
    public float RemainingDelay;
    public bool IsRepeatInfinite;

    /// <summary>How many follow the next one.</summary>
    public int RepeatCount;
    public IDelayEffectData? Data;
    public Node Node { get; set; }

    /// <summary>Its tree is being performed.</summary>
    public bool IsRunning;

    /// <summary>Stretches the first delay when the effect is put on an entity.</summary>
    public IFloatValueProvider? PostRemainingDelayMultiplier;
}

#pragma warning disable CA1040 // Its class tells what kind of effect it is; some carry a value as well.
public interface IDelayEffectData;

/// <summary>Its time stands still while the tower is frozen.</summary>
public interface IStopsInIce;
#pragma warning restore CA1040
