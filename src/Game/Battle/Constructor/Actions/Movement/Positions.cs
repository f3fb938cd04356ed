using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Lets the entity follow another one.</summary>
public sealed class SetAttachPositionANodeConfig : ActionNodeConfig
{
    public required IEntityProvider LeadingEntityProvider { get; init; }
    public IVector3Provider? OffsetProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new AttachPosition
    {
        LeadingEntity = LeadingEntityProvider.GetEntity(entity),
        Offset = OffsetProvider?.GetValue(entity) ?? default,
    });
}

public sealed class AddPositionANodeConfig : ActionNodeConfig
{
    public required IVector3Provider Vector3Provider { get; init; }

    protected override void Act(Entity entity) => entity.Get<PositionComponent>().Position += Vector3Provider.GetValue(entity);
}

/// <summary>Puts the entity at the position of its target or source.</summary>
public sealed class CopyPositionComponentByComponentANodeConfig : ActionNodeConfig
{
    /// <summary>Whether it is the position of the source. If false, it is that of the target.</summary>
    public bool SourceEntity { get; init; }

    /// <summary>Whether it is the position of the other entity's scene object. If false, it is that of its weapon's muzzle.</summary>
    public bool ByTransform { get; init; }

    protected override void Act(Entity entity)
    {
        var other = SourceEntity ? entity.Get<SourceEntity>().Source : entity.Get<TargetEntity>().Target!;
        var place = ByTransform ? other.Get<TransformComponent>().Transform : other.Get<WeaponShootTransform>().ShootTransform;
        entity.Set(new PositionComponent { Position = place.Position });
    }
}

public sealed class SetPositionComponentANodeConfig : ActionNodeConfig
{
    public required IVector3Provider Vector3Provider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new PositionComponent { Position = Vector3Provider.GetValue(entity) });
}

/// <summary>Sets the rotation with which the entity's scene object will appear.</summary>
public sealed class SetRotationComponentANodeConfig : ActionNodeConfig
{
    /// <summary>Angles in degrees.</summary>
    public required IVector3Provider Vector3Provider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new RotationComponent { Rotation = Vector3Provider.GetValue(entity).ToRotation() });
}

/// <summary>Moves the scene object of an entity. If the entity has none, the children are skipped.</summary>
public sealed class SetTransformPositionANodeConfig : ActionNodeConfig
{
    /// <summary>The entity with the scene object. If null, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required IVector3Provider Vector3Provider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!EntityProvider.TryGetComponent<TransformComponent>(entity, out var shown)) return null;
        shown.Transform.Position = Vector3Provider.GetValue(entity);
        return entity;
    }
}

/// <summary>Stores three numbers on the entity, for other trees and systems to read. Where a provider is null, the number is 0.</summary>
public sealed class SetVector3DataANodeConfig : ActionNodeConfig
{
    public IFloatValueProvider? XDataProvider { get; init; }
    public IFloatValueProvider? YDataProvider { get; init; }
    public IFloatValueProvider? ZDataProvider { get; init; }

    protected override void Act(Entity entity)
    {
        float Read(IFloatValueProvider? value) => value?.GetValue(entity) ?? 0;
        entity.Set(new Vector3Data { Value = new Vector3(Read(XDataProvider), Read(YDataProvider), Read(ZDataProvider)) });
    }
}
