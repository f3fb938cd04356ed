using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>The progress to the next level, as the bar of a <see cref="Card"/> shows it.</summary>
/// <param name="Share">How far the bar is filled, from 0 to 1.</param>
/// <param name="IsReady">Whether the player can take the next level. Then the bar is green, and an arrow bobs on it.</param>
public readonly record struct CardProgress(float Share, string Text, bool IsReady)
{
    /// <summary>
    /// Whether the bar is green but has no arrow: a press doesn't bring the next level yet, for example because gold is missing or a merge is needed.
    /// </summary>
    public bool IsGreen { get; init; }
}

/// <summary>Draws a card with its progress bar, as wide as its object.</summary>
public sealed class Card(CardLook look) : Behaviour, IDraw
{
    private const float BarX = 30, BarY = 262, BarWidth = CardLook.Width - 2 * BarX, BarHeight = 30;

    private static readonly PictureArt Arrow = new("ui/up-arrow", 58);
    private static readonly BarTrackLook Track = new() { Width = BarWidth, Height = BarHeight };

    private CardProgress? _progress;
    private BarFillLook? _fill;
    private TextArt? _text;

    public CardLook Look { get; set; } = look;

    /// <summary>The progress to the next level. If null, the card has no bar and only shows its level.</summary>
    public CardProgress? Progress
    {
        get => _progress;
        set
        {
            if (value == _progress) return;
            _progress = value;
            _fill = value is { Share: > 0 } filled ? Fill(filled) : null;
            _text = value is { } progress ? new(progress.Text, Lettering.Loud(25), BarWidth, BarHeight + 16) : null;
        }
    }

    public void Draw(Painter painter)
    {
        var zoom = Rect.Width / CardLook.Width;
        if (Look.HasBar != _progress.HasValue) Look = Look with { HasBar = _progress.HasValue };
        painter.Draw(Look, 0, 0, zoom);
        if (_progress is not { } progress) return;
        painter.Draw(Track, BarX * zoom, BarY * zoom, zoom);
        if (_fill is not null) painter.Draw(_fill, BarX * zoom, BarY * zoom, zoom);
        if (progress.IsReady)
        {
            var lift = 5 * MathF.Abs(Stage.Clock.RealTime.Swing(4));
            painter.Draw(Arrow, 38 * zoom, (276 - lift) * zoom, zoom);
        }
        // Drawn last, because the arrow would cover the first digit of long numbers.
        painter.Draw(_text!, BarX * zoom, (BarY - 8) * zoom, zoom);
    }

    /// <summary>
    /// The fill of the bar. Its width changes in steps of 3 units, which nobody sees: otherwise a moving bar would need a new image in every frame.
    /// </summary>
    private static BarFillLook Fill(CardProgress progress) => new(progress.IsReady || progress.IsGreen ? Palette.Green : Palette.Blue)
    {
        Width = Math.Clamp(MathF.Round(BarWidth * progress.Share / 3) * 3, BarHeight, BarWidth),
        Height = BarHeight,
    };
}
