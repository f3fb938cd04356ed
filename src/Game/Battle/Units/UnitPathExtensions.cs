using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Units;

public static class UnitPathExtensions
{
    /// <summary>Creates a road from its points, with their distances from the beginning.</summary>
    /// <param name="damageIndex">The index of the point at which the house stands.</param>
    public static UnitPath Measure(Transform[] points, int damageIndex)
    {
        var distances = new float[points.Length];
        for (var i = 1; i < points.Length; i++)
            distances[i] = distances[i - 1] + Vector3.Distance(points[i - 1].Position, points[i].Position);
        return new() { Path = points, DamagePlayerHPPathIndex = damageIndex, PointsDistance = distances, MoveTargetDistance = distances[damageIndex] };
    }

    /// <summary>A distance along the road as a share of the way to the house, from 0 to 1.</summary>
    public static float GetNormalizedDistance(this in UnitPath path, float distance) => Math.Clamp(distance / path.MoveTargetDistance, 0, 1);

    /// <summary>The point at a distance along the road. If the road is shorter, its end.</summary>
    /// <param name="end">The index of the next point of the road.</param>
    public static Vector3 GetPointByDistance(this in UnitPath path, float distance, out int end)
    {
        for (end = 1; end < path.Path.Length - 1 && distance > path.PointsDistance[end];) end++;
        var (from, to) = (path.Path[end - 1].Position, path.Path[end].Position);
        var length = path.PointsDistance[end] - path.PointsDistance[end - 1];
        return length < 1e-5f ? from : Vector3.Lerp(from, to, Math.Clamp((distance - path.PointsDistance[end - 1]) / length, 0, 1));
    }

    /// <summary>The point at a share of the way to the house.</summary>
    /// <param name="normalizedDistance">0 is the beginning of the road, 1 the house. The road goes on a little behind it.</param>
    public static Vector3 GetPosition(this in UnitPath path, float normalizedDistance)
    {
        var start = 0f;
        for (var i = 1; i < path.Path.Length && normalizedDistance > 0; i++)
        {
            var end = path.PointsDistance[i] / path.MoveTargetDistance;
            if (end > normalizedDistance)
                return Vector3.Lerp(path.Path[i - 1].Position, path.Path[i].Position, (normalizedDistance - start) / (end - start));
            start = end;
        }
        return path.Path[normalizedDistance > 0 ? ^1 : 0].Position;
    }

    /// <summary>A random point on the way to the house. Each section of the road is as likely as any other, however long it is.</summary>
    public static Vector3 GetRandomPointOnPath(this in UnitPath path, Random random)
    {
        var part = random.Next(path.DamagePlayerHPPathIndex);
        return Vector3.Lerp(path.Path[part].Position, path.Path[part + 1].Position, random.NextSingle());
    }

    /// <summary>How far along the road a point is; 0 if it doesn't lie on the road.</summary>
    /// <param name="tolerance">How far from the road the point may be, as the area that it spans with the ends of the road's
    /// section.</param>
    public static float GetDistanceByPoint(this in UnitPath path, Vector3 point, float tolerance)
    {
        for (var i = 1; i <= path.DamagePlayerHPPathIndex; i++)
        {
            var (from, to) = (path.Path[i - 1].Position, path.Path[i].Position);
            var isBeside = Vector3.Cross(point - from, to - from).Length() > Math.Max(tolerance, float.Epsilon);
            var isBeyond = Vector3.Dot(point - from, point - to) > tolerance;
            if (!isBeside && !isBeyond)
                return path.PointsDistance[i - 1] + Vector3.Distance(from, point);
        }
        return 0;
    }
}
