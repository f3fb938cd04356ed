using System.Text;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>A line of text that the player can edit. It receives all keys as long as it exists, so a popup can have only one.</summary>
/// <param name="most">The greatest number of characters, as a reader counts them.</param>
public sealed class TextField(GameLoop loop, int most) : Behaviour, IDraw, IText
{
    private const float CaretSeconds = 0.5f;

    private readonly Label _label = new("", Lettering.Loud(54));
    private Look _well = new WellLook();
    private bool _isSelected;

    /// <summary>Raised when the player presses Enter.</summary>
    public event Action? Submitted;

    public string Text
    {
        get => _label.Text;
        set => _label.Text = value;
    }

    /// <summary>Selects the whole text, so that the next letter replaces it.</summary>
    public void SelectAll() => _isSelected = Text.Length > 0;

    public void Draw(Painter painter)
    {
        painter.Draw(_well = _well.Fit(Rect.Width, Rect.Height));
        if (!_isSelected && Stage.Clock.RealTime % (2 * CaretSeconds) > CaretSeconds) return;
        using var text = new TextLayout(painter.Assets.Fonts, Text, _label.Style, Rect.Width - 60);
        if (_isSelected)
        {
            var chosen = Box.Centred(Rect.Width / 2, Rect.Height / 2, text.Width + 24, Rect.Height * 0.68f, 12);
            painter.Stroke(chosen).Fill(chosen, Palette.Blue.Face);
            return;
        }
        var caret = new Box((Rect.Width + text.Width) / 2 + 5, Rect.Height * 0.2f, 5, Rect.Height * 0.6f, 2);
        painter.Stroke(caret).Fill(caret, Palette.Yellow.Face);
    }

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Text", Rect.Fill(left: 30, right: 30)) { _label });
        Keep(loop.Typed.Listen(Write));
        Keep(loop.KeyPressed.Listen(Press));
    }

    private void Write(string text)
    {
        Replace();
        // Characters that no font can write are left out. They would be shown as empty boxes.
        var written = text.EnumerateRunes().Where(rune => !Rune.IsControl(rune) && Stage.Assets.Fonts.CanWrite(rune.ToString(), _label.Style.Font));
        var letters = new System.Globalization.StringInfo(Text + string.Concat(written));
        Text = letters.LengthInTextElements > most ? letters.SubstringByTextElements(0, most) : letters.String;
    }

    private void Replace()
    {
        if (_isSelected) Text = "";
        _isSelected = false;
    }

    private void Press(Key key)
    {
        if (key == Key.Enter) Submitted?.Invoke();
        if (key == Key.SelectAll) SelectAll();
        if (key == Key.Backspace) Replace();
        if (key != Key.Backspace || Text.Length == 0) return;
        var letters = new System.Globalization.StringInfo(Text);
        Text = letters.LengthInTextElements > 1 ? letters.SubstringByTextElements(0, letters.LengthInTextElements - 1) : "";
    }
}
