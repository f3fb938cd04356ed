using System.Numerics;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>Creates the usual parts of a screen, in one line each. For other settings, create their behaviours instead.</summary>
public static class Parts
{
    /// <summary>Creates an object that only shows a look.</summary>
    public static SceneObject Show(Rect rect, Look look, params ReadOnlySpan<SceneObject> children) =>
        With(new(look.GetType().Name, rect) { new Visual(look) }, children);

    public static SceneObject Panel(Rect rect, params ReadOnlySpan<SceneObject> children) => Show(rect, new PanelLook(), children);

    public static SceneObject Well(Rect rect, params ReadOnlySpan<SceneObject> children) => Show(rect, new WellLook(), children);

    public static SceneObject Text(Rect rect, string text, TextStyle style, TextAlign align = TextAlign.Centre) =>
        new(text, rect) { new Label(text, style) { Align = align } };

    /// <summary>Creates a title with a count right behind it, however long the title is in the player's language.</summary>
    public static SceneObject Counted(Fonts fonts, Rect rect, float width, string title, Label count)
    {
        const float air = 16, most = 0.72f;
        var style = Lettering.Loud(48);
        using var layout = new TextLayout(fonts, title, style, width * most);
        return new("Title", rect)
        {
            Text(Rect.At(0, 0, layout.Width + 1, 60), title, style, TextAlign.Left),
            new SceneObject("Count", Rect.At(layout.Width + air, 4, width - layout.Width - air, 56)) { count },
        };
    }

    /// <summary>Creates a text that may take several lines.</summary>
    public static SceneObject Sentence(Rect rect, string text, TextStyle style, TextAlign align = TextAlign.Centre) =>
        new("Sentence", rect) { new Label(text, style) { Align = align, Wraps = true } };

    public static SceneObject Picture(Rect rect, string name, SKColorFilter? filter = null) =>
        new(name, rect) { new Picture(name) { Filter = filter } };

    public static SceneObject Button(Rect rect, ButtonLook look, Action clicked) =>
        new(look.Text.Length > 0 ? look.Text : "Button", rect) { new Button(look, clicked) };

    /// <summary>Creates a badge for the upper right corner of the object to which it is added.</summary>
    public static SceneObject Marker(Tones tones, string text = "", float radius = 22) =>
        new("Marker", new() { AnchorMin = Vector2.One, AnchorMax = Vector2.One, Position = new(-radius * 0.4f, -radius * 0.4f) })
        {
            new Marker(new(tones, text, radius)),
        };

    private static SceneObject With(SceneObject item, ReadOnlySpan<SceneObject> children)
    {
        foreach (var child in children) item.Add(child);
        return item;
    }
}
