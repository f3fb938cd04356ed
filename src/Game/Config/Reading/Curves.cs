using Corvane.Engine.Animation;

namespace Corvane.Config.Reading;

public static class Curves
{
    /// <summary>Straight lines through points of [time, value].</summary>
    /// <param name="name">For whom they are, if they are wrong.</param>
    /// <exception cref="InvalidDataException">The points don't follow each other.</exception>
    public static Curve Linear(IReadOnlyList<float[]> points, string name = "The curve")
    {
        if (points.Count < 2 || points.Any(static point => point.Length != 2) || points.Zip(points.Skip(1)).Any(static pair => pair.Second[0] <= pair.First[0]))
            throw new InvalidDataException($"{name} needs points that follow each other.");
        return new(points.Select((point, i) => new CurveKey(
            point[0],
            point[1],
            i > 0 ? Slope(points[i - 1], point) : 0,
            i < points.Count - 1 ? Slope(point, points[i + 1]) : 0)));
    }

    private static float Slope(float[] from, float[] to) => (to[1] - from[1]) / (to[0] - from[0]);
}
