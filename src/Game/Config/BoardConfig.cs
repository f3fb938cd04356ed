using System.Numerics;
using Corvane.Data;

namespace Corvane.Config;

/// <summary>Where things stand in a battle for two: the player's side, then the other one.</summary>
public sealed record BoardConfig(BoardSide[] Sides);

/// <summary>One side in world units, y up. Nothing further away than 8 is seen.</summary>
/// <param name="Places">Column by column, beginning with the row beside the road.</param>
/// <param name="Path">The road. It goes on behind the house, for those who have won.</param>
/// <param name="DamageIndex">The point of the road at which an enemy reaches the house.</param>
/// <param name="CoopPath">In co-op the roads of both sides meet on the way, and lead to one house.</param>
/// <param name="PlaceOnPath">The point of the road nearest to each place.</param>
/// <param name="HeroShots">Round the hero's button, where he throws things from.</param>
public sealed record BoardSide(
    [Limits(-8, 8)] float[][] Places, [Limits(-8, 8)] float[][] Path, int DamageIndex, [Limits(-8, 8)] float[][] CoopPath, int CoopDamageIndex,
    [Limits(-8, 8)] float[][] PlaceOnPath, [Limits(-8, 8)] float[] Centre, [Limits(-8, 8)] float[][] HeroShots)
{
    public static Vector3 Point(float[] point) => new(point[0], point[1], 0);
}
