/*
 * Keeps the laid-out text in one TextArt and draws that again on each call, building a new one
 * only after the text, the style or the rectangle's size has changed.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>Text in its object's rectangle, made smaller until it fits.</summary>
public sealed class Label(string text, TextStyle style) : Behaviour, IDraw, IText
{
    private TextArt? _art;

    public string Text
    {
        get => text;
        set
        {
            if (value == text) return;
            (text, _art) = (value, null);
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (value == style) return;
            (style, _art) = (value, null);
        }
    }

    public TextAlign Align { get; init; } = TextAlign.Centre;

    /// <summary>Whether the text may take several lines.</summary>
    public bool Wraps { get; init; }

    public void Draw(Painter painter)
    {
        if (text.Length == 0) return;
        var (width, height) = (Rect.Width, Rect.Height);
        // Align and Wraps can't change after creation, so only the size is compared here; anything
        // else that becomes settable must clear _art, as Text and Style do.
        if (_art is null || _art.Width != width || _art.Height != height) _art = new(text, style, width, height, Align, Wraps);
        painter.Draw(_art);
    }
}
