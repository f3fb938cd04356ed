using Corvane.Engine.Animation;

namespace Corvane.Config.Reading;

public static class Curves
{
    /// <summary>Creates a curve of straight lines through points of [time, value].</summary>
    /// <param name="name">What the curve is for, for the error message.</param>
    /// <exception cref="InvalidDataException">There are fewer than two points, or their times aren't ascending.</exception>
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
