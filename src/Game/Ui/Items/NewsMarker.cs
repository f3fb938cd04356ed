using System.Globalization;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>What waits for the player at one place of the menu, for the badges on the button that leads there.</summary>
public interface INews
{
    /// <summary>How many things the player can take or do now.</summary>
    int Ready { get; }

    /// <summary>How many things the player hasn't looked at yet.</summary>
    int New { get; }

    /// <summary>How many things the player could get for a short break.</summary>
    int ForBreak => 0;

    Signal Changed { get; }
}

/// <summary>
/// Shows badges on the upper corners of its object: one with the number of things that are ready, one with the number of new things.
/// </summary>
public sealed class NewsMarker(INews news) : Behaviour
{
    private readonly Marker _new = new(new(Palette.Orange, "", 18)), _forBreak = new(new(Palette.Purple, "", 17));
    private Marker _ready = null!;

    /// <summary>The colours of the badge for things that are ready: red asks the player to take something, green to make something better.</summary>
    public Tones Tones { get; init; } = Palette.Red;

    protected override void OnAwake()
    {
        _ready = new(new(Tones));
        Object.Add(new SceneObject("Ready", Rect.At(Rect.Width, 0, 0, 0)) { _ready });
        Object.Add(new SceneObject("New", Rect.At(0, 0, 0, 0)) { _new });
        Object.Add(new SceneObject("For a break", Rect.At(Rect.Width, 0, 0, 0)) { _forBreak });
        KeepTrue(Show, news.Changed);
    }

    private void Show()
    {
        Show(_ready, news.Ready);
        Show(_new, news.New);
        // The badge for breaks is only shown if there is no other.
        _forBreak.Object.Active = news is { Ready: 0, New: 0, ForBreak: > 0 };
        // If nothing is ready, the badge for new things takes the right corner.
        _new.Rect.Position = new(news.Ready > 0 ? 0 : Rect.Width, 0);
    }

    private static void Show(Marker marker, int count)
    {
        marker.Object.Active = count > 0;
        // A single thing needs no number.
        if (count > 0) marker.Look = marker.Look with { Text = count > 1 ? count.ToString(CultureInfo.InvariantCulture) : "" };
    }
}
