using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Positions in world units, directions, and rotations as angles in degrees.

public sealed class DefaultVector3Provider : IVector3Provider
{
    public required Vector3 Value { get; init; }

    public Vector3 GetValue(Entity entity) => Value;
}

public sealed class Vector3DataProvider() : VectorReader<Vector3Data>(data => data.Value);

public sealed class ByWeaponShootPosition() : VectorReader<WeaponShootTransform>(weapon => weapon.ShootTransform.Position);

public sealed class ByWeaponShootRotation() : VectorReader<WeaponShootTransform>(weapon => weapon.ShootTransform.Rotation.ToEulerAngles());

/// <summary>The position at the hero's button from which his throws begin.</summary>
public sealed class RacketeerSkillButtonShootPointProvider() : VectorReader<InTeam>(team => team.TeamEntity.Get<TeamPivots>().HeroShots[0].Position);

/// <summary>Asks another entity for the vector, instead of the current one.</summary>
public sealed class CompositeVector3Provider : IVector3Provider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required IVector3Provider Vector3Provider { get; init; }

    public Vector3 GetValue(Entity entity) => Vector3Provider.GetValue(EntityProvider.GetEntity(entity)!);
}

/// <summary>The position of an entity, plus <see cref="Offset"/>.</summary>
public sealed class ByEntityPosition : IVector3Provider
{
    public required IEntityProvider EntityProvider { get; init; }
    public Vector3 Offset { get; init; }

    public Vector3 GetValue(Entity entity)
    {
        EntityProvider.GetEntity(entity)!.TryGetPosition(out var position);
        return position + Offset;
    }
}

public enum ETransformDirectionType
{
    Up = 0,
    Down = 1,
    Right = 2,
    Left = 3,
    Forward = 4,
    Backward = 5,
}

/// <summary>A direction as seen from the entity: it turns with the entity's scene object.</summary>
public sealed class TransformDirectionProvider : IVector3Provider
{
    public required ETransformDirectionType DirectionType { get; init; }

    public Vector3 GetValue(Entity entity) => Vector3.Transform(
        DirectionType switch
        {
            ETransformDirectionType.Up => Vector3.UnitY,
            ETransformDirectionType.Down => -Vector3.UnitY,
            ETransformDirectionType.Right => Vector3.UnitX,
            ETransformDirectionType.Left => -Vector3.UnitX,
            ETransformDirectionType.Forward => Vector3.UnitZ,
            ETransformDirectionType.Backward => -Vector3.UnitZ,
            _ => throw new InvalidOperationException($"There is no direction {DirectionType}."),
        },
        entity.Get<TransformComponent>().Transform.Rotation);
}

/// <summary>The position of the newest bee. Bees fly in a circle round their keeper, clockwise from the first one at the top.</summary>
public sealed class BeeIndexPositionProvider : IVector3Provider
{
    /// <summary>The number of bees for which the circle has room.</summary>
    public required IIntValueProvider BeeCount { get; init; }
    /// <summary>The keeper's ability, which counts the bees.</summary>
    public required IEntityProvider BeeAbilityEntityProvider { get; init; }
    /// <summary>The radius of the circle in world units.</summary>
    public required float BeeOffset { get; init; }

    public Vector3 GetValue(Entity entity)
    {
        entity.TryGetPosition(out var center);
        var count = BeeCount.GetValue(entity);
        if (count == 0 || !BeeAbilityEntityProvider.TryGetComponent<NcBeeKeeper>(entity, out var keeper)) return center;

        var (sine, cosine) = MathF.SinCos(float.Tau / count * (keeper.LastBeeCount - 1));
        return center + new Vector3(sine, cosine, 0) * BeeOffset;
    }
}
