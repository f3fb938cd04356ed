/*
 * Builds a fixed tree of buttons and panels over a flat background, to compare their looks side by
 * side. Create does all the work in one expression and keeps no state, so each call returns a new
 * tree.
 */
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Dev;

/// <summary>Every widget in every state, for the eye of whoever changes one.</summary>
public static class KitPage
{
    /// <summary>
    /// The background is a component of the root itself, while the samples are child objects with
    /// places of their own. No button gets a click action, so this page needs nothing from its
    /// caller.
    /// </summary>
    public static SceneObject Create() => new("Kit", Rect.Fill())
    {
        new Visual(new FlatLook(Palette.Hud)),
        new SceneObject("Play", Rect.At(34, 60, 236, 96)) { new Button(new("PLAY")) },
        new SceneObject("Pressed", Rect.At(292, 60, 236, 96)) { new Button(new("PLAY")) },
        new SceneObject("Disabled", Rect.At(550, 60, 236, 96)) { new Button(new("PLAY")) { Interactable = false } },
        new SceneObject("Too dear", Rect.At(808, 60, 236, 96)) { new Button(new() { Price = "400", Currency = "items/soft-currency", IsAffordable = false }) },
        new SceneObject("Battle", Rect.At(250, 250, 580, 196)) { new Button(new("BATTLE") { Picture = "ui/tab-battle", Tones = Palette.Yellow, Lip = 18, Radius = 56, IsStriped = true }) },
        new SceneObject("Coop", Rect.At(28, 274, 190, 158)) { new Button(new("CO-OP") { Picture = "ui/coop", Tones = Palette.Blue }) },
        new SceneObject("Buy", Rect.At(340, 500, 420, 156)) { new Button(new("BUY") { Price = "110", Currency = "items/mana", TextSize = 72 }) },
        new SceneObject("Panel", Rect.At(24, 700, 1032, 150)) { new Visual(new PanelLook()) },
        new SceneObject("Panel", Rect.At(24, 900, 1032, 350)) { new Visual(new PanelLook(Palette.LightPanel)) },
    };
}
