/*
 * Composes a popup about one card from fixed sample data, so nothing is bought or changed by its
 * buttons. Each button only closes it with a different result, which KitScreen awaits and keeps as
 * its Answer.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Dev.Kit;

/// <summary>A sample popup, built like all others: a ribbon, something to admire, facts, and one main action.</summary>
public sealed class KitPopup() : FramedPopup(980, 1290)
{
    private static readonly StatRowLook[] Stats =
    [
        new("ui/damage", "Damage", "86", "+14"), new("ui/attack-speed", "Interval", "0.9s", "-0.05"),
        new("ui/frost", "Slow", "12%", "+2%"), new("ui/target", "Target", "First"),
        new("ui/crit", "Crit chance", "5%"), new("ui/area", "Area", "Single"),
    ];

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        var rarity = Palette.Of(ERarityType.Epic);
        (Title, Mood) = ("Iceman", rarity);
        yield return new("Stage", Rect.At(18, 18, 944, 572))
        {
            new Visual(new StageLook(rarity)),
            new SceneObject("Rays", Rect.Fill(4, 4, 4, 4)) { new Rays(SKColors.White.Fade(0.31f)) { Radius = 620 } },
            new SceneObject("Hero", Rect.Centre(400, 400)) { new Picture("towers/06-iceman") { Floats = true } },
            new SceneObject("Progress", Rect.At(238, 516, 468, 50)) { new Bar(Palette.Green) { Value = 1, Text = "10/10" } },
        };
        yield return Parts.Sentence(
            Rect.At(60, 616, 860, 100), "Every hit slows the target. The slow adds up until the unit can barely crawl.", Lettering.Plain(36));
        // Two columns, three rows: fact 3 is at x = 26 + 468 = 494 and y = 744 + 106 = 850. A
        // seventh would reach y = 1062 and run into the buttons at 1092.
        for (var i = 0; i < Stats.Length; i++) yield return Parts.Show(Rect.At(26 + i % 2 * 468, 744 + i / 2 * 106, 456, 94), Stats[i]);
        yield return Parts.Button(Rect.At(26, 1092, 300, 150), new("IN DECK") { Tones = Palette.Blue, Lip = 14 }, () => Close(ClosingResult.ChooseCard));
        yield return Parts.Button(
            Rect.At(352, 1092, 602, 150), new("UPGRADE") { Price = "400", Currency = "items/soft-currency", Lip = 14 }, () => Close(ClosingResult.Apply));
    }
}
