/*
 * Draws one bonus as a tile that can be tapped. The whole state is in one immutable look: Show and
 * IsLit replace it with a changed copy, and Draw paints whichever is current. At level 0 the tile
 * hides the picture and value behind a question mark. The lab screen calls Show for new levels and
 * sets IsLit to move the frame.
 */
using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Dna;

/// <summary>A widget that shows a bonus of the DNA lab, with a star for each level.</summary>
public sealed class DnaItemView(int id, string icon) : PointerArea, IDraw
{
    /// <summary>
    /// Size is the side of the square. The 56 units that Height adds below it hold the stars.
    /// </summary>
    public const float Size = 196, Height = 252;

    private DnaItemLook _look = new(icon, 0, "", "") { Width = Size, Height = Height };

    public int Id => id;

    public int Level => _look.Level;

    /// <summary>Whether the frame of the running experiment is on this bonus.</summary>
    public bool IsLit
    {
        // Changes the frame alone, so level and value stay as they were last shown.
        set => _look = _look with { IsLit = value };
    }

    /// <summary>Shows the bonus at its level.</summary>
    /// <param name="value">The present value, as a text.</param>
    /// <param name="best">The word that marks the last level.</param>
    public void Show(int level, string value, string best)
    {
        // Compared before the look is replaced, because Level reads from it. A rise from 2 to 3
        // pops, but a reset from 3 to 0 doesn't.
        var hasRisen = level > Level && IsWorking;
        // An empty Best means that the last level isn't reached, and Paint relies on this for the
        // pill's colour and the sign.
        _look = _look with { Level = level, Value = value, Best = level == DnaConfig.MaxLevel ? best : "" };
        if (hasRisen) Object.Pop(1.3f, 0.45f);
    }

    public void Draw(Painter painter) => painter.Draw(_look);

    private sealed record DnaItemLook(string Icon, int Level, string Value, string Best) : Look
    {
        private static readonly Shade Sunk = new(Palette.Rgb(0x34689A), Palette.Rgb(0x2A5080));

        public bool IsLit { get; init; }

        /// <summary>
        /// The lit frame reaches 20 units past the square, and the sign of the last level 18, both
        /// less than the 30 given for the sides.
        /// </summary>
        protected override (float Sides, float Below) Overhang => (30, 20);

        public override void Paint(Painter painter)
        {
            var (canvas, box) = (painter.Canvas, new Box(0, 0, Size, Size, 42));
            // Painted first, so the tile covers the middle. The dark shape is 5 units larger than
            // the yellow one on each side, which leaves a thin outline.
            if (IsLit)
            {
                canvas.Shadow(box.Inflate(12), Palette.YellowText, 9);
                canvas.Fill(box.Inflate(20), Palette.Ink);
                canvas.Fill(box.Inflate(15), Palette.Yellow.Face);
            }
            if (Level > 0)
            {
                painter.Picture(Icon, Size / 2, Size / 2, Size * 1.06f);
                // Runs from y = 160 to 206, so it hangs 10 units over the lower edge of the
                // square.
                var pill = new Box(8, Size - 36, 116, 46, 23);
                canvas.Fill(pill, Best.Length > 0 ? Palette.Yellow.Face : new Shade(Palette.Rgb(0x2F7391), Palette.Rgb(0x1D4C6E)), 5, Palette.Ink);
                painter.Write(Value, pill.CentreX, pill.CentreY + 11, Lettering.Loud(32), TextAlign.Centre, pill.Width - 12);
            }
            else
            {
                canvas.Fill(box, Sunk, 5, Palette.Ink);
                painter.Write("?", Size / 2, Size * 0.68f, Lettering.Loud(120, Palette.Rgb(0xA6D2EE)), TextAlign.Centre);
            }
            // Star indices start at 0, so level 2 lights stars 0 and 1, and the others are faint.
            // The stars are 39 apart, which puts the third at x = 98, the middle of the tile.
            for (var star = 0; star < DnaConfig.MaxLevel; star++)
                painter.Picture("ui/star", 20 + star * 39, Size + 34, 42, star < Level ? 1 : 0.35f, star < Level ? null : Filters.Shadow);
            if (Best.Length == 0) return;
            var sign = Box.Centred(Size - 30, 0, 96, 42, 21);
            canvas.Fill(sign, Palette.Yellow.Face, 5, Palette.Ink);
            painter.Write(Best, sign.CentreX, sign.CentreY + 11, Lettering.Loud(30), TextAlign.Centre, sign.Width - 12);
        }
    }
}
