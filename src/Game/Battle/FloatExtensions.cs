namespace Corvane.Battle;

public static class FloatExtensions
{
    /// <summary>Whether two numbers are equal apart from rounding errors.</summary>
    public static bool IsNear(this float a, float b) =>
        Math.Abs(b - a) < Math.Max(0.000001f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);
}
