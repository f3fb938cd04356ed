using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>The usual popup: a light panel with a title on a ribbon and a close button on its corner.</summary>
public abstract class FramedPopup(float width, float height) : PopupScreen
{
    /// <summary>How far the title stands above the panel.</summary>
    private const float TitleOverhang = 48;

    private readonly Visual _ribbon = new(new RibbonLook("", Palette.Blue));
    private SceneObject[] _content = [];
    private SceneObject _body = null!;

    /// <summary>The colours of the ribbon.</summary>
    protected Tones Mood
    {
        set => _ribbon.Look = (RibbonLook)_ribbon.Look with { Tones = value };
    }

    protected string Title
    {
        set => _ribbon.Look = (RibbonLook)_ribbon.Look with { Text = value.ToUpper(Texts) };
    }

    protected virtual float RibbonWidth => 570;

    /// <summary>Of the canvas, for what stands above the title. A high popup makes room for it.</summary>
    protected virtual float FreeAbove => 0;

    /// <summary>For a popup that is only as high as what it was opened for. Set it before it is seen.</summary>
    protected float Height
    {
        set
        {
            var top = (Stage.CanvasSize.Y - value) / 2 - TitleOverhang;
            (_body.Rect!.Height, _body.Rect.Position) = (value, new(0, Math.Min(0, top - FreeAbove)));
        }
    }

    /// <summary>What stands on the panel, measured from its upper left corner. One after the other, the parts pop up.</summary>
    protected abstract IEnumerable<SceneObject> ComposeContent();

    protected sealed override SceneObject ComposeBody()
    {
        var close = new Button(ButtonLook.Close);
        CloseButton = close;
        _content = [.. ComposeContent()];
        var beside = (width - RibbonWidth) / 2;
        // As much on the left as the close button leaves on the right: a long title stays in the middle.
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
