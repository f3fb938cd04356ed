namespace Corvane.Engine.Animation;

/// <summary>A point of a <see cref="Curve"/>. The tangents are the curve's slopes just before and just after it.</summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// <summary>
/// A smooth curve through keys, which have to be in the order of their times. Its value is constant before the first key and after the
/// last.
/// </summary>
public sealed class Curve(params IEnumerable<CurveKey> keys)
{
    private readonly CurveKey[] _keys = [.. keys];

    public CurveKey Last => _keys[^1];

    public float At(float time)
    {
        if (_keys.Length == 0) return 0;
        if (time <= _keys[0].Time) return _keys[0].Value;
        for (var i = 1; i < _keys.Length; i++)
            if (time < _keys[i].Time) return Between(_keys[i - 1], _keys[i], time);
        return Last.Value;
    }

    private static float Between(in CurveKey left, in CurveKey right, float time)
    {
        // An infinite tangent means a step: the value stays the same until the next key.
        if (float.IsInfinity(left.OutTangent) || float.IsInfinity(right.InTangent)) return left.Value;
        var length = right.Time - left.Time;
        var x = (time - left.Time) / length;
        var (x2, x3) = (x * x, x * x * x);
        return (2 * x3 - 3 * x2 + 1) * left.Value + (x3 - 2 * x2 + x) * length * left.OutTangent
            + (3 * x2 - 2 * x3) * right.Value + (x3 - x2) * length * right.InTangent;
    }
}
