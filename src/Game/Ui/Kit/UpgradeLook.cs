using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The face of the button that each kind of tower has during a battle: its picture, and below that a field for what a press does.</summary>
public abstract record TowerButtonLook : FaceLook
{
    private const float DesignWidth = 200;

    protected TowerButtonLook(string picture, ERarityType rarity) =>
        (Picture, Rarity, Tones, Lip, Radius) = (picture, rarity, Palette.Of(rarity), 8, 28);

    public string Picture { get; init; }

    public ERarityType Rarity { get; init; }

    /// <summary>A number beside the picture, for example how many towers of the kind stand there, if that makes them stronger. 0 for none.</summary>
    public int Count { get; init; }

    public TalentMark? Talents { get; init; }

    /// <summary>Whether a lock hangs on the button: it can't be used now, whatever the player has.</summary>
    public bool IsLocked { get; init; }

    /// <summary>The colours of the rarity, which the button keeps even if it is disabled.</summary>
    protected override Tones Colours => Tones;

    /// <summary>Whether the button looks as if it can be pressed.</summary>
    protected virtual bool IsLit => IsAffordable && !IsDisabled;

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(Face, new(Tones.Shine, Tones.Full));
        var unit = Width / DesignWidth;
        var inside = Face.Inflate(-8 * unit) with { Radius = 22 * unit };
        canvas.Save();
        canvas.Clip(inside);
        canvas.Fill(inside, Tones.Face);
        canvas.Glow(Width / 2, 72 * unit, 90 * unit, SKColors.White.Fade(0.67f), SKColors.White.WithAlpha(0));
        painter.Picture(Picture, Width / 2, 74 * unit, 140 * unit, 1, IsLit ? null : Filters.NotAffordable);
        canvas.Restore();
        Talents?.Paint(painter, 32, 68, 44);
        PaintField(painter, new(14, Height - 60, Width - 28, 48, 20));
        if (Count == 0) return;
        // The number leaves room above it for the sign of the week.
        canvas.Fill(Box.Circle(Width - 32, Height - 84, 22), Palette.Ink);
        painter.Write($"{Count}", Width - 32, Height - 74, Lettering.Value(29, Palette.YellowText));
    }

    /// <summary>Paints the field below the picture.</summary>
    protected abstract void PaintField(Painter painter, Box field);

    /// <summary>Paints the empty field. If the button is locked, a lock fills it, and nothing else has room there.</summary>
    protected void PaintGround(Painter painter, Box field)
    {
        painter.Canvas.Fill(field, (IsLit ? Palette.Green : Palette.Grey).Face, 4, Palette.Ink);
        painter.Canvas.Fill(new Box(field.X + 6, field.Y + 4, field.Width - 12, 16, 8), SKColors.White.Fade(0.35f));
        if (IsLocked) painter.Picture("ui/lock", field.CentreX, field.CentreY, 58);
    }
}

/// <summary>The face of the button that upgrades all towers of a kind.</summary>
/// <param name="Price">The price in mana. Null at the highest level.</param>
public sealed record UpgradeLook(string Picture, ERarityType Rarity, int Level, string? Price) : TowerButtonLook(Picture, Rarity)
{
    /// <summary>The text that stands in place of the price at the highest level.</summary>
    public string TopLevel { get; init; } = "MAX";

    /// <summary>The text for the level, with {0} in place of the number. It has to be very short.</summary>
    public string LevelText { get; init; } = "{0}";

    /// <summary>
    /// Whether the player may not upgrade yet, as in a lesson of the tutorial. Then the price is grey, so that it doesn't tempt him.
    /// </summary>
    public bool IsShut { get; init; }

    protected override bool IsLit => Price is null || base.IsLit;

    public override void Paint(Painter painter)
    {
        base.Paint(painter);
        painter.Canvas.Fill(new Box(8, 8, 66, 36, 14), Palette.Ink);
        painter.Write(LevelText.With(Level), 41, 35, Lettering.Value(27, SKColors.White), TextAlign.Centre, 58);
    }

    protected override void PaintField(Painter painter, Box field)
    {
        if (Price is null)
        {
            painter.Canvas.Fill(field, Tones.Lip);
            painter.Write(TopLevel, field.CentreX, field.CentreY + 14, Lettering.Loud(38, Palette.YellowText), TextAlign.Centre, field.Width - 16);
            return;
        }
        PaintGround(painter, field);
        if (IsLocked) return;
        painter.Picture("items/mana", field.X + 36, field.CentreY - 1, 46, IsShut ? 0.5f : 1, IsShut ? Filters.NotFound : null);
        var colour = IsLit ? SKColors.White : IsShut ? Palette.IdlePrice : Palette.Rgb(0xFFD0CC);
        painter.Write(Price, field.CentreX + 20, field.CentreY + 13, Lettering.Loud(38, colour), TextAlign.Centre, field.Width - 70);
    }
}

/// <summary>The face of the button that uses the skill of a kind of tower. Such kinds have no upgrades.</summary>
/// <param name="Text">The seconds until the skill is ready, or a word that it is.</param>
public sealed record TowerSkillLook(string Picture, ERarityType Rarity, string Text) : TowerButtonLook(Picture, Rarity)
{
    protected override void PaintField(Painter painter, Box field)
    {
        PaintGround(painter, field);
        if (IsLocked) return;
        painter.Write(Text, field.CentreX, field.CentreY + 13, Lettering.Loud(36, SKColors.White), TextAlign.Centre, field.Width - 16);
    }
}

/// <summary>The small card of a kind of tower that a player has in a battle.</summary>
/// <param name="Level">The level to which the player has upgraded the kind. Null for a kind without upgrades.</param>
public sealed record SmallCardLook(string Picture, ERarityType Rarity, int? Level) : Look
{
    public TalentMark? Talents { get; init; }

    /// <summary>How many towers of the kind the player has, if that makes them stronger. Otherwise 0.</summary>
    public int Count { get; init; }

    /// <summary>The text for the level, with {0} in place of the number. It has to be very short.</summary>
    public string LevelText { get; init; } = "{0}";

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, Palette.Of(Rarity));
        var box = new Box(0, 0, Width, Height, 16);
        canvas.Fill(box.Inflate(5), Palette.Ink);
        canvas.Save();
        canvas.Clip(box);
        canvas.Fill(box, tones.Face);
        canvas.Fill(new Box(4, 4, Width - 8, Height * 0.4f, 13), SKColors.White.Fade(0.24f));
        painter.Picture(Picture, Width / 2, Height * (Level is null ? 0.5f : 0.4f), Width * 0.86f);
        if (Level is not null) canvas.Fill(new Box(0, Height - 30, Width, 30), tones.Lip);
        canvas.Restore();
        if (Level is { } level)
            painter.Write(LevelText.With(level), Width / 2, Height - 6, Lettering.Value(25, SKColors.White), TextAlign.Centre, Width - 12);
        Talents?.Paint(painter, 8, 8, 30);
        if (Count == 0) return;
        canvas.Fill(Box.Circle(Width - 15, Height - 44, 15), Palette.Ink);
        painter.Write($"{Count}", Width - 15, Height - 36, Lettering.Value(22, Palette.YellowText));
    }
}
