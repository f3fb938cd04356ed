using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Guides;

/// <summary>
/// A text that is typed before the player's eyes, in two seconds whatever its length. The words stand in their final places from the start.
/// </summary>
public sealed class TypedText(TextStyle style) : Behaviour, IDraw, IText
{
    private const float Seconds = 2;

    private float[] _widths = [];
    private float _pitch, _length;
    private TextArt? _art;
    private Tween? _typing;
    private float _written;

    /// <summary>Raised when the whole text can be read: when it has been typed to its end, or by <see cref="Complete"/>.</summary>
    public event Action? Completed;

    public string Text { get; private set; } = "";

    public bool IsTyping => _typing is { IsPlaying: true };

    public void Type(string text)
    {
        (Text, _written) = (text, 0);
        _art = new(text, style, Rect.Width, Rect.Height, TextAlign.Left, Wraps: true);
        using (var layout = new TextLayout(Stage.Assets.Fonts, text, style, Rect.Width, Rect.Height, wraps: true))
            (_widths, _pitch) = ([.. layout.LineWidths], layout.Pitch);
        _length = _widths.Sum();
        _typing?.Stop();
        _typing = Object.Play(new Sequence()
            .Then(Moves.Number(() => _written, value => _written = value, 1, Seconds))
            .Then(() => Completed?.Invoke()));
    }

    /// <summary>Shows the whole text at once, if it is still being typed.</summary>
    public void Complete()
    {
        if (!IsTyping) return;
        _typing!.Stop();
        _written = 1;
        Completed?.Invoke();
    }

    public void Draw(Painter painter)
    {
        if (_art is null) return;
        if (_written >= 1)
        {
            painter.Draw(_art);
            return;
        }
        var canvas = painter.Canvas;
        var (left, top) = (_written * _length, (Rect.Height - _widths.Length * _pitch) / 2);
        foreach (var width in _widths)
        {
            if (left <= 0) break;
            canvas.Save();
            canvas.ClipRect(new(-10, top, left < width ? left : Rect.Width + 10, top + _pitch));
            painter.Draw(_art);
            canvas.Restore();
            (left, top) = (left - width, top + _pitch);
        }
    }
}
