namespace Corvane.Battle;

public static class FloatExtensions
{
    /// <summary>Equal but for what float arithmetic loses on the way.</summary>
    public static bool IsNear(this float a, float b) =>
        Math.Abs(b - a) < Math.Max(0.000001f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);
}
