using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>On a hit, in the frame after it was made.</summary>
[Ops(Set | SetByConfig)]
public struct ApplyDamageEffect : IEffect { public Node Node { get; set; } }

/// <summary>On arrival, at a place or at a target.</summary>
[Ops(Set | SetByConfig | Copy)]
public struct ReachedPositionEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame after arrival, until the tree removes <see cref="MoveReachedFlag"/>.</summary>
[Ops(SetByConfig)]
public struct ChainCreateProjectileRequestEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame without a living target.</summary>
[Ops(SetByConfig)]
public struct ProjectileLostTargetEntityEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame of a straight flight, before its step.</summary>
[Ops(SetByConfig)]
public struct MoveDirectionEffect : IEffect { public Node Node { get; set; } }

/// <summary>Every frame of a flight in an arc.</summary>
[Ops(SetByConfig | Remove)]
public struct MoveParabolicEffect : IEffect
{
    public Curve Curve;
    public Node Node { get; set; }
}

/// <summary>Every frame of a turning flight.</summary>
[Ops(SetByConfig | Remove)]
public struct MoveRotationEffect : IEffect
{
    public NcMoveRotation Settings;
    public Node Node { get; set; }
}

/// <summary>Every frame. Its nodes keep in the overlap who is inside the radius.</summary>
[Ops(SetByConfig | Remove | Has | Filters)]
public struct ColliderEffect : IEffect
{
    public IFloatValueProvider Radius;
    public EntitySet? Overlap;
    public Node Node { get; set; }
}

/// <summary>When the collider is being cleared.</summary>
[Ops(SetByConfig | Remove)]
public struct DisposeColliderEntityEffect : IEffect { public Node Node { get; set; } }

/// <summary>On a tower with a laser, every frame: with a target or without, warming up or burning.</summary>
public struct LaserEffect : IEffect { public Node Node { get; set; } }
