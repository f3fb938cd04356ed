using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Input;

/// <summary>
/// A tap may have been on its way before what it meets came under the hand. What nobody may take by mistake waits until it can have been seen.
/// </summary>
internal sealed class Glance(Stage stage)
{
    private const float SeeSeconds = 0.5f, ReadSeconds = 1.7f;

    /// <summary>Whoever taps through news has to find out first that they are over.</summary>
    private const float StopSeconds = 0.9f;

    /// <summary>Whoever goes further aims at what he sees. A finger never meets the same place twice.</summary>
    private const float Distance = 160;

    /// <summary>Of the last tap. Nowhere for whoever looks for something new.</summary>
    private Vector2? _place;

    /// <summary>With another price, a button is another thing.</summary>
    private (PointerArea? Area, string? Price) _there;

    /// <summary>When that came there, or last refused gems.</summary>
    private double _cameAt = double.NegativeInfinity;

    /// <summary>When something came by itself, or last refused gems since then.</summary>
    private double _surprisedAt = double.NegativeInfinity;

    private bool _tapsThrough;

    private double Now => stage.Clock.RealTime;

    private bool IsUnasked => Now - _surprisedAt < ReadSeconds;

    /// <summary>In each frame in which the hand rests.</summary>
    public void Watch()
    {
        if (_place is { } place && Look(Pointer.Find(stage.Root, place)) is var there && there != _there) (_there, _cameAt) = (there, Now);
    }

    /// <returns>For how long the area refuses taps, this one included; 0 if it takes it.</returns>
    public float Tap(Vector2 position, PointerArea? area)
    {
        var isAimed = !IsUnasked && !((position - _place)?.Length() <= Distance);
        (_place, _there) = (position, Look(area));
        // Taps beside a price that has just come are still meant for what was there before.
        if (!isAimed && area is null or { Price: null, NeedsRest: false } && Now - _cameAt < SeeSeconds) _cameAt = Now;
        var wait = area is null or { Price: null, NeedsRest: false } ? 0 : Refuse(area, isAimed);
        if (wait == 0) _tapsThrough = area?.IsTappedThrough == true;
        return wait;
    }

    /// <summary>The next tap is meant for what it meets. What lay there isn't kept: it may belong to a battle that is over.</summary>
    public void End() => (_place, _there) = (null, default);

    /// <summary>Something has come by itself, wherever the hand is.</summary>
    public void Surprise() => (_place, _there, _cameAt, _surprisedAt) = (null, default, Now, Now);

    private float Refuse(PointerArea area, bool isAimed)
    {
        var isNews = area.Price is not null && (IsUnasked || area.WasFree);
        if (isAimed && !isNews) _cameAt = double.NegativeInfinity;
        var seconds = isNews ? ReadSeconds : _tapsThrough && area.Price is not null ? StopSeconds : SeeSeconds;
        var wait = seconds - (float)(Now - _cameAt);
        if (wait <= 0) return 0;
        // Whoever taps on means it, unless it costs gems.
        if (area.Price is null) return wait;
        if (IsUnasked) _surprisedAt = Now;
        _cameAt = Now;
        return seconds;
    }

    private static (PointerArea? Area, string? Price) Look(PointerArea? area) => (area, area?.Price);
}
