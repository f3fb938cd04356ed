using Corvane.Engine;
using System.Globalization;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>Tells whether something waits for the player.</summary>
public interface INews
{
    /// <summary>How much he can take or do now.</summary>
    int Ready { get; }

    /// <summary>How much he hasn't seen yet.</summary>
    int New { get; }

    /// <summary>How much a short break would bring him.</summary>
    int ForBreak => 0;

    Signal Changed { get; }
}

/// <summary>Shows news on the upper corners of its object: what is ready on the right, what is new beside it.</summary>
public sealed class NewsMarker(INews news) : Behaviour
{
    private readonly Marker _new = new(new(Palette.Orange, "", 18)), _forBreak = new(new(Palette.Purple, "", 17));
    private Marker _ready = null!;

    /// <summary>Red asks the player to take something, green to make something better.</summary>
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
        // It is worth a look only when there is nothing else.
        _forBreak.Object.Active = news is { Ready: 0, New: 0, ForBreak: > 0 };
        // Alone, it has the better place.
        _new.Rect.Position = new(news.Ready > 0 ? 0 : Rect.Width, 0);
    }

    private static void Show(Marker marker, int count)
    {
        marker.Object.Active = count > 0;
        // One is told by the marker itself.
        if (count > 0) marker.Look = marker.Look with { Text = count > 1 ? count.ToString(CultureInfo.InvariantCulture) : "" };
    }
}
