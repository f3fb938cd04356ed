/*
 * Defines the layered recipes for the battle's particle effects as shared, read-only objects,
 * built once when the class is initialised. Each recipe starts with one number for the whole
 * effect, followed by its layers, which combine a picture name with numbers and optional settings
 * for movement, colour and shine. Nothing is played here: callers pass a recipe on, so a change to
 * one shows wherever it is used. Picture names are plain strings, so the compiler can't catch a
 * misspelt one.
 */
using Corvane.Engine.Particles;
using SkiaSharp;

namespace Corvane.Ui.Kit.Figures;

/// <summary>The particle effects of the game. Play them at scale 0.6 for a shot, 1 for a unit, and 1.6 for an area.</summary>
public static class Effects
{
    /// <summary>
    /// A hit on a unit. Only one plays at a time in the same place, so that the unit can still be seen under the fire of many towers.
    /// </summary>
    public static readonly ParticleEffect Hit = new(0.25f,
        new("effects/dot", 1, 120, 60) { Colours = [C(0xFFF3A0)] },
        new("effects/ring", 1, 40, 130) { Colours = [C(0xFFE27A)], Shines = true },
        new("effects/spark", 7, 64, 20) { Travel = 70, Arc = 360, PointsAhead = true, Colours = [C(0xFFFFFF), C(0xFFB03A)], Shines = true })
    {
        // This sets the spacing that keeps hits from piling up on one unit. Lowering it lets more
        // of them cover the target.
        LeastDistance = 45,
    };

    /// <summary>The flash at the end of a gun. It has no ring, so that nobody takes it for a hit.</summary>
    public static readonly ParticleEffect Flash = new(0.12f,
        new("effects/dot", 1, 90, 30) { Colours = [C(0xFFF3A0)] },
        new("effects/spark", 4, 50, 16) { Travel = 50, Arc = 360, PointsAhead = true, Colours = [C(0xFFFFFF), C(0xFFB03A)], Shines = true })
    {
        // Same spacing as for a hit, since a gun that fires quickly would otherwise stack its
        // flashes.
        LeastDistance = 45,
    };

    /// <summary>
    /// Fall is negative for smoke and fire but 60 for the shards, so the debris drops while the
    /// rest drifts up.
    /// </summary>
    public static readonly ParticleEffect Blast = new(0.55f,
        new("effects/smoke", 7, 70, 120) { Travel = 78, Arc = 360, Fall = -20, Colours = [C(0x6A6480), C(0x8A8098)] },
        new("effects/dot", 1, 240, 120) { Colours = [C(0xFFB03A)] },
        new("effects/fire", 5, 90, 30) { Travel = 54, Arc = 360, Fall = -10 },
        new("effects/ring", 1, 60, 250) { Colours = [C(0xFFE27A)], Shines = true },
        new("effects/shard", 6, 32, 16) { Travel = 110, Arc = 360, Fall = 60, PointsAhead = true, Colours = [C(0x5A4A4A), C(0xFF8A3A)] });

    /// <summary>
    /// Arcs of 110 and 70 keep flames and sparks in a fan, where a blast spreads over the full 360.
    /// </summary>
    public static readonly ParticleEffect Burn = new(0.8f,
        new("effects/dot", 1, 170, 140) { Colours = [C(0xFF7A1A)] },
        new("effects/fire", 5, 80, 34) { Travel = 60, Arc = 110, Fall = -30 },
        new("effects/dot", 9, 16, 6) { Travel = 110, Arc = 70, Fall = -20, Colours = [C(0xFFE27A), C(0xFF8A2A)], Shines = true });

    /// <summary>
    /// The shards point along their way, but the snowflakes don't. The flakes also get no Colours,
    /// unlike the other layers.
    /// </summary>
    public static readonly ParticleEffect Frost = new(0.7f,
        new("effects/ring", 1, 60, 200) { Colours = [C(0x9BE8FF)], Shines = true },
        new("effects/shard", 9, 44, 26) { Travel = 82, Arc = 360, PointsAhead = true, Colours = [C(0xE8FBFF), C(0x6FCBFF)] },
        new("effects/snow", 4, 56, 34) { Travel = 58, Arc = 360, Direction = 20, Fall = 20 });

    /// <summary>
    /// Both layers rise, the bubbles with three times the Fall of the smoke: -30 against -10.
    /// </summary>
    public static readonly ParticleEffect Poison = new(1,
        new("effects/smoke", 5, 90, 120) { Travel = 46, Arc = 360, Fall = -10, Colours = [C(0x8EDB3A), C(0x5FAE2A)] },
        new("effects/bubble", 8, 24, 52) { Travel = 90, Arc = 120, Fall = -30, Colours = [C(0xC8FF6A)] });

    /// <summary>
    /// The dot and the sparks share the blue 0x6FD8FF. Change both together to keep one hue.
    /// </summary>
    public static readonly ParticleEffect Shock = new(0.3f,
        new("effects/dot", 1, 170, 90) { Colours = [C(0x6FD8FF)] },
        new("effects/bolt", 5, 70, 46) { Travel = 74, Arc = 360, Direction = 10 },
        new("effects/spark", 8, 56, 20) { Travel = 92, Arc = 360, PointsAhead = true, Colours = [C(0xFFFFFF), C(0x6FD8FF)], Shines = true });

    /// <summary>
    /// The stars rise in a fan of 130 degrees, the counterpart of the curse, whose layers are
    /// turned by 180 and sink.
    /// </summary>
    public static readonly ParticleEffect Buff = new(0.8f,
        new("effects/beam", 1, 190, 190) { Colours = [C(0xFFE27A)], Shines = true },
        new("effects/star4", 8, 52, 20) { Travel = 92, Arc = 130, Fall = -40, Colours = [C(0xFFF6C8), C(0xFFD23A)], Shines = true },
        new("effects/ring", 1, 80, 170) { Colours = [C(0xFFE27A)], Shines = true });

    /// <summary>
    /// Direction 180 and a positive Fall belong together here: reversing only one would set the
    /// spread against the drift.
    /// </summary>
    public static readonly ParticleEffect Curse = new(0.8f,
        new("effects/smoke", 6, 70, 110) { Travel = 60, Arc = 200, Direction = 180, Fall = 20, Colours = [C(0x8A3FD0), C(0x5A1FA0)] },
        new("effects/shard", 6, 34, 20) { Travel = 78, Arc = 160, Direction = 180, Fall = 40, PointsAhead = true, Colours = [C(0xE08AFF), C(0xFF4FB8)] },
        new("effects/dot", 1, 150, 90) { Colours = [C(0xC04AFF)] });

    /// <summary>
    /// The smoke goes from 84 to 40, while that of a blast, poison or curse goes up.
    /// </summary>
    public static readonly ParticleEffect Puff = new(0.45f,
        new("effects/smoke", 8, 84, 40) { Travel = 76, Arc = 360, Fall = -10, Colours = [C(0xFFFFFF)] },
        new("effects/star4", 4, 46, 20) { Travel = 92, Arc = 360, Direction = 20, Colours = [C(0xFFE27A)], Shines = true });

    /// <summary>
    /// The drops get a Fall of 50 and scatter all round, over a single flat splat.
    /// </summary>
    public static readonly ParticleEffect Splat = new(0.6f,
        new("effects/splat", 1, 90, 170) { Colours = [C(0x8EE02A)] },
        new("effects/dot", 9, 36, 20) { Travel = 104, Arc = 360, Fall = 50, Colours = [C(0xB8F56A), C(0x6FBE1E)] });

    /// <summary>
    /// Only the middle layer has no Colours; the violet around it comes from the dot and stars.
    /// </summary>
    public static readonly ParticleEffect Portal = new(1,
        new("effects/dot", 1, 200, 150) { Colours = [C(0x9B3DF5)] },
        new("effects/portal", 1, 170, 120),
        new("effects/star4", 7, 34, 14) { Travel = 88, Arc = 360, Colours = [C(0xF0B0FF), C(0xFFFFFF)], Shines = true });

    /// <summary>
    /// The flying pieces use the mana picture, and the pink dot suits it.
    /// </summary>
    public static readonly ParticleEffect Coins = new(0.9f,
        new("effects/dot", 1, 160, 80) { Colours = [C(0xE9A8FF)] },
        new("projectiles/mana", 7, 52, 40) { Travel = 84, Arc = 150, Fall = 30 },
        new("effects/star4", 5, 34, 16) { Travel = 70, Arc = 360, Direction = 30, Colours = [C(0xFFFFFF)], Shines = true });

    /// <summary>
    /// Keeps the tables short. Colours are written as red, green and blue: 0xFFB03A is FF, B0 and
    /// 3A.
    /// </summary>
    private static SKColor C(uint colour) => Palette.Rgb(colour);
}
