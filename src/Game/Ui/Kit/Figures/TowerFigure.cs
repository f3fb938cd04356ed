using Corvane.Data;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit.Figures;

/// <summary>What has happened to a tower, as far as it changes the tower's picture.</summary>
public enum TowerLook
{
    Normal,
    Frozen,
    Asleep,

    /// <summary>The player drags another tower that can't be merged with this one.</summary>
    CannotMerge,
}

/// <summary>
/// Draws a tower of the board. The board first draws the grounds of all towers, then all bodies from the back to the front, then all signs, so that
/// each kind goes through the sprite batch in one stroke.
/// </summary>
public sealed class TowerFigure(Atlas atlas, string picture, ETowerClassType towerClass)
{
    private const float BreathSeconds = 1.6f;

    private static readonly SKColor SecondPhase = Palette.Rgb(0x6FD8FF).Fade(0.75f);
    private static readonly SKColor ThirdPhase = Palette.Rgb(0xFF8A2A).Fade(0.9f);
    private static readonly SKColor FourthPhase = Palette.Rgb(0xF0559E).Fade(0.9f);

    private readonly Sprite _disc = atlas.Get(new DiscLook(Palette.Of(towerClass)));
    private readonly bool _hasAura = towerClass.HasFlag(ETowerClassType.Auragenerator);
    private readonly Sprite _normal = atlas.Get(new PictureArt(picture, 120));
    private Sprite? _body, _white, _badge, _chip, _secondChip, _progress;
    private int _tier, _progressStep = -1;

    public TowerLook Look
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            // The sprite is asked for before the frame is drawn. Otherwise the tower would be invisible for a moment.
            _body = value switch
            {
                TowerLook.Frozen => atlas.Get(new PictureArt(picture, 120, Filters.FrozenTower)),
                TowerLook.Asleep => atlas.Get(new PictureArt(picture, 120, Filters.Asleep)),
                TowerLook.CannotMerge => atlas.Get(new PictureArt(picture, 120, Filters.CannotMerge)),
                _ => _normal,
            };
        }
    }

    /// <summary>Whether the tower that the player drags can be dropped here. Then the place has a green frame.</summary>
    public bool IsDropTarget { get; set; }

    public int Tier
    {
        get => _tier;
        set
        {
            if (value == _tier) return;
            _tier = value;
            _badge = atlas.Get(new TierBadgeLook(value));
        }
    }

    /// <summary>The light on the place, for towers that change in phases. There are lights for 2, 3 and 4.</summary>
    public int Phase { get; set; } = 1;

    /// <summary>Up to two signs for effects that the tower is under.</summary>
    public (ChipLook? First, ChipLook? Second) Chips
    {
        set => (_chip, _secondChip) = (Get(value.First), Get(value.Second));
    }

    /// <summary>How full the bar below the tower is, from 0 to 1. Null for no bar.</summary>
    public float? Progress
    {
        set
        {
            var step = value is { } share ? (int)(share * HealthLook.Steps) : -1;
            if (step == _progressStep) return;
            _progressStep = step;
            _progress = step < 0 ? null : atlas.Get(new HealthLook(64, 9, step) { Colour = Palette.Blue.Face });
        }
    }

    /// <summary>How far the tower is above its place, while it jumps or falls.</summary>
    public float Lift { get; set; }

    /// <summary>How much the tower is squashed (above 1) or stretched (below 1). Its area stays the same.</summary>
    public float Breadth { get; set; } = 1;

    public float Scale { get; set; } = 1;

    /// <summary>How far the tower leans to the right, in radians.</summary>
    public float Lean { get; set; }

    /// <summary>Whether the whole tower is white, as for a moment after a change.</summary>
    public bool IsFlashing
    {
        get;
        set
        {
            field = value;
            if (value) _white ??= atlas.Get(new PictureArt(picture, 120, Filters.White));
        }
    }

    public void DrawGround(SpriteBatch batch, float x, float y, float time)
    {
        if (IsDropTarget) batch.Add(atlas.Get(Places.Partner), x, y, 1 + 0.03f * MathF.Sin(time * 6));
        else if (Phase > 1)
        {
            batch.Add(atlas.Get(Phase switch { 2 => Places.Second, 3 => Places.Third, _ => Places.Fourth }), x, y);
            if (Phase == 3) batch.Add(atlas.Get(Places.Rays), x, y, 1, time * 0.4f);
        }
        if (_hasAura) batch.Add(atlas.Get(Places.Aura), x, y, Scale * (1 + 0.04f * MathF.Sin(time * 2.5f)));
        batch.Add(_disc, x, y, Scale);
        if (Tier >= 5) batch.Add(atlas.Get(Places.Glow), x, y, Scale * (1 + 0.04f * MathF.Sin(time * 3)), tint: Palette.OfTier(Tier));
    }

    /// <param name="time">In seconds. With another start for each tower, they don't all breathe together.</param>
    public void DrawBody(SpriteBatch batch, float x, float y, float time)
    {
        var still = Look is TowerLook.Frozen or TowerLook.CannotMerge;
        var breath = still ? 0 : 0.5f - 0.5f * MathF.Cos(time % BreathSeconds / BreathSeconds * MathF.Tau);
        var breadth = Breadth * (1 + 0.02f * (1 - 2 * breath));
        // The tower is squashed and turned around its foot.
        var foot = 42 * Scale;
        var (scaleX, scaleY) = (Scale * breadth, Scale / breadth);
        var height = 60 * scaleY;
        batch.AddStretched(
            Body, x + MathF.Sin(Lean) * height, y + foot - MathF.Cos(Lean) * height - 6 * breath - Lift, scaleX, scaleY, Lean);
        if (Look == TowerLook.Frozen) batch.AddStretched(atlas.Get(Places.Ice), x, y, Scale, Scale);
    }

    public void DrawSigns(SpriteBatch batch, float x, float y, float time)
    {
        if (Phase == 3)
        {
            var flicker = 1 + 0.12f * MathF.Sin(time * 17);
            batch.Add(atlas.Get(Places.Flame), x - 52, y - 34, flicker);
            batch.Add(atlas.Get(Places.Flame), x + 54, y - 40, 1.9f - flicker);
        }
        if (Phase == 4)
        {
            Lightning.Draw(batch, x - 58, y + 34, x - 46, y - 42, time, strength: 0.4f);
            Lightning.Draw(batch, x + 46, y - 52, x + 58, y + 14, time, strength: 0.4f);
        }
        if (Look == TowerLook.Asleep) batch.Add(atlas.Get(Places.Snore), x + 36, y - 52 - 6 * MathF.Sin(time * 2), 1 + 0.1f * MathF.Sin(time * 2));
        if (_progress is not null) batch.Add(_progress, x - 16, y + 56);
        if (_badge is not null) batch.Add(_badge, x + 44 * Scale, y + 42 * Scale, Scale);
        if (_chip is not null) batch.Add(_chip, x - 44, y - 50);
        if (_secondChip is not null) batch.Add(_secondChip, x - 4, y - 56);
    }

    private Sprite Body => (IsFlashing ? _white : _body) ?? _normal;

    private Sprite? Get(Artwork? artwork) => artwork is null ? null : atlas.Get(artwork);

    private static class Places
    {
        public static readonly LitPlaceLook Partner = new(Palette.Rgb(0x6FE04A), Palette.Rgb(0xB8FF6A).Fade(0.9f), IsLine: true);
        public static readonly LitPlaceLook Second = new(SecondPhase, SKColors.White.Fade(0.78f));
        public static readonly LitPlaceLook Third = new(ThirdPhase, SKColors.White.Fade(0.3f));
        public static readonly LitPlaceLook Fourth = new(FourthPhase, SKColors.White.Fade(0.6f));
        public static readonly RaysLook Rays = new(Palette.Rgb(0xFFF3A0), 12, 92);
        public static readonly AuraLook Aura = new(Palette.Rgb(0x6FD8FF));
        public static readonly GlowLook Glow = new(SKColors.White.Fade(0.75f), 86);
        public static readonly PictureArt Flame = new("effects/fire", 44);
        public static readonly PictureArt Snore = new("effects/zzz", 46);
        public static readonly IceLook Ice = new();
    }
}
