using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Constructor;

/// <summary>Something about the middle of a team's half of the board.</summary>
public abstract class BattlefieldCenter : IVector3Provider
{
    private Filter _teams = null!;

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
    public bool LocalRotation { get; init; }

    protected override Vector3 Read(Transform center) => (LocalRotation ? center.LocalRotation : center.Rotation).ToEulerAngles();
}

/// <summary>A point of the entity's road so far ahead of the first enemy, or of its middle when there is none.</summary>
public sealed class AheadOfFirstUnit : IVector3Provider
{
    /// <summary>Behind, if it is less than nothing.</summary>
    public required IFloatValueProvider Distance { get; init; }

    public Vector3 GetValue(Entity entity)
    {
        var team = entity.GetTeam();
        ref var path = ref team.Get<UnitPath>();
        var first = team.Get<MaxUnitPassedDistance>().Percent is var share and > 0 ? share : 0.5f;
        return path.GetPointByDistance(Math.Clamp(first * path.MoveTargetDistance + Distance.GetValue(entity), 0, path.MoveTargetDistance), out _);
    }
}

/// <summary>A point of a team's road, by the share of the way.</summary>
public sealed class ByPathDistancePosition : IVector3Provider
{
    public required IFloatValueProvider NormalizeDistance { get; init; }

    /// <summary>Otherwise it is the other side's road.</summary>
    public bool InSameTeam { get; init; } = true;

    /// <summary>The share counts from the end.</summary>
    public bool IsPathReversed { get; init; }

    public Vector3 GetValue(Entity entity)
    {
        var distance = NormalizeDistance.GetValue(entity);
        return entity.GetTeam(opposite: !InSameTeam).Get<UnitPath>().GetPosition(IsPathReversed ? 1 - distance : distance);
    }
}
