/*
 * Paints a sky over the whole rectangle and, on awaking, adds a child whose moving material shows
 * a faint, tilted picture.
 */
using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The background of the menu's pages: a blue sky in which small pictures drift.</summary>
/// <param name="sign">The name of the picture that drifts there. It should fit the page.</param>
public sealed class MenuGround(string sign) : Behaviour, ICover
{
    private Look _sky = new SkyLook();

    public bool Hides(float alpha) => alpha >= 1;

    /// <summary>
    /// Fit returns the same record while the size stays the same, so storing its result means a new
    /// sky only after a resize.
    /// </summary>
    public void Draw(Painter painter) => painter.Draw(_sky = _sky.Fit(Rect.Width, Rect.Height));

    protected override void OnAwake()
    {
        var signs = new SceneObject("Signs", Rect.Fill())
        {
            new ImageMaterialMoving(new SignLook(sign)) { Speed = 0.08f, Direction = Vector2.UnitY, IsStaggered = true },
        };
        Object.Add(signs);
        // Puts the signs ahead of children that the object already had when it awoke.
        signs.MoveToIndex(0);
    }

    private sealed record SkyLook : Look
    {
        public override bool IsOpaque => true;

        public override bool IsSoft => true;

        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            painter.Canvas.Fill(new Box(0, 0, Width, Height), Palette.Menu);
            painter.Canvas.Glow(Width / 2, 500, 900, SKColors.White.Fade(0.18f));
        }
    }

    private sealed record SignLook(string Picture) : Artwork
    {
        private const float Column = 160, Row = 150;

        public override SKRect Measure(Assets assets) => new(0, 0, Column, Row);

        public override void Paint(Painter painter)
        {
            // Shifting to (80, 75) before turning tilts the picture about the middle of its cell.
            // At 78 units it then spans about 98, which fits into 160 by 150.
            painter.Canvas.Translate(Column / 2, Row / 2);
            painter.Canvas.RotateDegrees(-18);
            painter.Picture(Picture, 0, 0, 78, 0.07f, Filters.White);
        }
    }
}
