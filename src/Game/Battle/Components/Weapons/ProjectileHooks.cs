using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A hook of a hit that does the damage. It runs once, right after the hit was created.</summary>
[Ops(Set | SetByConfig)]
public struct ApplyDamageEffect : IEffect { public Node Node { get; set; } }

/// <summary>
/// A hook that runs when a shot has arrived, at a place or at a target. The tree has to end the shot, or it runs again in the next frame.
/// </summary>
[Ops(Set | SetByConfig | Copy)]
public struct ReachedPositionEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when a shot has arrived, every frame until the tree removes <see cref="MoveReachedFlag"/>.</summary>
[Ops(SetByConfig)]
public struct ChainCreateProjectileRequestEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs every frame while the target of a shot is gone or inside a portal.</summary>
[Ops(SetByConfig)]
public struct ProjectileLostTargetEntityEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that steers a flight. It runs every frame before the entity moves.</summary>
[Ops(SetByConfig)]
public struct MoveDirectionEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs every frame of a flight in an arc.</summary>
[Ops(SetByConfig | Remove)]
public struct MoveParabolicEffect : IEffect
{
    /// <summary>The shape of the arc: the height by the share of the way.</summary>
    public Curve Curve;
    public Node Node { get; set; }
}

/// <summary>A hook that runs every frame of a flight in which the entity turns.</summary>
[Ops(SetByConfig | Remove)]
public struct MoveRotationEffect : IEffect
{
    public NcMoveRotation Settings;
    public Node Node { get; set; }
}

/// <summary>
/// A hook of an area on the road, such as a trap. It runs every frame, and its steps keep the units within the radius in <c>Overlap</c>.
/// </summary>
[Ops(SetByConfig | Remove | Has | Filters)]
public struct ColliderEffect : IEffect
{
    public IFloatValueProvider Radius;
    public EntitySet? Overlap;
    public Node Node { get; set; }
}

/// <summary>A hook that runs when an area with a <see cref="ColliderEffect"/> ends.</summary>
[Ops(SetByConfig | Remove)]
public struct DisposeColliderEntityEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook of an ability with a laser. It runs every frame and switches the laser on and off.</summary>
public struct LaserEffect : IEffect { public Node Node { get; set; } }
