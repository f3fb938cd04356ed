using Corvane.Config.Cards;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>Fills the boards with towers of any kind and tier.</summary>
[DevPage(EDevGroup.BATTLE, "Boards", Order = -1, InBattle = true)]
public sealed class BoardPage(DebugMethodsGame game, TowersConfig towers, LocalizationManager texts) : DevPage
{
    private const int Tiers = 7;

    private EDevTeam _team;
    private int _tier = 1, _mana = 100;
    private TowerConfig _tower = towers.Towers[0];

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Choice(3, () => _team, team => _team = team),
        Lines.Buttons(("Fill", () => game.FillBoard(_tower, _tier, _team)), ("Empty all", game.DestroyAllTowers), ("Give mana", () => game.AddMana(_mana, _team))),
        Lines.Number("Mana", () => _mana, mana => _mana = mana, least: -100_000, most: 100_000),
        Lines.Heading("Tier"),
        Lines.Choice(Tiers, () => _tier, tier => _tier = tier, Enumerable.Range(1, Tiers).Select(static tier => ($"{tier}", tier))),
        Lines.Heading("Tower"),
        Lines.Choice(5, () => _tower, tower => _tower = tower, towers.Towers.Where(static tower => !tower.InDevelop).Select(tower => (texts.GetLocalization(tower.NameKey), tower))),
    ];
}
