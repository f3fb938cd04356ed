namespace Corvane.Battle.Waves;

/// <summary>
/// Times how a boss eats the souls of other enemies before it comes. They reach it one after the other. However many there are, it only
/// swells a few times.
/// </summary>
internal static class BossMeal
{
    public const int MostSwells = 6;

    /// <summary>How many seconds before it enters the road the boss roars.</summary>
    public const float RoarSeconds = 1.3f;

    private const float First = 0.9f, Last = 3.3f;

    /// <summary>The seconds after which a soul reaches the boss.</summary>
    /// <param name="soul">The index of the soul.</param>
    /// <param name="souls">How many souls there are.</param>
    public static float GetArrival(int soul, int souls) => souls < 2 ? First : float.Lerp(First, Last, soul / (souls - 1f));

    /// <summary>How often the boss has swelled by this time. With few souls it swells by itself, too, so that it never stands still.</summary>
    public static int GetSwells(float time, int souls)
    {
        if (time < First) return 0;
        var way = Math.Min((time - First) / (Last - First), 1);
        var share = souls < MostSwells ? way : (1 + MathF.Floor(way * (souls - 1))) / souls;
        return (int)(share * MostSwells);
    }
}
