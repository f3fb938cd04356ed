namespace Corvane.Engine.Animation;

/// <summary>Easing functions for tweens. Each converts a share of the time to a share of the way, both from 0 to 1.</summary>
public static class Ease
{
    public static float Linear(float time) => time;

    /// <summary>Starts slowly and becomes faster.</summary>
    public static float In(float time) => time * time * time;

    /// <summary>Starts fast and slows down.</summary>
    public static float Out(float time) => 1 - In(1 - time);

    /// <summary>Starts fast and slows down, more gently than <see cref="Out"/>.</summary>
    public static float OutQuad(float time) => 1 - (1 - time) * (1 - time);

    /// <summary>Starts slowly and ends slowly.</summary>
    public static float InOutSine(float time) => (1 - MathF.Cos(MathF.PI * time)) / 2;

    /// <summary>Goes a little beyond the target and comes back to it.</summary>
    public static float Back(float time)
    {
        const float overshoot = 1.7f;
        var left = time - 1;
        return 1 + left * left * ((overshoot + 1) * left + overshoot);
    }
}
