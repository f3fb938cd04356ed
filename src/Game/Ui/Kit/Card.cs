using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>How far a card is on its way to the next level.</summary>
/// <param name="Share">From 0 to 1.</param>
/// <param name="IsReady">The level can be taken: the bar is green, and an arrow bobs on it.</param>
public readonly record struct CardProgress(float Share, string Text, bool IsReady)
{
    /// <summary>Green without the arrow: something else than a press brings the next level.</summary>
    public bool IsCall { get; init; }
}

/// <summary>Shows a card as wide as its object. Its bar is drawn apart, since it moves when the card rises.</summary>
public sealed class Card(CardLook look) : Behaviour, IDraw
{
    private const float BarX = 30, BarY = 262, BarWidth = CardLook.Width - 2 * BarX, BarHeight = 30;

    private static readonly PictureArt Arrow = new("ui/up-arrow", 58);
    private static readonly BarTrackLook Track = new() { Width = BarWidth, Height = BarHeight };

    private CardProgress? _progress;
    private BarFillLook? _fill;
    private TextArt? _text;

    public CardLook Look { get; set; } = look;

    /// <summary>Without one, the card shows its level alone.</summary>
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
        painter.Draw(_text!, BarX * zoom, (BarY - 8) * zoom, zoom);
        if (!progress.IsReady) return;
        var lift = 5 * MathF.Abs(Stage.Clock.RealTime.Swing(4));
        painter.Draw(Arrow, 38 * zoom, (276 - lift) * zoom, zoom);
    }

    /// <summary>In steps that the eye does not see: a moving bar would else make a new image in every frame.</summary>
    private static BarFillLook Fill(CardProgress progress) => new(progress.IsReady || progress.IsCall ? Palette.Green : Palette.Blue)
    {
        Width = Math.Clamp(MathF.Round(BarWidth * progress.Share / 3) * 3, BarHeight, BarWidth),
        Height = BarHeight,
    };
}
