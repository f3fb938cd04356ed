using Corvane.Data;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>All colours of the game.</summary>
public static class Palette
{
    /// <summary>The colour of all outlines.</summary>
    public static readonly SKColor Ink = Rgb(0x1B1B3A);

    /// <summary>For buttons that go on, buy, upgrade or claim something.</summary>
    public static readonly Tones Green = Tones(0xA6EE3F, 0x4FBE1B, 0x2C7C12, 0xE4FFB0);

    /// <summary>For the main action of a page, for progress, and for what is chosen.</summary>
    public static readonly Tones Yellow = Tones(0xFFE14A, 0xFFA812, 0xC26405, 0xFFF8C0);

    /// <summary>For all other actions.</summary>
    public static readonly Tones Blue = Tones(0x6AD0FF, 0x2482F2, 0x1450AE, 0xD2F3FF);

    public static readonly Tones Purple = Tones(0xD98AFF, 0x8A2FE2, 0x571A9C, 0xF3D8FF);

    /// <summary>For closing, for danger, and for badges that ask the player to take something.</summary>
    public static readonly Tones Red = Tones(0xFF8B74, 0xE5303E, 0x9C1430, 0xFFD3C8);

    /// <summary>For offers and new things.</summary>
    public static readonly Tones Orange = Tones(0xFFB54A, 0xF26A1B, 0xA83A0A, 0xFFE6BE);

    /// <summary>For offers of saved-up gems, and of the last card that the player lacks.</summary>
    public static readonly Tones Pink = Tones(0xFFB0D8, 0xE85AA8, 0x9C1E68, 0xFFE0F0);

    /// <summary>For what is disabled, and for cancelling.</summary>
    public static readonly Tones Grey = Tones(0xC6CEDD, 0x8F9AB0, 0x626D85, 0xEDF1F8);

    /// <summary>For items without a rarity.</summary>
    public static readonly Tones Navy = Tones(0x6A86D8, 0x33458C, 0x1F2858, 0xB9CBFF);

    public static readonly Shade Menu = new(Rgb(0x3E6FE0), Rgb(0x2A2F8F));
    public static readonly Shade Panel = new(Rgb(0x43579F), Rgb(0x2B3772));
    public static readonly Shade DarkPanel = new(Rgb(0x33458C), Rgb(0x1F2858));
    public static readonly Shade LightPanel = new(Rgb(0xF6F9FF), Rgb(0xD3DFF8));
    public static readonly Shade Paper = new(Rgb(0xFFF6DF), Rgb(0xF3DDB0));
    public static readonly Shade Well = new Shade(Rgb(0x1D2450), Rgb(0x27306A)).Fade(0.85f);
    public static readonly Shade Hud = new(Rgb(0x4463BE), Rgb(0x242E68));
    public static readonly Shade Track = new(Rgb(0x141A3C), Rgb(0x2B3568));

    public static readonly SKColor SoftText = Rgb(0xCFE3FF);
    public static readonly SKColor YellowText = Rgb(0xFFE14A);
    public static readonly SKColor DarkText = Rgb(0x2A3163);
    public static readonly SKColor SecondaryText = Rgb(0x7482AE);
    public static readonly SKColor PaperText = Rgb(0x4A3524);
    public static readonly SKColor DisabledText = Rgb(0xEDF1F8);
    public static readonly SKColor Gain = Rgb(0x3FB514);

    /// <summary>The colour of a price that the player can't pay. Give it a white outline.</summary>
    public static readonly SKColor PriceTooHigh = Rgb(0xF43B38);

    /// <summary>The colour of a price on a disabled button, if the player could pay it.</summary>
    public static readonly SKColor IdlePrice = Rgb(0xB3BCCD);

    /// <summary>The fill of large numbers.</summary>
    public static readonly Shade Gold = new(Rgb(0xFFF36A), Rgb(0xFF9A12));

    public static readonly SKColor OwnSide = Rgb(0x4FA8FF);
    public static readonly SKColor OtherSide = Rgb(0xF0645A);
    public static readonly SKColor PartnerSide = Rgb(0x5FD672);

    private static readonly Tones[] Rarities =
    [
        Tones(0xE2EDF3, 0x8FA6B5, 0x5D7384, 0xF6FBFD),
        Tones(0x7FE0FF, 0x1C86E6, 0x0F4E96, 0xCFF3FF),
        Tones(0xEC9CFF, 0x9427D8, 0x571487, 0xF9DCFF),
        Tones(0xFFE96E, 0xF79A08, 0xA34E00, 0xFFF9CF),
    ];

    private static readonly SKColor[] Tiers =
        [Rgb(0xA9B7CC), Rgb(0x6FD04A), Rgb(0x3FA9F5), Rgb(0xA15CF0), Rgb(0xF0559E), Rgb(0xFF8A2A), Rgb(0xFFCB1F)];

    public static Tones Of(ERarityType rarity) => Rarities[(int)rarity];

    /// <summary>The colour of a merged tower's tier, from 1 on.</summary>
    public static SKColor OfTier(int tier) => Tiers[Math.Clamp(tier, 1, Tiers.Length) - 1];

    /// <summary>The colours of the disc under a tower. If the tower has several classes, damage counts before support, curse and aura.</summary>
    public static Shade Of(ETowerClassType towerClass) => towerClass switch
    {
        _ when towerClass.HasFlag(ETowerClassType.MainDamage) => new(Rgb(0xFF8A5C), Rgb(0xD8442A)),
        _ when towerClass.HasFlag(ETowerClassType.SupportDamage) => new(Rgb(0xFFC94A), Rgb(0xE0860E)),
        _ when towerClass.HasFlag(ETowerClassType.Support) => new(Rgb(0x6FE0A0), Rgb(0x1E9E6A)),
        _ when towerClass.HasFlag(ETowerClassType.Curse) => new(Rgb(0xC58BFF), Rgb(0x7A2FD0)),
        _ when towerClass.HasFlag(ETowerClassType.Auragenerator) => new(Rgb(0x6FD8FF), Rgb(0x1E82DE)),
        _ => new(Rgb(0xFF9AD0), Rgb(0xD03A8E)),
    };

    public static SKColor Rgb(uint colour) => new(0xFF000000 | colour);

    private static Tones Tones(uint light, uint full, uint lip, uint shine) => new(Rgb(light), Rgb(full), Rgb(lip), Rgb(shine));
}
