using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Places, directions, and rotations as angles in degrees.

public sealed class DefaultVector3Provider : IVector3Provider
{
    public required Vector3 Value { get; init; }

    public Vector3 GetValue(Entity entity) => Value;
}

public sealed class Vector3DataProvider() : VectorReader<Vector3Data>(data => data.Value);

public sealed class ByWeaponShootPosition() : VectorReader<WeaponShootTransform>(weapon => weapon.ShootTransform.Position);

public sealed class ByWeaponShootRotation() : VectorReader<WeaponShootTransform>(weapon => weapon.ShootTransform.Rotation.ToEulerAngles());

/// <summary>Where the hero's throws begin: at his button.</summary>
public sealed class RacketeerSkillButtonShootPointProvider() : VectorReader<InTeam>(team => team.TeamEntity.Get<TeamPivots>().HeroShots[0].Position);

/// <summary>Asks another entity than the performed one.</summary>
public sealed class CompositeVector3Provider : IVector3Provider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required IVector3Provider Vector3Provider { get; init; }

    public Vector3 GetValue(Entity entity) => Vector3Provider.GetValue(EntityProvider.GetEntity(entity)!);
}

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

/// <summary>The bees fly in a circle round their keeper, the first of them above, the others clockwise.</summary>
public sealed class BeeIndexPositionProvider : IVector3Provider
{
    public required IIntValueProvider BeeCount { get; init; }
    public required IEntityProvider BeeAbilityEntityProvider { get; init; }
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
