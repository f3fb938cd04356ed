using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Ui.Items;

/// <summary>The look of a reward that shows only a picture and a count. It can be read at any size.</summary>
public sealed record RewardTileLook(string Picture, string Count, Tones Tones) : Look
{
    /// <summary>A word on the corner, such as "NEW".</summary>
    public string? Sign { get; init; }

    protected override (float Sides, float Below) Overhang => (30, 30);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        var foot = Height * 0.26f;
        painter.Draw(new PanelLook(Tones.Face) { Width = Width, Height = Height, Radius = Width * 0.14f, Outline = 5 });
        var inside = new Box(6, 6, Width - 12, Height - 12, Width * 0.1f);
        canvas.Save();
        canvas.Clip(inside);
        canvas.Rays(Width / 2, (Height - foot) / 2, Width, 14, SKColors.White.Fade(0.2f));
        painter.Picture(Picture, Width / 2, (Height - foot) / 2 + 4, Math.Min(Width * 0.92f, Height - foot - 6));
        canvas.Fill(new Box(0, Height - foot, Width, foot), Tones.Lip);
        canvas.Restore();
        painter.Write(Count, Width / 2, Height - foot * 0.26f, Lettering.Loud(foot * 0.82f), TextAlign.Centre, Width - 12);
        if (Sign is not null) CornerSign.Paint(painter, Sign, Width + 12, 6, side: 1, most: Width + 24);
    }
}
