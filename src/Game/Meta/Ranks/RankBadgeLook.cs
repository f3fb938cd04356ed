/*
 * Paints a rank badge in layers on a square of 256 units, which Paint scales to the width of the
 * look: wings at the back, then the shield with the sign of its league, then the number plate. Of
 * turns a rank from the config into the league index, the number within the league and the highest
 * flag, and these three values choose colours, wings, sign and crown. The init flags switch layers
 * off or on, or tint the finished badge. League is used directly as an index into the colour
 * tables, so it has to stay within their range.
 */
using Corvane.Config.Ranks;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Ranks;

/// <summary>
/// Draws the badge of a rank. The higher the rank is in its league, the more wings the badge has. The highest rank of a league also has a golden rim
/// and a crown.
/// </summary>
/// <param name="League">The index of the league, from 0.</param>
/// <param name="Rank">The number of the rank within its league, from 1.</param>
/// <param name="IsHighest">Whether the rank is the highest of its league.</param>
public sealed record RankBadgeLook(int League, int Rank, bool IsHighest) : Look
{
    /// <summary>
    /// Counts pairs of wings: rank 1 has none, rank 2 has one pair, and from rank 4 on it stays at
    /// three.
    /// </summary>
    private const int MostWings = 3;

    private static readonly string[] Numbers = ["I", "II", "III", "IV", "V"];

    /// <summary>
    /// Indexed by League, as is Moods, so a new league needs an entry in both tables. Six entries
    /// allow the indexes 0 to 5.
    /// </summary>
    private static readonly (uint Rim, uint Light, uint Full)[] Colours =
        [
            (0xF0C898, 0xC88A52, 0x8A5228),
            (0xFFFFFF, 0xDCE8F0, 0x9AAEC0),
            (0xFFF3B8, 0xFFE06A, 0xE2900E),
            (0xD8FFF0, 0x6FF0C4, 0x0F968A),
            (0xE4F0FF, 0x8CC8FF, 0x3A5AE6),
            (0xFFE07A, 0xF6A8FF, 0xA024D8),
        ];

    private static readonly Tones[] Moods =
        [
            Palette.Green,
            Palette.Blue,
            Palette.Orange,
            new(Palette.Rgb(0x6FE8C8), Palette.Rgb(0x159A84), Palette.Rgb(0x0A5A52), Palette.Rgb(0xD0FFF2)),
            Palette.Blue,
            Palette.Purple,
        ];

    public bool HasNumber { get; init; }

    /// <summary>Whether the badge is pale, because the player hasn't reached the rank yet.</summary>
    public bool IsAhead { get; init; }

    public bool HasShield { get; init; } = true;

    public bool HasWings { get; init; } = true;

    /// <summary>The colours of the rank's league.</summary>
    public Tones Mood => Moods[League];

    private int Wings => Math.Min(Rank - 1, MostWings);

    /// <summary>
    /// A fifth of the width is about 51 of the 256 units. The wings reach past both sides, and the
    /// number plate ends at 266, 10 units below the square.
    /// </summary>
    protected override (float Sides, float Below) Overhang => (Width * 0.2f, Width * 0.2f);

    public static RankBadgeLook Of(RatingConfig config, RatingPositionData rank)
    {
        var league = config.GetLeague(rank);
        // The league's index is the count of leagues before it. In a league with the ranks 5 to 8,
        // rank 6 becomes number 2, and only rank 8 is the highest.
        return new(config.Leagues.TakeWhile(other => other != league).Count(), rank.RatingNumber - league.Ranks.Min + 1, rank.RatingNumber == league.Ranks.Max);
    }

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        // From here on, coordinates are in units of a 256 square, whatever size the badge is shown
        // in.
        canvas.Scale(Width / 256);
        // SrcATop keeps the transparency of what is below, so the tint colours the badge and not
        // the empty space around it.
        using var pale = IsAhead ? SKColorFilter.CreateBlendMode(Palette.Rgb(0x6A86E0).Fade(0.6f), SKBlendMode.SrcATop) : null;
        using var layer = new SKPaint { ColorFilter = pale };
        // The layer collects the whole badge and is tinted once when it is restored. It needs a
        // Restore of its own before the one that undoes the scale.
        if (IsAhead) canvas.SaveLayer(layer);
        if (HasWings) PaintWings(canvas);
        if (HasShield) PaintShield(painter);
        if (HasNumber) PaintNumber(painter);
        if (IsAhead) canvas.Restore();
        canvas.Restore();
    }

    private void PaintWings(SKCanvas canvas)
    {
        // Goes from the highest wing to the lowest, so that a lower wing covers the root of the
        // one above. The wings 0, 1 and 2 sit at the heights 168, 126 and 84 and are turned by 34,
        // 40 and 46 degrees.
        for (var wing = Wings - 1; wing >= 0; wing--)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                canvas.Save();
                canvas.Translate(128 + side * 84, 168 - wing * 42);
                // A scale of −1 mirrors the feather, so one path serves both sides. It comes after
                // the shift, which already holds the side.
                canvas.Scale(side, 1);
                canvas.RotateDegrees(-34 - 6 * wing);
                using var builder = new SKPathBuilder();
                builder.MoveTo(-16, -22);
                builder.CubicTo(20, -34, 58, -30, 84, -8);
                builder.CubicTo(70, 16, 24, 26, -16, 20);
                builder.Close();
                using var feather = builder.Detach();
                canvas.Fill(feather, new(Palette.Rgb(0xFFFFFF), Palette.Rgb(0xC4D4E8)), 7, Palette.Ink);
                canvas.Restore();
            }
    }

    private void PaintShield(Painter painter)
    {
        var (canvas, colours) = (painter.Canvas, Colours[League]);
        using var rim = Shield(1);
        // The smaller shield lies inside the larger one, and the border left between them is the
        // rim.
        using var field = Shield(0.84f);
        canvas.Fill(rim, IsHighest ? Palette.Yellow.Face : Palette.Rgb(colours.Rim), 8, Palette.Ink);
        canvas.Fill(field, new(Palette.Rgb(colours.Light), Palette.Rgb(colours.Full)));
        canvas.Save();
        // Keeps the shade over the right half inside the field. The clip is lifted again before
        // the sign is painted.
        canvas.ClipPath(field);
        canvas.Fill(new Box(128, 0, 128, 256), Palette.Ink.Fade(0.1f));
        canvas.Restore();
        PaintSign(painter);
        if (!IsHighest) return;
        canvas.Save();
        // Puts the crown's centre at the top tip of the shield, where it is about 50 units wide
        // after scaling.
        canvas.Translate(128, -4);
        canvas.Scale(0.42f);
        PaintCrown(canvas);
        canvas.Restore();
    }

    private void PaintSign(Painter painter)
    {
        var canvas = painter.Canvas;
        // The leagues 0 to 4 have a sign of their own, and any later one gets a large crown. The
        // highest rank of league 5 thus has two crowns, one as the sign and one on top.
        switch (League)
        {
            case 0: painter.Picture("props/wood", 128, 124, 132); break;
            case 1: PaintCompass(canvas); break;
            case 2: painter.Picture("projectiles/axe", 128, 122, 132); break;
            case 3: painter.Picture("props/helmet", 128, 118, 138); break;
            case 4: painter.Picture("ui/trophy", 128, 122, 140); break;
            default:
                canvas.Save();
                canvas.Translate(128, 126);
                PaintCrown(canvas);
                canvas.Restore();
                break;
        }
    }

    private static void PaintCompass(SKCanvas canvas)
    {
        canvas.Oval(128, 52, 15, 15, Palette.Ink);
        canvas.Oval(128, 52, 11, 11, Palette.Yellow.Face);
        canvas.Oval(128, 122, 68, 68, Palette.Ink);
        canvas.Oval(128, 122, 63, 63, Palette.Yellow.Face);
        canvas.Oval(128, 122, 50, 50, new(SKColors.White, Palette.Rgb(0xD4DCEA)));
        for (var i = 0; i < 12; i++)
        {
            // The angle runs clockwise from the top, because the cosine is subtracted while y
            // grows downwards. Mark 0 goes from (128, 78) to (128, 88); every third mark is 10
            // long, the others 5.
            var (sine, cosine) = MathF.SinCos(i * MathF.PI / 6);
            var length = i % 3 == 0 ? 10 : 5;
            canvas.Line(128 + sine * 44, 122 - cosine * 44, 128 + sine * (44 - length), 122 - cosine * (44 - length), 4, Palette.Grey.Full);
        }
        // Both halves of the needle share the edge from (118, 114) to (138, 130), so they meet
        // without a gap.
        canvas.Fill([new(155, 84), new(138, 130), new(118, 114)], Palette.Red.Face, 4, Palette.Ink);
        canvas.Fill([new(101, 160), new(118, 114), new(138, 130)], Palette.Rgb(0x5A6680), 4, Palette.Ink);
        canvas.Oval(128, 122, 7, 7, Palette.Yellow.Light);
    }

    /// <summary>Draws a crown that is about 120 units wide, with its centre at the origin.</summary>
    private static void PaintCrown(SKCanvas canvas)
    {
        canvas.Fill([new(-46, 44), new(-62, -22), new(-30, 4), new(0, -46), new(30, 4), new(62, -22), new(46, 44)], Palette.Gold, 8, Palette.Ink);
        canvas.Fill(new Box(-44, 24, 88, 14, 5), Palette.Orange.Full.Fade(0.5f));
        // The first three balls sit on the tips of the crown, the last three are gems on its body.
        foreach (var (x, y, colour) in (ReadOnlySpan<(int, int, Tones)>)
        [
            (-62, -26, Palette.Yellow),
            (0, -52, Palette.Yellow),
            (62, -26, Palette.Yellow),
            (0, 10, Palette.Blue),
            (-28, 16, Palette.Red),
            (28, 16, Palette.Red),
        ])
        {
            canvas.Oval(x, y, 11, 11, Palette.Ink);
            canvas.Oval(x, y, 7.5f, 7.5f, colour.Face);
        }
    }

    private void PaintNumber(Painter painter)
    {
        painter.Canvas.Fill(new Box(72, 204, 112, 62, 16), Palette.Ink);
        painter.Canvas.Fill(new Box(78, 210, 100, 50, 12), Palette.Blue.Face);
        // A rank above 5 keeps the last numeral: 7 is cut to 5 and reads entry 4, "V". The rank
        // has to be at least 1.
        painter.Write(Numbers[Math.Min(Rank, Numbers.Length) - 1], 128, 252, Lettering.Loud(50), TextAlign.Centre);
    }

    /// <summary>
    /// The caller owns the path and has to dispose of it.
    /// </summary>
    private static SKPath Shield(float size)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(128, 6);
        path.CubicTo(100, 28, 60, 38, 20, 38);
        path.LineTo(20, 108);
        path.CubicTo(20, 176, 70, 226, 128, 252);
        path.CubicTo(186, 226, 236, 176, 236, 108);
        path.LineTo(236, 38);
        path.CubicTo(196, 38, 156, 28, 128, 6);
        path.Close();
        var shield = path.Detach();
        // Scales around a point near the middle, so that shields of different sizes stay
        // concentric. At 0.84, the corner (20, 38) moves to about (37, 52).
        shield.Transform(SKMatrix.CreateScale(size, size, 128, 124));
        return shield;
    }
}
