using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Input;

/// <summary>
/// Keeps the player from clicking something by mistake that has only just appeared under his finger. Areas with a
/// <see cref="PointerArea.Price"/> or with <see cref="PointerArea.RefusesEarlyClicks"/> refuse clicks until he can have seen them.
/// </summary>
internal sealed class MistapGuard(Stage stage)
{
    private const float SeeSeconds = 0.5f, ReadSeconds = 1.7f;

    /// <summary>
    /// How long an area refuses clicks after the player has tapped through rewards or other news: he first has to notice that there are
    /// no more of them.
    /// </summary>
    private const float StopSeconds = 0.9f;

    /// <summary>
    /// Up to this distance from the last tap, in canvas units, a tap counts as one at the same place. Farther away, the player
    /// aims at something that he sees.
    /// </summary>
    private const float Distance = 160;

    /// <summary>The position of the last tap. Null if the player has scrolled or dragged since then, or if a popup has opened by itself.</summary>
    private Vector2? _place;

    /// <summary>The area at <see cref="_place"/>, and its price: if that changes, the area counts as a new one.</summary>
    private (PointerArea? Area, string? Price) _there;

    /// <summary>The real time from which the wait of an area counts: when it appeared, or last refused a click that has a price.</summary>
    private double _cameAt = double.NegativeInfinity;

    /// <summary>The real time at which a popup last opened by itself, or refused a click that has a price since then.</summary>
    private double _surprisedAt = double.NegativeInfinity;

    /// <summary>The real time of the last tap.</summary>
    private double _tappedAt = double.NegativeInfinity;

    private bool _tapsThrough;

    private double Now => stage.Clock.RealTime;

    /// <summary>Whether a popup has opened by itself so lately that the player can't have read it.</summary>
    private bool IsUnasked => Now - _surprisedAt < ReadSeconds;

    /// <summary>Notices when another area appears where the player last tapped. Called in each frame in which the pointer is up.</summary>
    public void Watch()
    {
        if (_place is { } place && Look(Pointer.Find(stage.Root, place)) is var there && there != _there) (_there, _cameAt) = (there, Now);
    }

    /// <returns>For how many seconds the area refuses clicks, that of this tap included; 0 if it accepts them.</returns>
    public float Tap(Vector2 position, PointerArea? area)
    {
        var isAimed = !IsUnasked && !((position - _place)?.Length() <= Distance);
        (_place, _there) = (position, Look(area));
        // Taps beside a price that has just come are still meant for what was there before.
        if (!isAimed && area is null or { Price: null, RefusesEarlyClicks: false } && Now - _cameAt < SeeSeconds) _cameAt = Now;
        var wait = area is null or { Price: null, RefusesEarlyClicks: false } ? 0 : Refuse(area, isAimed);
        if (wait == 0) _tapsThrough = area?.IsTappedThrough == true;
        _tappedAt = Now;
        return wait;
    }

    /// <summary>
    /// Forgets the last tap, after the player has scrolled or dragged: he aims the next one at what he sees. The area is forgotten, too,
    /// so that it doesn't keep a battle in memory that is over.
    /// </summary>
    public void End() => (_place, _there) = (null, default);

    /// <inheritdoc cref="Pointer.Surprise"/>
    public void Surprise() => (_place, _there, _cameAt, _surprisedAt) = (null, default, Now, Now);

    private float Refuse(PointerArea area, bool isAimed)
    {
        var isNews = area.Price is not null && (IsUnasked || area.WasFree);
        if (isAimed && !isNews) _cameAt = double.NegativeInfinity;
        var seconds = isNews ? ReadSeconds : _tapsThrough ? StopSeconds : SeeSeconds;
        var wait = seconds - (float)(Now - _cameAt);
        // What costs nothing refuses only quick taps, such as the second one of a double tap. After a short pause, the player means it.
        if (_tapsThrough && area.Price is null) wait = MathF.Min(wait, SeeSeconds - (float)(Now - _tappedAt));
        if (wait <= 0) return 0;
        // Only a price waits anew after each refused click. Without one, a player who keeps tapping means it.
        if (area.Price is null) return wait;
        if (IsUnasked) _surprisedAt = Now;
        _cameAt = Now;
        return seconds;
    }

    private static (PointerArea? Area, string? Price) Look(PointerArea? area) => (area, area?.Price);
}
