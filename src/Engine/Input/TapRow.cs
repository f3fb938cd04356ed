using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Input;

/// <summary>
/// Taps that follow each other near one place are a row. It is meant for what lay there when it began. Whatever comes under the hand after
/// that may refuse it, until the hand has rested over it: for a moment, or long enough to read a price.
/// </summary>
internal sealed class TapRow(Stage stage)
{
    private const float RestSeconds = 0.8f, ReadSeconds = 1.6f;

    /// <summary>Whoever taps on for so long means it, too, unless it has a price.</summary>
    private const float DoubtSeconds = 0.6f;

    /// <summary>Of the last tap. Nowhere, if something has come by itself since.</summary>
    private Vector2? _place;

    private double _restsSince = double.NegativeInfinity;

    /// <summary>With another price, a button is another thing.</summary>
    private (PointerArea? Area, string? Price) _first, _there;

    /// <summary>When the row met what has come under the hand since it began, if anything has.</summary>
    private double? _metAt;

    private bool _hasRestedSince;
    private int _refusals;

    /// <summary>A finger never meets the same place twice: it has to go further to get away from what has come.</summary>
    private float Distance => _metAt is null ? 80 : 160;

    /// <summary>The next tap begins another one, and is taken wherever it is.</summary>
    public bool IsOver => Now - _restsSince >= ReadSeconds;

    private double Now => stage.Clock.RealTime;

    /// <returns>How many taps the area has refused, this one included; 0 if it takes it.</returns>
    public int Tap(Vector2 position, PointerArea? area)
    {
        var isCalm = Now - _restsSince >= RestSeconds;
        if (IsOver || (position - _place)?.Length() > Distance) (_first, _metAt, _refusals) = (Look(area), null, 0);
        else if (LookAt(_place ?? position) != _there) Meet();
        _hasRestedSince |= isCalm;
        (_place, _there) = (position, Look(area));
        // Whoever is in no hurry may well mean it: he is told at once what others hear at their second try.
        return area is null || IsMeant(area) ? 0 : _refusals += isCalm ? 2 : 1;
    }

    public void Rest() => _restsSince = Now;

    /// <summary>The next tap begins another one, wherever it is. What lay there isn't kept: it may belong to a battle that is over.</summary>
    public void End() => (_restsSince, _first, _there) = (double.NegativeInfinity, default, default);

    /// <summary>While the hand rests. What has just come under it couldn't be read before.</summary>
    public void Watch()
    {
        if (IsOver) End();
        else if (_place is { } place && LookAt(place) is { Price: not null } price && price != _first && price != _there)
        {
            _there = price;
            Meet();
            Rest();
        }
    }

    /// <summary>The next tap belongs to it, wherever it is: the hand was on its way before it could see what has come.</summary>
    public void Surprise() => (_restsSince, _place, _first, _there) = (Now, null, default, default);

    private void Meet() => (_metAt, _hasRestedSince, _refusals) = (Now, false, 0);

    private bool IsMeant(PointerArea area)
    {
        // Wherever the hand was meanwhile, it comes back for what the button did before.
        if (area.HasNewPrice && !IsOver) return false;
        if (_metAt is not { } metAt) return true;
        return area.Price is null
            ? !area.NeedsRest || _hasRestedSince || Now - metAt >= DoubtSeconds
            : _hasRestedSince && Look(area) == _first;
    }

    private (PointerArea? Area, string? Price) LookAt(Vector2 place) => Look(Pointer.Find(stage.Root, place));

    private static (PointerArea? Area, string? Price) Look(PointerArea? area) => (area, area?.Price);
}
