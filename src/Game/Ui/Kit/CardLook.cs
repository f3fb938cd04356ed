using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>
/// Whether a piece of gear is worn by the hero of the current deck (<see cref="GreenApplied"/>), by that of another one (<see cref="GrayApplied"/>),
/// or by none.
/// </summary>
public enum EAppliedType
{
    None = -1,
    GreenApplied = 0,
    GrayApplied = 1,
}

/// <summary>The look of a card: a tower, a hero, a piece of gear or a reward. It is always painted in its own size, and scaled as a whole.</summary>
/// <param name="Picture">The name of the picture in the content folder, such as "towers/21-electrician".</param>
/// <param name="Level">The text at the lower edge, such as "Lv. 5".</param>
public sealed record CardLook(string Picture, ERarityType Rarity, string Level = "") : Artwork
{
    public const float Width = 243, Height = 318, LowHeight = 200;

    private const float Radius = 30, Middle = Width / 2, Foot = 238;

    /// <summary>The colours of the card. Usually they follow from the rarity.</summary>
    public Tones Tones { get; init; } = Palette.Of(Rarity);

    /// <summary>Whether there is room for the bar of a <see cref="Card"/> below the level.</summary>
    public bool HasBar { get; init; }

    /// <summary>The name of the picture of the faction's shield, or null.</summary>
    public string? Shield { get; init; }

    /// <summary>Whether the shield shines, since the week favours the card's faction.</summary>
    public bool IsFavoured { get; init; }

    /// <summary>The names of the pictures of two more shields, for gear that helps several factions.</summary>
    public (string? Second, string? Third) MoreShields { get; init; }

    /// <summary>The sign for the best talents that the card's level allows. Null if there are none.</summary>
    public TalentMark? Talents { get; init; }

    /// <summary>Where the player can get the card, if he doesn't have it yet. Otherwise null.</summary>
    public string? Source { get; init; }

    /// <summary>A word on the corner, such as "NEW".</summary>
    public string? Sign { get; init; }

    public bool IsChosen { get; init; }

    /// <summary>
    /// Whether the piece of gear lies on the workshop's table. Then it has the frame of a chosen card without the tick, which would mean that a hero
    /// wears it.
    /// </summary>
    public bool IsOnTable { get; init; }

    public EAppliedType Applied { get; init; } = EAppliedType.None;

    /// <summary>Whether the card is darkened with a lock on it: the player has it, but can't choose it now.</summary>
    public bool IsLocked { get; init; }

    /// <summary>Whether the card is lower than usual, as it has little to show.</summary>
    public bool IsLow { get; init; }

    private bool IsFound => Source is null;

    private float Bottom => IsLow ? LowHeight : Height;

    private float FootStart => Bottom - (Height - Foot) + (IsLow ? 14 : 0);

    public override SKRect Measure(Assets assets) => new(-28, -28, Width + 28, Bottom + 40);

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, Tones);
        var box = new Box(0, 0, Width, Bottom, Radius);
        canvas.Shadow(box.Lower(12), Palette.Ink.Fade(0.43f), 9);
        if (IsChosen || IsOnTable)
        {
            canvas.Shadow(box.Inflate(10), Palette.YellowText, 9);
            canvas.Fill(box.Inflate(18), Palette.Ink);
            canvas.Fill(box.Inflate(13), Palette.Yellow.Face);
        }
        canvas.Fill(box, new(tones.Shine, tones.Full), 6, Palette.Ink);

        var inside = box.Inflate(-10) with { Radius = 23 };
        canvas.Save();
        canvas.Clip(inside);
        canvas.Fill(inside, tones.Face);
        PaintPicture(painter);
        canvas.Fill(new Box(0, FootStart, Width, Bottom - FootStart), tones.Lip.Fade(0.92f));
        canvas.Fill(new Box(0, FootStart, Width, 4), SKColors.White.Fade(0.35f));
        canvas.Restore();

        PaintFoot(painter);
        if (IsFavoured) canvas.Glow(38, 38, 66, Palette.YellowText.Fade(0.9f), Palette.YellowText.WithAlpha(0));
        if (Shield is not null) painter.Picture(Shield, IsFavoured ? 38 : 36, 38, IsFavoured ? 82 : 56);
        Talents?.Paint(painter, 36, 96, 46);
        if (MoreShields.Second is { } second) painter.Picture(second, 36, 94, 56);
        if (MoreShields.Third is { } third) painter.Picture(third, 36, 150, 56);
        if (IsLocked) canvas.Fill(box, Palette.Ink.Fade(0.5f));
        if (IsChosen || Applied != EAppliedType.None)
            painter.Picture("ui/check", Width - 34, Sign is null ? 34 : 78, 70, 1, Applied == EAppliedType.GrayApplied ? Filters.NotFound : null);
        else if (IsLocked) painter.Picture("ui/lock", Width - 34, 38, 70);
        if (Sign is not null) CornerSign.Paint(painter, Sign, Width + 8, 22, side: 1, most: 200);
    }

    private void PaintPicture(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Rays(Middle, 130, 230, 12, SKColors.White.Fade(0.3f), 0.13f);
        canvas.Glow(Middle, 125, 130, SKColors.White.Fade(0.67f), SKColors.White.WithAlpha(0));
        canvas.Oval(Middle, 216, 74, 17, Tones.Lip.Fade(0.35f));
        if (IsFound)
        {
            painter.Picture(Picture, Middle, 126, 196);
            return;
        }
        canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink.Fade(0.38f));
        painter.Picture(Picture, Middle, IsLow ? 80 : 126, IsLow ? 136 : 190, 1, Filters.NotFound);
    }

    private void PaintFoot(Painter painter)
    {
        var canvas = painter.Canvas;
        if (!IsFound)
        {
            WriteLines(Source!, (FootStart + Bottom) / 2 - 4, 30);
            painter.Picture("ui/lock", Width - 44, Bottom - 112 + (IsLow ? 12 : 0), 62);
            return;
        }
        if (!HasBar)
        {
            WriteLines(Level, 276, 34);
            return;
        }
        // A hero who isn't called yet has some words there instead of a level.
        var pill = Box.Centred(Middle, Foot, Level.Length > 8 ? 196 : 96, 30, 15);
        canvas.Fill(pill, Tones.Lip, 4, Palette.Ink);
        painter.Write(Level, Middle, 247, Lettering.Value(25, SKColors.White), TextAlign.Centre, pill.Width - 16);

        void WriteLines(string text, float middle, float size)
        {
            using var lines = new TextLayout(painter.Assets.Fonts, text, Lettering.Loud(size) with { LineHeight = 1 }, Width - 32, 61, wraps: true);
            lines.Draw(canvas, new(Middle, middle, 0, 0), TextAlign.Centre);
        }
    }
}
