using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit.Figures;

/// <summary>What has happened to a unit, as far as it can be seen.</summary>
[Flags]
public enum UnitLook
{
    Normal = 0,
    Frozen = 1,
    Poisoned = 2,
    Stunned = 4,
    ArmourBroken = 8,
    Electrified = 16,
    Thorny = 32,
    Sport = 64,
    Sluggish = 128,
}

/// <summary>Draws a unit on its way. First the grounds of all units are drawn, then all bodies from the back to the front, then all signs.</summary>
/// <param name="size">The width of the unit's picture: 84 to 118, or 190 for a boss.</param>
public sealed class UnitFigure(Atlas atlas, string picture, float size, bool isBoss = false)
{
    private const float Lean = -0.07f, MostTilt = 1.2f;

    private static readonly SKColor PoisonGreen = Palette.Rgb(0x7ED321);

    public static readonly TextStyle NumberStyle = Lettering.Loud(25);

    private readonly Sprite _normal = atlas.Get(new PictureArt(picture, size)), _mirrored = atlas.Get(new PictureArt(picture, size, Mirrored: true));
    private readonly Sprite _ground = atlas.Get(new GroundLook(MathF.Round(size * 0.36f), MathF.Round(size * 0.11f)));
    private readonly Sprite _dizzy = atlas.Get(new PictureArt("effects/dizzy", 48));
    private readonly Sprite _snow = atlas.Get(new PictureArt("effects/snow", MathF.Round(size * 0.36f)));
    private readonly Sprite _bubble = atlas.Get(new PictureArt("effects/bubble", 28));
    private readonly Sprite _armour = atlas.Get(new BrokenArmourLook());
    private readonly Sprite _shoe = atlas.Get(new PictureArt("powerups/14-sports-zombies", 44));
    private readonly Sprite _breakfast = atlas.Get(new PictureArt("powerups/16-sluggish-zombies", 40));
    private readonly Sprite _thorn = atlas.Get(new ThornLook());
    private readonly Sprite _spark = atlas.Get(new GlowLook(Palette.Rgb(0x6FD8FF).Fade(0.7f), 70));
    private Sprite? _body, _white, _health;
    private int _healthStep = -1;

    public UnitLook Look
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            Dress();
        }
    }

    /// <summary>The share of the unit's health that is left, from 0 to 1.</summary>
    public float Health
    {
        set
        {
            var step = (int)MathF.Ceiling(Math.Clamp(value, 0, 1) * HealthLook.Steps);
            if (step == _healthStep) return;
            _healthStep = step;
            // Widths in steps of 8 let units of similar sizes share their bars.
            _health = atlas.Get(new HealthLook(MathF.Round(size * 0.74f / 8) * 8, isBoss ? 16 : 10, step));
        }
    }

    /// <summary>Whether the unit looks the other way. Then its picture is mirrored.</summary>
    public bool LooksBack
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            _white = null;
            Dress();
        }
    }

    /// <summary>How much the unit is squashed (above 1) or stretched (below 1). Its area stays the same.</summary>
    public float Breadth { get; set; } = 1;

    public bool IsFlashing
    {
        get;
        set
        {
            if (value) _white ??= GetPicture(Filters.White);
            field = value;
        }
    }

    public float Scale { get; set; } = 1;

    /// <summary>How far the unit has tipped over, from 0 to 1.</summary>
    public float Fall { get; set; }

    /// <summary>How many hops the unit makes in a second.</summary>
    public float Pace { get; set; } = 3;

    /// <summary>How high the unit hops: 1 as usual, 0 if it stands still.</summary>
    public float Stride { get; set; } = 1;

    /// <summary>The text above the health bar: the health that is left.</summary>
    public string Number { get; set; } = "";

    /// <summary>Whether only the health bar is shown, without the number.</summary>
    public bool HidesNumber { get; set; }

    /// <summary>How far the health bar and its number are above their usual place, for example to leave room for those of another unit.</summary>
    public float HealthLift { get; set; }

    public void DrawGround(SpriteBatch batch, float x, float y) => batch.Add(_ground, x, y + size * 0.44f);

    public void DrawBody(SpriteBatch batch, float x, float y, float time)
    {
        var step = Is(UnitLook.Frozen) ? 0 : Stride * MathF.Sin(time * Pace * MathF.PI);
        var side = LooksBack ? -1 : 1;
        var (tilt, foot) = (side * Fall * MostTilt, size * 0.44f);
        batch.AddStretched(
            Body,
            x + MathF.Sin(tilt) * foot * Scale,
            y + foot - MathF.Cos(tilt) * foot * Scale - MathF.Abs(step) * 7,
            Breadth * Scale,
            Scale / Breadth,
            side * Lean + step * 0.07f + tilt);
    }

    /// <param name="letters">The letters of the numbers, made once for all units from <see cref="NumberStyle"/>.</param>
    /// <param name="top">The highest place at which health is shown.</param>
    public void DrawSigns(SpriteBatch batch, float x, float y, float time, SpriteText letters, float top = float.MinValue)
    {
        if (Is(UnitLook.Frozen)) batch.Add(_snow, x + size * 0.3f, y - size * 0.3f);
        if (Is(UnitLook.Poisoned))
        {
            var rise = time * 0.9f % 1;
            batch.Add(_bubble, x - size * 0.28f, y - size * (0.2f + 0.25f * rise), 0.5f + 0.4f * rise, tint: PoisonGreen, alpha: 1 - rise * rise);
            rise = (rise + 0.5f) % 1;
            batch.Add(_bubble, x + size * 0.26f, y - size * (0.25f + 0.25f * rise), 0.6f + 0.5f * rise, tint: PoisonGreen, alpha: 1 - rise * rise);
        }
        if (Is(UnitLook.Stunned)) batch.Add(_dizzy, x, y - size * 0.4f, size / 100, 0.25f * MathF.Sin(time * 7));
        if (Is(UnitLook.ArmourBroken)) batch.Add(_armour, x + size * 0.34f, y + size * 0.24f);
        if (Is(UnitLook.Sport)) batch.Add(_shoe, x + size * 0.26f, y + size * (0.4f - 0.05f * MathF.Abs(MathF.Sin(time * 12))), size / 100);
        if (Is(UnitLook.Sluggish)) batch.Add(_breakfast, x - size * 0.34f, y + size * 0.22f, size / 100, 0.15f * MathF.Sin(time * 4));
        if (Is(UnitLook.Electrified))
        {
            batch.Add(_spark, x, y, size / 100, alpha: 0.6f + 0.4f * MathF.Sin(time * 31));
            Lightning.Draw(batch, x - size * 0.4f, y - size * 0.2f, x + size * 0.42f, y + size * 0.24f, time, 0.6f);
        }
        if (Is(UnitLook.Thorny))
        {
            ReadOnlySpan<float> angles = [-2.1f, -1.5f, -0.9f, 0.9f, 1.5f, 2.1f];
            foreach (var angle in angles)
                batch.Add(_thorn, x + size * 0.38f * MathF.Sin(angle), y + size * (0.1f - 0.38f * MathF.Cos(angle)), size / 130, angle);
        }
        var number = Math.Max(y - size * 0.6f - (isBoss ? 18 : 13), top + (isBoss ? 24 : 16));
        // If there is no room above, the health goes below its usual place.
        number += number - HealthLift < top ? HealthLift : -HealthLift;
        if (_health is not null) batch.Add(_health, x, number + (isBoss ? 23 : 18));
        if (Number.Length > 0 && !HidesNumber) letters.Draw(batch, Number, x, number, isBoss ? 1.5f : 1);
    }

    private Sprite Body => (IsFlashing ? _white : _body) ?? (LooksBack ? _mirrored : _normal);

    /// <summary>Chooses the picture for a frozen or poisoned unit. A boss keeps his usual one, as he would look frozen nearly all the time.</summary>
    private void Dress() =>
        _body = isBoss ? null : Is(UnitLook.Frozen) ? GetPicture(Filters.FrozenUnit) : Is(UnitLook.Poisoned) ? GetPicture(Filters.Poisoned) : null;

    private Sprite GetPicture(SKColorFilter filter) => atlas.Get(new PictureArt(picture, size, filter, LooksBack));

    private bool Is(UnitLook look) => (Look & look) != 0;

    private sealed record ThornLook : Artwork
    {
        public override SKRect Measure(Assets assets) => Box.Centred(0, 0, 32, 44);

        public override void Paint(Painter painter) =>
            painter.Canvas.Fill([new(-9, 9), new(9, 9), new(0, -13)], new(Palette.Rgb(0xB6F04A), Palette.Rgb(0x3F9A1E)), 5, Palette.Ink);
    }

    private sealed record BrokenArmourLook : Artwork
    {
        public override SKRect Measure(Assets assets) => Box.Centred(0, 0, 54, 54);

        public override void Paint(Painter painter)
        {
            painter.Picture("ui/armor", 0, 0, 46);
            painter.Canvas.Line(-16, 18, 16, -16, 7, Palette.Red.Full);
        }
    }
}
