using Corvane.Battle.Constructor;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The trees that wait to run on the entity, each after a delay of its own.</summary>
[Ops(Set | Has | Filters)]
public struct DelayEffects : IComponent { public FastList<DelayEffect>? Effects; }

/// <summary>A tree that waits to run once or repeatedly. It stands in the <see cref="DelayEffects"/> of its entity.</summary>
[Ops(SetByConfig | Filters)]
public struct DelayEffect : IEffect
{
    /// <summary>The seconds between two runs.</summary>
    public float StartDelay;

    /// <summary>The seconds until the next run.</summary>
    public float RemainingDelay;
    public bool IsRepeatInfinite;

    /// <summary>How many runs follow the next one.</summary>
    public int RepeatCount;
    /// <summary>The kind of the delay. Null if no other tree has to find it.</summary>
    public IDelayEffectData? Data;
    public Node Node { get; set; }

    /// <summary>Whether the tree is running right now.</summary>
    public bool IsRunning;

    /// <summary>A factor on the first delay, calculated when the effect is added to an entity. If null, the delay stays as it is.</summary>
    public IFloatValueProvider? PostRemainingDelayMultiplier;
}

#pragma warning disable CA1040 // Its class tells what kind of effect it is; some carry a value as well.
/// <summary>The kind of a delayed tree. Other trees find, count and cancel delays by this class.</summary>
public interface IDelayEffectData;

/// <summary>Marks kinds of delays whose time stands still while their tower is frozen.</summary>
public interface IStopsInIce;
#pragma warning restore CA1040
