/*
 * Shows one avatar or frame as a tile that can be tapped. The screen that creates the tile sets
 * IsChosen, and Draw then puts a green rim behind the picture; a tile that isn't owned is drawn
 * half transparent and gets a lock.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Profile;

/// <summary>A widget with an avatar or a frame that the player can choose.</summary>
public sealed class AvatarCell(AvatarLook look, bool isOwned) : PointerArea, IDraw
{
    private Look _look = look, _chosen = new ChosenLook();

    public bool IsChosen { get; set; }

    public void Draw(Painter painter)
    {
        if (IsChosen) painter.Draw(_chosen = _chosen.Fit(Rect.Width, Rect.Height));
        var alpha = painter.Alpha;
        if (!isOwned) painter.Alpha *= 0.5f;
        painter.Draw(_look = _look.Fit(Rect.Width, Rect.Height));
        painter.Alpha = alpha;
    }

    protected override void OnAwake()
    {
        if (!isOwned) Object.Add(Parts.Picture(Rect.At(Rect.Width - 56, Rect.Height - 56, 60, 60), "ui/lock"));
    }

    private sealed record ChosenLook : Look
    {
        /// <summary>
        /// The outer box is inflated by 16 on each side, so 17 covers it with one to spare. Change
        /// this together with the inflation.
        /// </summary>
        protected override (float Sides, float Below) Overhang => (17, 17);

        public override void Paint(Painter painter)
        {
            var box = new Box(0, 0, Width, Height, Width * 0.27f);
            painter.Canvas.Fill(box.Inflate(16), Palette.Ink);
            painter.Canvas.Fill(box.Inflate(11), Palette.Green.Face);
        }
    }
}
