using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Keeps the entity at another one.</summary>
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

/// <summary>Begins where the target, or the source, is seen.</summary>
public sealed class CopyPositionComponentByComponentANodeConfig : ActionNodeConfig
{
    public bool SourceEntity { get; init; }

    /// <summary>Its body; otherwise the muzzle of its weapon.</summary>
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

/// <summary>How the entity will stand when it is shown.</summary>
public sealed class SetRotationComponentANodeConfig : ActionNodeConfig
{
    /// <summary>Angles in degrees.</summary>
    public required IVector3Provider Vector3Provider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new RotationComponent { Rotation = Vector3Provider.GetValue(entity).ToRotation() });
}

/// <summary>Moves a scene object itself. The branch ends when there is none.</summary>
public sealed class SetTransformPositionANodeConfig : ActionNodeConfig
{
    /// <summary>Whose it is, if not the performed entity's.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required IVector3Provider Vector3Provider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        if (!EntityProvider.TryGetComponent<TransformComponent>(entity, out var shown)) return null;
        shown.Transform.Position = Vector3Provider.GetValue(entity);
        return entity;
    }
}

/// <summary>Three free values for other trees. What is left out is 0.</summary>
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
