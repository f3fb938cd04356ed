using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>Filters that change the colours of a whole picture.</summary>
public static class Filters
{
    public static readonly SKColorFilter FrozenTower = Matrix(.50f, .10f, .10f, .02f, .15f, .62f, .15f, .14f, .10f, .20f, .70f, .30f);
    public static readonly SKColorFilter FrozenUnit = Matrix(.40f, .10f, .10f, .16f, .10f, .55f, .15f, .32f, .10f, .10f, .60f, .42f);
    public static readonly SKColorFilter Poisoned = Matrix(.35f, .05f, 0, .03f, .35f, .55f, 0, .18f, .05f, 0, .45f, .02f);
    public static readonly SKColorFilter Asleep = Matrix(.50f, .06f, .04f, 0, .04f, .50f, .06f, 0, .04f, .08f, .56f, .06f);
    public static readonly SKColorFilter CannotMerge = Matrix(.30f, .30f, .20f, -.08f, .30f, .30f, .20f, -.08f, .30f, .30f, .20f, 0);
    public static readonly SKColorFilter NotFound = Matrix(.18f, .30f, .10f, .12f, .18f, .30f, .10f, .14f, .18f, .30f, .10f, .24f);
    public static readonly SKColorFilter NotAffordable = Matrix(.50f, .30f, .10f, -.05f, .20f, .60f, .10f, -.05f, .20f, .30f, .50f, 0);

    /// <summary>Leaves only the shape of the picture, in white.</summary>
    public static readonly SKColorFilter White = Silhouette(SKColors.White);

    /// <summary>Leaves only the shape of the picture, in the colour of outlines.</summary>
    public static readonly SKColorFilter Shadow = Silhouette(Palette.Ink);

    private static SKColorFilter Silhouette(SKColor colour) => SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);

    /// <summary>
    /// Creates a filter from one row each for the new red, green and blue: the shares of the old red, green and blue, and a number to add.
    /// </summary>
    private static SKColorFilter Matrix(params ReadOnlySpan<float> rows) => SKColorFilter.CreateColorMatrix(
    [
        rows[0], rows[1], rows[2], 0, rows[3],
        rows[4], rows[5], rows[6], 0, rows[7],
        rows[8], rows[9], rows[10], 0, rows[11],
        0, 0, 0, 1, 0,
    ]);
}
