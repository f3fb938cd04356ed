using System.Numerics;

namespace Corvane.Battle;

/// <summary>Converts between rotations and three angles in degrees, which are applied about z, then x, then y.</summary>
public static class EulerAngles
{
    public static Quaternion ToRotation(this Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(
        float.DegreesToRadians(degrees.Y), float.DegreesToRadians(degrees.X), float.DegreesToRadians(degrees.Z));

    /// <summary>The rotation as three angles in degrees, each from 0 to below 360.</summary>
    public static Vector3 ToEulerAngles(this Quaternion rotation)
    {
        var (x, y, z, w) = (rotation.X, rotation.Y, rotation.Z, rotation.W);
        var sine = Math.Clamp(2 * (w * x - y * z), -1, 1);
        // Gimbal lock: straight up or down, y and z turn about the same axis, so the whole turn goes into y.
        if (Math.Abs(sine) > 0.99999f) return new(Degrees(MathF.Asin(sine)), Degrees(2 * MathF.Atan2(y, w)), 0);
        return new(
            Degrees(MathF.Asin(sine)),
            Degrees(MathF.Atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            Degrees(MathF.Atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z))));
    }

    private static float Degrees(float radians)
    {
        var degrees = float.RadiansToDegrees(radians) % 360;
        return degrees < 0 ? (degrees + 360) % 360 : degrees;
    }
}
