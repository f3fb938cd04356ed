using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>The usual popup: a light panel with a title on a ribbon and a close button on its corner.</summary>
public abstract class FramedPopup(float width, float height) : PopupScreen
{
    /// <summary>How far the title stands out above the panel, in canvas units.</summary>
    private const float TitleOverhang = 48;

    private readonly Visual _ribbon = new(new RibbonLook("", Palette.Blue));
    private SceneObject[] _content = [];
    private SceneObject _body = null!;

    /// <summary>The colours of the title's ribbon.</summary>
    protected Tones Mood
    {
        set => _ribbon.Look = (RibbonLook)_ribbon.Look with { Tones = value };
    }

    protected string Title
    {
        set => _ribbon.Look = (RibbonLook)_ribbon.Look with { Text = value.ToUpper(Texts) };
    }

    protected virtual float RibbonWidth => 570;

    /// <summary>
    /// The canvas units that stay free above the title, for what is shown there. A popup whose <see cref="Height"/> leaves less moves down.
    /// </summary>
    protected virtual float FreeAbove => 0;

    /// <summary>The height of the panel in canvas units, if it depends on the content. Set it before the popup is seen.</summary>
    protected float Height
    {
        set
        {
            var top = (Stage.CanvasSize.Y - value) / 2 - TitleOverhang;
            (_body.Rect!.Height, _body.Rect.Position) = (value, new(0, Math.Min(0, top - FreeAbove)));
        }
    }

    /// <summary>Creates what stands on the panel, placed from its upper left corner. The objects pop up one after the other.</summary>
    protected abstract IEnumerable<SceneObject> ComposeContent();

    protected sealed override SceneObject ComposeBody()
    {
        var close = new Button(ButtonLook.Close);
        CloseButton = close;
        _content = [.. ComposeContent()];
        var beside = (width - RibbonWidth) / 2;
        // On the right, the close button takes some room. The same is left free on the left, so that a long title stays in the middle.
        var room = Math.Max(0, beside - 100);
        _ribbon.Look = (RibbonLook)_ribbon.Look with { Room = (room, room) };
        return _body = new("Popup", Rect.Centre(width, height))
        {
            new Visual(new PanelLook(Palette.LightPanel) { Radius = 56 }),
            _content,
            new SceneObject("Title", Rect.At(beside, -TitleOverhang, RibbonWidth, 100)) { _ribbon },
            new SceneObject("Close", Rect.At(width - 84, -46, 92, 86)) { close },
        };
    }

    protected override void OnAppearing()
    {
        const float first = 0.2f, next = 0.04f;
        for (var i = 0; i < _content.Length; i++)
        {
            var part = _content[i];
            (part.Alpha, part.Transform.LocalScale) = (0, new Vector3(0.8f, 0.8f, 1));
            part.Play(new Sequence().Wait(first + i * next).Then(part.FadeTo(1, 0.1f), part.ScaleTo(1, 0.25f, Ease.Back)));
        }
    }
}
