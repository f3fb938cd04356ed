using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of values about the middle of one side's board.</summary>
public abstract class BattlefieldCenter : IVector3Provider
{
    private Filter _teams = null!;

    /// <summary>The side: 0 is the player's.</summary>
    public required IIntValueProvider TeamId { get; init; }

    public void OnBuild(IBuildContext context) => _teams = context.Filter.With<InTeam>().With<TeamPivots>().Build();

    public Vector3 GetValue(Entity entity)
    {
        var id = TeamId.GetValue(entity);
        foreach (var team in _teams)
            if (team.GetTeam().Get<Team>().Id == id) return Read(team.Get<TeamPivots>().FieldCenter);
        return default;
    }

    protected abstract Vector3 Read(Transform center);
}

public sealed class BattlefieldCenterPosition : BattlefieldCenter
{
    protected override Vector3 Read(Transform center) => center.Position;
}

public sealed class BattlefieldCenterRotation : BattlefieldCenter
{
    /// <summary>Whether the rotation is relative to the parent object. If false, it is that in the world.</summary>
    public bool LocalRotation { get; init; }

    protected override Vector3 Read(Transform center) => (LocalRotation ? center.LocalRotation : center.Rotation).ToEulerAngles();
}

/// <summary>
/// The point of the side's road that is a certain way ahead of the first enemy. Without enemies, it is measured from the middle of the road.
/// </summary>
public sealed class AheadOfFirstUnit : IVector3Provider
{
    /// <summary>The way in world units. If negative, the point is behind the enemy.</summary>
    public required IFloatValueProvider Distance { get; init; }

    public Vector3 GetValue(Entity entity)
    {
        var team = entity.GetTeam();
        ref var path = ref team.Get<UnitPath>();
        var first = team.Get<MaxUnitPassedDistance>().Percent is var share and > 0 ? share : 0.5f;
        return path.GetPointByDistance(Math.Clamp(first * path.MoveTargetDistance + Distance.GetValue(entity), 0, path.MoveTargetDistance), out _);
    }
}

/// <summary>A point on a side's road.</summary>
public sealed class ByPathDistancePosition : IVector3Provider
{
    /// <summary>Where the point lies: 0 is the start of the road, 1 its end.</summary>
    public required IFloatValueProvider NormalizeDistance { get; init; }

    /// <summary>Whether it is the road of the entity's own side. If false, it is that of the other side.</summary>
    public bool InSameTeam { get; init; } = true;

    /// <summary>Whether the distance is measured from the end of the road.</summary>
    public bool IsPathReversed { get; init; }

    public Vector3 GetValue(Entity entity)
    {
        var distance = NormalizeDistance.GetValue(entity);
        return entity.GetTeam(opposite: !InSameTeam).Get<UnitPath>().GetPosition(IsPathReversed ? 1 - distance : distance);
    }
}
