using System.Numerics;

namespace Corvane.Battle;

public static class VectorExtensions
{
    /// <summary>The vector with length 1; zero if it is too short to have a direction.</summary>
    public static Vector3 Direction(this Vector3 vector) => vector.Length() is > 1e-5f and var length ? vector / length : default;

    /// <summary>Turns the vector towards another one by at most an angle. Its length approaches that of the other one by at most 1.</summary>
    public static Vector3 TurnTowards(this Vector3 from, Vector3 to, float radians)
    {
        var (direction, aim) = (from.Direction(), to.Direction());
        var length = from.Length() + Math.Clamp(to.Length() - from.Length(), -1, 1);
        if (direction == default || aim == default) return (direction + aim) * length;

        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(direction, aim), -1, 1));
        if (angle <= radians) return aim * length;
        var axis = Vector3.Cross(direction, aim).Direction();
        // Opposite vectors have no common axis. The turn then stays in the plane of the board.
        if (axis == default) axis = Vector3.UnitZ;
        return Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(axis, radians)) * length;
    }
}
