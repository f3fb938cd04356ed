/*
 * Prepares a battle for filming. The choices write to Footage, which holds the hidden controls,
 * the ground and the scales, while OpenAll unlocks content through the debug methods. The page
 * itself keeps no changing state.
 */
using Corvane.Data;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Dev.Pages;

/// <summary>The developer page with all that is needed to film a battle.</summary>
[DevPage(EDevGroup.QUORVELD, "Footage")]
public sealed class FootagePage(Footage footage, DebugMethodsCards cards, DebugMethodsData data) : DevPage
{
    private const int BestRating = 20_000;

    /// <summary>
    /// Both scale choices take their entries and their first number from this array, so a new scale
    /// needs no other change here.
    /// </summary>
    private static readonly float[] Scales = [0.5f, 0.75f, 1, 1.25f, 1.5f, 2, 3];

    /// <summary>
    /// Null means that the battle's own ground or location stays. The casts to nullable types let
    /// that entry stand beside real values.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("Open all content", OpenAll)),
        Lines.Toggle("Nothing but the field", () => footage.HidesControls, isOn => footage.HidesControls = isOn),
        Lines.Heading("Ground"),
        Lines.Choice(3, () => footage.Backdrop, colour => footage.Backdrop = colour,
        [
            ("As it is", null),
            ("Green", (SKColor?)new SKColor(0, 255, 0)),
            ("Blue", new SKColor(0, 0, 255)),
        ]),
        Lines.Choice(4, () => footage.Location, place => footage.Location = place, Enum.GetValues<ELocationType>()
            .Select(static place => ($"{place}", (ELocationType?)place))
            .Prepend(("Of the battle", null))),
        Lines.Heading("Towers"),
        Lines.Choice(Scales.Length, () => footage.TowersScale, scale => footage.TowersScale = scale, Scales.Select(static scale => ($"×{scale}", scale))),
        Lines.Heading("Units"),
        Lines.Choice(Scales.Length, () => footage.MobsScale, scale => footage.MobsScale = scale, Scales.Select(static scale => ($"×{scale}", scale))),
    ];

    /// <summary>
    /// The rating is raised first, so TakeGifts already runs with 20,000.
    /// </summary>
    private void OpenAll()
    {
        data.Rating = BestRating;
        data.TakeGifts();
        cards.OpenAllHeroes();
        cards.OpenAllCharacters();
        cards.AddAllEquipments();
    }
}
