using Corvane.Config;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;

namespace Corvane.Dev.Pages;

/// <summary>The whole collection at once.</summary>
[DevPage(EDevGroup.DATA, "Collection")]
public sealed class CollectionPage(DebugMethodsCards cards) : DevPage
{
    private int _level = GameConstants.MaxCharacterLevel;

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("All towers", cards.OpenAllCharacters), ("All heroes", cards.OpenAllHeroes), ("All gear", cards.AddAllEquipments)),
        Lines.Buttons(("All emoji, pictures and frames", cards.OpenAllLooks)),
        Lines.Number("Level", () => _level, level => _level = level, least: 1, most: GameConstants.MaxCharacterLevel),
        Lines.Buttons(("Set the level of all found towers", () => cards.SetTowersLevel(_level))),
        Lines.Buttons(("Forget talents", cards.ClearTalents)),
    ];
}
