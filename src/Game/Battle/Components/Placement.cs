using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Where the entity is; the scene object follows it.</summary>
[Ops(Set | Remove | Copy | Has | Filters)]
public struct PositionComponent : IComponent { public Vector3 Position; }

[Ops(Set | Copy)]
public struct RotationComponent : IComponent { public Quaternion Rotation; }

[Ops(Set)]
public struct LocalScaleComponent : IComponent { public Vector3 Scale; }

[Ops(Set | Remove | Copy | Has | Filters)]
public struct TransformComponent : IComponent
{
    public Transform Transform;
    public readonly Vector3 Position => Transform.Position;
}

/// <summary>Stands at another entity, so far from it.</summary>
public struct AttachPosition : IComponent
{
    public Entity? LeadingEntity;
    public Vector3 Offset;
}

[Ops(Set | Remove)]
public struct UpdateChildPositionWithParent : IComponent;

/// <summary>How far from its parent a following child stands.</summary>
public struct OffsetPosition : IComponent { public Vector3 Offset; }

public struct Vector3Data : IComponent { public Vector3 Value; }

public struct FloatData : IComponent { public float Data; }

public struct WeaponShootTransform : IComponent { public Transform ShootTransform; }
