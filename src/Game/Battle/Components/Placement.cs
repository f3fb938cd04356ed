using System.Numerics;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Where the entity is. Its scene object follows.</summary>
[Ops(Set | Remove | Copy | Has | Filters)]
public struct PositionComponent : IComponent { public Vector3 Position; }

[Ops(Set | Copy)]
public struct RotationComponent : IComponent { public Quaternion Rotation; }

[Ops(Set)]
public struct LocalScaleComponent : IComponent { public Vector3 Scale; }

/// <summary>The transform of the scene object that shows the entity.</summary>
[Ops(Set | Remove | Copy | Has | Filters)]
public struct TransformComponent : IComponent
{
    public Transform Transform;
    public readonly Vector3 Position => Transform.Position;
}

/// <summary>Keeps the entity at an offset from another entity, as long as that one exists.</summary>
public struct AttachPosition : IComponent
{
    public Entity? LeadingEntity;
    public Vector3 Offset;
}

/// <summary>Lets the scene object of an <see cref="EntityChild"/> follow the one of its parent.</summary>
[Ops(Set | Remove)]
public struct UpdateChildPositionWithParent : IComponent;

/// <summary>The distance from its parent at which a following child is shown.</summary>
public struct OffsetPosition : IComponent { public Vector3 Offset; }

/// <summary>Three numbers that a tree stores on the entity. On the Boy's flag they are its smallest and its largest damage bonus.</summary>
public struct Vector3Data : IComponent { public Vector3 Value; }

/// <summary>A number that a tree stores on the entity, such as the present damage bonus of the Boy's flag or the mana in the Thieves' safe.</summary>
public struct FloatData : IComponent { public float Data; }

/// <summary>The muzzle: where the shots of an ability or a unit begin.</summary>
public struct WeaponShootTransform : IComponent { public Transform ShootTransform; }
