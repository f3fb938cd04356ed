using System.Numerics;
using Corvane.Data;

namespace Corvane.Config;

/// <summary>The positions of all places and roads in a battle: first those of the player's side, then those of the other side.</summary>
public sealed record BoardConfig(BoardSide[] Sides);

/// <summary>The positions of one side, in world units with y up. What is farther than 8 from the origin on either axis can't be seen.</summary>
/// <param name="Places">The positions of the places for towers, column by column. Each column begins with the place beside the road.</param>
/// <param name="Path">The points of the road on which the enemies walk. It goes on behind the house, for enemies that have got through.</param>
/// <param name="DamageIndex">The index of the point of <paramref name="Path"/> at which an enemy reaches the house and takes hearts.</param>
/// <param name="CoopPath">The points of the road in co-op, where the roads of both sides join and lead to one house.</param>
/// <param name="CoopDamageIndex">The same as <paramref name="DamageIndex"/>, for <paramref name="CoopPath"/>.</param>
/// <param name="PlaceOnPath">For each place, the nearest point of the road.</param>
/// <param name="HeroShots">The points near the hero's button from which the hero's shots start.</param>
public sealed record BoardSide(
    [Limits(-8, 8)] float[][] Places, [Limits(-8, 8)] float[][] Path, int DamageIndex, [Limits(-8, 8)] float[][] CoopPath, int CoopDamageIndex,
    [Limits(-8, 8)] float[][] PlaceOnPath, [Limits(-8, 8)] float[] Centre, [Limits(-8, 8)] float[][] HeroShots)
{
    /// <summary>Converts a position from the table to a vector.</summary>
    public static Vector3 Point(float[] point) => new(point[0], point[1], 0);
}
