using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Input;

/// <summary>
/// Taps that follow each other at one place are a row. It is meant for what lay there when it began. Whatever comes under the hand after
/// that may refuse it, until the hand has rested over it: for a moment, or long enough to read a price.
/// </summary>
internal sealed class TapRow(Stage stage)
{
    private const float RestSeconds = 0.8f, ReadSeconds = 1.6f, Distance = 80;

    /// <summary>Whoever taps on for so long means it, too, unless it has a price.</summary>
    private const float DoubtSeconds = 0.6f;

    /// <summary>Of the last tap. Nowhere, if something has come by itself since.</summary>
    private Vector2? _place;

    /// <summary>With another price, a button is another thing.</summary>
    private (PointerArea? Area, string? Price) _first, _there, _seen;

    /// <summary>When the row met what lies there now, and the longest rest since it came.</summary>
    private double _metAt, _longestRest;

    private double _restsSince = double.NegativeInfinity;
    private int _refusals;

    /// <summary>The next tap begins another one, and is taken wherever it is.</summary>
    public bool IsOver => Now - _restsSince >= ReadSeconds;

    private double Now => stage.Clock.RealTime;

    /// <returns>How many taps the area has refused, this one included; 0 if it takes it.</returns>
    public int Tap(Vector2 position, PointerArea? area)
    {
        var rest = Now - _restsSince;
        if (IsOver || (position - _place)?.Length() > Distance) (_first, _longestRest) = (Look(area), ReadSeconds);
        else if (Look(Pointer.Find(stage.Root, _place ?? position)) != _there) (_metAt, _longestRest, _refusals) = (Now, rest, 0);
        else _longestRest = Math.Max(_longestRest, rest);
        (_place, _there) = (position, Look(area));
        // Whoever is in no hurry may well mean it: he is told at once what others hear at their second try.
        return area is null || IsMeant(area) ? 0 : _refusals += rest < RestSeconds ? 1 : 2;
    }

    public void Rest() => _restsSince = Now;

    /// <summary>The next tap begins another one, wherever it is. What lay there isn't kept: it may belong to a battle that is over.</summary>
    public void End() => (_restsSince, _first, _there, _seen) = (double.NegativeInfinity, default, default, default);

    /// <summary>While the hand rests. What has just come under it couldn't be read before.</summary>
    public void Watch()
    {
        if (IsOver) End();
        else if (_place is { } place && Look(Pointer.Find(stage.Root, place)) is var there && there != _seen)
        {
            _seen = there;
            if (there.Price is not null && there != _first && there != _there) Rest();
        }
    }

    /// <summary>The next tap belongs to it, wherever it is: the hand was on its way before it could see what has come.</summary>
    public void Surprise() => (_restsSince, _place, _first, _there) = (Now, null, default, default);

    private bool IsMeant(PointerArea area) => area.Price is not null
        ? _longestRest >= (Look(area) == _first ? RestSeconds : ReadSeconds)
        : !area.NeedsRest || _longestRest >= RestSeconds || Now - _metAt >= DoubtSeconds;

    private static (PointerArea? Area, string? Price) Look(PointerArea? area) => (area, area?.Price);
}
