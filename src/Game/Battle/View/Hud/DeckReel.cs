using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Battle.View.Hud;

/// <summary>A reel of cards that race down, until the chosen one snaps into the middle.</summary>
/// <param name="decoys">The cards that pass before.</param>
/// <param name="stop">When the reel stops, in seconds from its start.</param>
public sealed class DeckReel(IReadOnlyList<CardLook> decoys, CardLook drawn, float stop) : Behaviour, IDraw
{
    private const float CardsPerSecond = 11, SnapSeconds = 0.28f, Sides = 13, Gap = 18;

    private readonly int _last = (int)(stop * CardsPerSecond);

    /// <summary>The card at which the reel stops.</summary>
    public CardLook Drawn => drawn;

    public float Stop => stop;

    /// <summary>The seconds since the reel has started.</summary>
    public float Time { get; set; }

    /// <summary>How many cards have passed.</summary>
    public float Passed => Time < stop - SnapSeconds
        ? Time / (stop - SnapSeconds) * (_last - 1)
        : _last - 1 + Ease.Back(Math.Min(1, (Time - stop + SnapSeconds) / SnapSeconds));

    /// <summary>The free space above a card that is in the middle of a window of this size, in canvas units.</summary>
    public static float GetAbove(float width, float height) => (height - (width - 2 * Sides) * CardLook.Height / CardLook.Width) / 2;

    public void Draw(Painter painter)
    {
        painter.Canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
        var (above, passed) = (GetAbove(Rect.Width, Rect.Height), Passed);
        var distance = Rect.Height - 2 * above + Gap;
        for (var i = (int)passed - 1; i <= passed + 2; i++)
        {
            var card = i == _last ? drawn : decoys[(i + decoys.Count) % decoys.Count];
            painter.Draw(card, Sides, above + (passed - i) * distance, (Rect.Width - 2 * Sides) / CardLook.Width);
        }
    }
}
