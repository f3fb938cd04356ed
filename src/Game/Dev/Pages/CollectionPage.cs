/*
 * Hands out towers, heroes, gear and looks through the debug methods for cards, and raises lab
 * bonuses through DnaController. Compose lays out the lines, and ShowLab adds the grid of bonuses.
 * The level and the card count are kept in the page until a button passes them on.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Meta.Dna;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that gives the player any card, gear or look, and changes their levels.</summary>
[DevPage(EDevGroup.DATA, "Collection")]
public sealed class CollectionPage(DebugMethodsCards cards, DnaController lab, DnaConfig dna, TowersConfig towers, LocalizationManager texts) : DevPage
{
    /// <summary>
    /// Inputs for the buttons only: changing them does nothing to the player until "Set the level"
    /// or "Give them" is pressed.
    /// </summary>
    private int _level = GameConstants.MaxCharacterLevel, _cards = 100;

    /// <summary>
    /// Switch gets just the tower; the wanted state that the choice reports is dropped.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("All towers", cards.OpenAllCharacters), ("All heroes", cards.OpenAllHeroes), ("All gear", cards.AddAllEquipments)),
        Lines.Buttons(("All emoji, pictures and frames", cards.OpenAllLooks)),
        Lines.Number("Level", () => _level, level => _level = level, least: 1, most: GameConstants.MaxCharacterLevel),
        Lines.Buttons(("Set the level of all found towers", () => cards.SetTowersLevel(_level))),
        Lines.Buttons(("Forget talents", cards.ClearTalents)),
        Lines.Number("Cards", () => _cards, count => _cards = count, least: 1, most: 10_000),
        Lines.Buttons(("Give them for each hero", () => cards.AddHeroesCards(_cards))),
        Lines.Heading("Raise a bonus of the lab"),
        ShowLab(),
        Lines.Heading("What the player has; towers of his decks stay"),
        Lines.Choices(5, cards.Has, (tower, _) => cards.Switch(tower), towers.Towers
            .Where(static tower => !tower.InDevelop)
            .Select(tower => (texts.GetLocalization(tower.NameKey), tower))),
    ];

    private SceneObject ShowLab()
    {
        // The copy fixes the order, so that a place gives the same id for its caption and for its
        // click.
        int[] bonuses = [.. dna.DnaList];
        return Lines.Places(
            3, bonuses.Length, place => $"{texts.GetLocalization(dna.GetDnaDataViewById(bonuses[place])!.TitleLocKey)} {lab.GetLevel(bonuses[place])}",
            place => lab.ForceUpgradeItem(bonuses[place]));
    }
}
