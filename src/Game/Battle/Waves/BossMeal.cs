namespace Corvane.Battle.Waves;

/// <summary>
/// The coming boss eats one soul after the other, so that each is seen to make him larger. However many there are, he
/// swells a few times only.
/// </summary>
internal static class BossMeal
{
    public const int MostSwells = 6;

    /// <summary>He roars so long before he sets out.</summary>
    public const float RoarSeconds = 1.3f;

    private const float First = 0.9f, Last = 3.3f;

    /// <summary>Seconds after which a soul reaches him.</summary>
    public static float GetArrival(int soul, int souls) => souls < 2 ? First : float.Lerp(First, Last, soul / (souls - 1f));

    /// <summary>How often he has swelled by then. With few souls he does so by himself, too, for he must never stand still.</summary>
    public static int GetSwells(float time, int souls)
    {
        if (time < First) return 0;
        var way = Math.Min((time - First) / (Last - First), 1);
        var share = souls < MostSwells ? way : (1 + MathF.Floor(way * (souls - 1))) / souls;
        return (int)(share * MostSwells);
    }
}
