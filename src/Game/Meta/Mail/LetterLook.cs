/*
 * Paints one row of the mailbox: the background, the emblem, up to three lines of text, and a sign
 * at the right edge for what can still be done with the letter. Paint works from back to front and
 * leaves the raised background to PaintRaised and the sign to PaintState. Being new and having
 * gifts are independent, so a letter that was read can still look raised.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Mail;

/// <summary>Draws a letter's row in the mailbox. Unread letters and those with unclaimed rewards look raised.</summary>
/// <param name="Gifts">The number of unclaimed rewards in the letter.</param>
internal sealed record LetterLook(string Picture, Tones Tones, string Header, string From, string Date, int Gifts) : Look, IText
{
    private static readonly Shade New = new(Palette.Rgb(0xFFF8D0), Palette.Rgb(0xFFDD6A)), Read = new(SKColors.White, Palette.Rgb(0xE6EEFF));
    private static readonly SKColor Arrow = Palette.Rgb(0x9DB2E4), Sender = Palette.Rgb(0x4A5690);

    public bool IsNew { get; init; }

    public bool IsTaken { get; init; }

    /// <summary>The word "new" in the player's language.</summary>
    public string Sign { get; init; } = "";

    string IText.Text => Header;

    protected override (float Sides, float Below) Overhang => (28, 24);

    public override void Paint(Painter painter)
    {
        // The lowest 7 units are the edge of a raised row, so the content is centred on the face
        // above it. A height of 187 gives 90.
        var (canvas, middle) = (painter.Canvas, (Height - 7) / 2);
        if (IsNew || Gifts > 0) PaintRaised(canvas);
        else painter.Draw(new RowLook { Width = Width, Height = Height });
        painter.Draw(new EmblemLook(Picture, Tones) { Width = 124, Height = 124, IsPale = IsTaken }, 26, middle - 62);

        // Without a date, the two other lines move down by 14 to stay centred.
        var drop = Date.Length > 0 ? 0 : 14;
        // The width leaves 180 units on the left for the emblem and 180 on the right for the
        // state.
        painter.Write(Header, 180, middle - 20 + drop, Lettering.Value(39, IsTaken ? Palette.SecondaryText : Palette.DarkText), TextAlign.Left, Width - 360);
        painter.Write(From, 181, middle + 26 + drop, Lettering.Plain(32, IsTaken ? Palette.SecondaryText : Sender), TextAlign.Left, Width - 360);
        if (Date.Length > 0) painter.Write(Date, 181, middle + 64, Lettering.Plain(28, Palette.SecondaryText), TextAlign.Left);
        PaintState(painter, Width - 88, middle);
    }

    private void PaintRaised(SKCanvas canvas)
    {
        var box = new Box(0, 0, Width, Height, 34);
        canvas.Shadow(box.Lower(8), Palette.Ink.Fade(0.3f), 8);
        canvas.Fill(box, IsNew ? Palette.Rgb(0xE0A020) : Arrow, 5, Palette.Ink);
        // The face is 7 units shorter than the box below it, so the darker colour remains visible
        // as an edge.
        canvas.Fill(box.Taller(-7), IsNew ? New : Read);
    }

    private void PaintState(Painter painter, float x, float y)
    {
        var canvas = painter.Canvas;
        // Unclaimed gifts go first, then the check for a claimed letter. The arrow remains for
        // letters without rewards.
        if (Gifts > 0)
        {
            painter.PictureShadow("ui/gift", x, y, 116);
            painter.Picture("ui/gift", x, y, 116);
            painter.Draw(new MarkerLook(Palette.Green, $"{Gifts}", 25), x + 50, y - 48);
        }
        else if (IsTaken) painter.Picture("ui/check", x, y, 68);
        else
        {
            canvas.Line(x - 10, y - 20, x + 10, y, 10, Arrow);
            canvas.Line(x + 10, y, x - 10, y + 20, 10, Arrow);
        }
        if (IsNew) CornerSign.Paint(painter, Sign, 1, 20, side: -1, most: 190);
    }
}
