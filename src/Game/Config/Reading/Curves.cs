using Corvane.Engine.Animation;

namespace Corvane.Config.Reading;

public static class Curves
{
    /// <summary>Straight lines through points of [time, value].</summary>
    public static Curve Linear(IReadOnlyList<float[]> points) => new(points.Select((point, i) => new CurveKey(
        point[0],
        point[1],
        i > 0 ? Slope(points[i - 1], point) : 0,
        i < points.Count - 1 ? Slope(point, points[i + 1]) : 0)));

    private static float Slope(float[] from, float[] to) => (to[1] - from[1]) / (to[0] - from[0]);
}
