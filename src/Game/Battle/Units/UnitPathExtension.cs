/*
 * Turns a share of a road's target distance into a position, by walking its sections.
 */
using System.Numerics;
using Corvane.Battle.Components;

namespace Corvane.Battle.Units;

public static class UnitPathExtension
{
    /// <param name="normalizedDistance">The share of the way: 0 is the first point, 1 the last.</param>
    public static Vector3 GetPosition(this in UnitPath path, float normalizedDistance)
    {
        var start = 0f;
        for (var i = 1; i < path.Path.Length && normalizedDistance > 0; i++)
        {
            var end = path.PointsDistance[i] / path.MoveTargetDistance;
            // With PointsDistance 0, 2, 6 and MoveTargetDistance 4, a share of 0.75 lies between
            // 0.5 and 1.5, a quarter into the second section.
            if (end > normalizedDistance)
                return Vector3.Lerp(path.Path[i - 1].Position, path.Path[i].Position, (normalizedDistance - start) / (end - start));
            start = end;
        }
        return path.Path[normalizedDistance > 0 ? ^1 : 0].Position;
    }
}
