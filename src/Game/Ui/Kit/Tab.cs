using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Sound;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>One tab of the menu's bar along the lower edge. The chosen one rises out of the bar.</summary>
public sealed class Tab(string picture, string name) : PointerArea, IDraw, IClickSound
{
    private const float Small = 116, Large = 158, RiseSeconds = 0.2f;

    private Look _face = new TabFaceLook(name);
    private PictureArt _small = new(picture, Small), _large = new(picture, Large);
    private bool _chosen;
    private double _changedAt = double.NegativeInfinity;

    ESound IClickSound.ClickSound => ESound.UX_OpenScreen;

    /// <summary>The bar lies where the player taps through rewards.</summary>
    public override bool RefusesEarlyClicks => true;

    public bool IsChosen
    {
        get => _chosen;
        set
        {
            if (value == _chosen) return;
            _chosen = value;
            if (IsWorking) _changedAt = Stage.Clock.RealTime;
        }
    }

    /// <summary>Gives the tab another picture and name, as it leads to another page now.</summary>
    public void Show(string newPicture, string newName) => (_face, _small, _large) = (new TabFaceLook(newName), new(newPicture, Small), new(newPicture, Large));

    /// <summary>Whether the position is on the tab. The chosen one rises above the bar.</summary>
    public override bool Covers(Vector2 position) => base.Covers(position) || (_chosen && base.Covers(position - new Vector2(0, 34)));

    public void Draw(Painter painter)
    {
        var time = Math.Clamp((float)(Stage.Clock.RealTime - _changedAt) / RiseSeconds, 0, 1);
        var up = _chosen ? Ease.Back(time) : 1 - Ease.Out(time);
        var width = Rect.Width;
        if (up > 0.01f)
        {
            painter.Draw(_face = _face.Fit(width, Rect.Height + 40), 0, -34 * up);
        }
        var size = float.Lerp(Small, Large, up);
        var art = up < 0.5f ? _small : _large;
        painter.Canvas.Translate(width / 2, float.Lerp(84, 28, up));
        if ((IsPressed ? size * 0.92f : size) / art.Size is not 1 and var scale) painter.Canvas.Scale(scale);
        painter.Draw(art);
    }
}

/// <summary>The field that rises behind the chosen tab, with the tab's name.</summary>
internal sealed record TabFaceLook(string Name) : Look
{
    protected override (float Sides, float Below) Overhang => (24, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        var face = new Box(10, 0, Width - 20, Height + 60, 32);
        canvas.Shadow(face, Palette.Ink.Fade(0.47f), 10);
        canvas.Fill(face, new(Palette.Rgb(0x7FD4FF), Palette.Rgb(0x2A78E4)), 6, Palette.Ink);
        canvas.Line(face, 5, new(SKColors.White.Fade(0.86f), SKColors.White.WithAlpha(0)), 114);
        painter.Write(Name, Width / 2, 180, Lettering.Loud(40), TextAlign.Centre, Width - 44);
    }
}

/// <summary>The bar in which the menu's tabs stand.</summary>
public sealed record TabBarLook : Look
{
    protected override (float Sides, float Below) Overhang => (54, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Shadow(new Box(0, -18, Width, 50), Palette.Ink.Fade(0.47f), 12);
        canvas.Fill(new Box(0, 0, Width, Height), Palette.Hud);
        canvas.Fill(new Box(0, -6, Width, 7), Palette.Ink);
        canvas.Fill(new Box(0, 1, Width, 5), Palette.Rgb(0x8FCBFF).Fade(0.7f));
    }
}
