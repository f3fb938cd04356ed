using System.Numerics;

namespace Corvane.Engine.Input;

/// <summary>
/// Taps at one place that follow each other without a rest. They are meant for what the first one met. Once that has gone or lies
/// covered, they are stray, and whatever they meet may refuse them. After a short rest they are meant for what lies there then; only
/// a price needs a longer one: it may have come under a hand that stayed, and nobody has read it yet.
/// </summary>
/// <param name="place">Where it began.</param>
/// <param name="meant">What lay there.</param>
internal sealed class TapRow(Vector2 place, PointerArea? meant)
{
    private const float Distance = 80;

    /// <summary>Time for two refusals to be seen.</summary>
    private const float DoubtSeconds = 0.6f;

    /// <summary>The one that the row began on.</summary>
    private readonly PointerArea? _price = meant is { StrayTaps: EStrayTaps.Refused } ? meant : null;

    private PointerArea? _meant = meant;
    private bool _isStray;
    private PointerArea? _refusing;
    private int _refusals;
    private double _refusingSince;

    public Vector2 Place => place;

    public bool Holds(Vector2 position) => (position - place).Length() <= Distance;

    /// <param name="there">What lies now where the row began.</param>
    public void GoOn(PointerArea? there, bool hasRested)
    {
        if (!hasRested)
        {
            _isStray |= there != _meant;
            return;
        }
        (_meant, _isStray) = (there, false);
        if (_refusing is not { StrayTaps: EStrayTaps.Refused }) _refusing = null;
    }

    /// <returns>How many taps the area has refused, this one included; 0 if it takes it.</returns>
    public int CountRefusals(PointerArea area, double now)
    {
        var isUnread = area.StrayTaps == EStrayTaps.Refused && area != _price;
        if ((!_isStray && !isUnread) || area.StrayTaps == EStrayTaps.Taken) return 0;
        if (area != _refusing) (_refusing, _refusals, _refusingSince) = (area, 0, now);
        return area.StrayTaps == EStrayTaps.Doubted && now - _refusingSince >= DoubtSeconds ? 0 : ++_refusals;
    }
}
