/*
 * Shows both boards as grids and edits them through DebugMethodsGame. The tower and tier chosen in
 * the lower lines are used by a tap on a free place as well as by Fill, which also needs the
 * chosen side. Boards are kept by SavedBoards and put back by GameTester, under the same numbers
 * from 1.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that shows both boards. A tap on a place removes its tower, or puts up the one that is chosen below.</summary>
[DevPage(EDevGroup.BATTLE, "Boards", Order = -1, InBattle = true)]
public sealed class BoardPage(
    DebugMethodsGame game, SavedBoards boards, GameTester tester, DevSettings settings, TowersConfig towers, LocalizationManager texts) : DevPage
{
    /// <summary>
    /// Starts as Player, the enum's zero value.
    /// </summary>
    private EDevTeam _team;
    /// <summary>
    /// Mana may be negative to take some away. AddMana stops at 0, so 30 mana and −100 leave 0.
    /// </summary>
    private int _tier = 1, _mana = 100;
    /// <summary>
    /// The list of towers must not be empty when the page is created.
    /// </summary>
    private TowerConfig _tower = towers.Towers[0];

    /// <summary>
    /// Fill skips places that already have a tower. Filling and emptying raise requests in the
    /// battle's world and do nothing while it is paused; mana is changed directly, even then. For
    /// the towers to buy, −1 removes the restriction, and an id applies to both sides at once.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Heading("Bot"),
        ShowBoard(EDevTeam.Bot),
        Lines.Heading("Player"),
        ShowBoard(EDevTeam.Player),
        Lines.Heading("Both boards, for later battles, too"),
        Lines.Buttons(
            SavedBoards.Count, [.. Enumerable.Range(1, SavedBoards.Count).Select(i => ($"Keep {i}", (Action)(() => boards.Save(i, game.ReadBoards()))))]),
        Lines.Buttons(SavedBoards.Count, [.. Enumerable.Range(1, SavedBoards.Count).Select(i => ($"Put {i}", (Action)(() => tester.PutBoard(i))))]),
        Lines.Heading("All places, and mana"),
        Lines.Choice(3, () => _team, team => _team = team),
        Lines.Number("Mana", () => _mana, mana => _mana = mana, least: -100_000, most: 100_000),
        Lines.Buttons(
            ("Fill", () => game.FillBoard(_tower, _tier, _team)), ("Empty all", game.DestroyAllTowers), ("Give mana", () => game.AddMana(_mana, _team))),
        Lines.Heading("Tier"),
        Lines.Choice(
            GameConstants.MaxTierTower,
            () => _tier,
            tier => _tier = tier,
            Enumerable.Range(1, GameConstants.MaxTierTower).Select(static tier => ($"{tier}", tier))),
        Lines.Heading("Every new tower, also bought ones; 0 as the decks have it"),
        Lines.Number("Upgrade", () => settings.TowerUpgrade, upgrade => settings.TowerUpgrade = upgrade, most: GameConstants.MaxTowerUpgradeLevel),
        Lines.Number("Level", () => settings.TowerLevel, level => settings.TowerLevel = level, most: GameConstants.MaxCharacterLevel),
        Lines.Heading("Tower"),
        Lines.Choice(5, () => _tower, tower => _tower = tower, Towers),
        Lines.Heading("Both sides buy only"),
        Lines.Buttons(("What their decks hold", () => game.TowerToBuy = -1)),
        Lines.Choice(5, () => game.TowerToBuy, tower => game.TowerToBuy = tower, Towers.Select(static tower => (tower.Name, tower.Tower.Id))),
    ];

    /// <summary>
    /// Towers in development are left out of the choices. A board still names one that stands on
    /// it, since ShowBoard looks its config up by id.
    /// </summary>
    private IEnumerable<(string Name, TowerConfig Tower)> Towers =>
        towers.Towers.Where(static tower => !tower.InDevelop).Select(tower => (texts.GetLocalization(tower.NameKey), tower));

    /// <summary>
    /// Places are numbered row by row from 0. With 5 columns and 3 rows, place 7 is x 2, y 1. Place
    /// 2 is (2, 0) for the player but (2, 2) for the bot, whose rows are turned over. The label and
    /// the tap must both use GetCell, or a tap would change another place than the one shown.
    /// </summary>
    private SceneObject ShowBoard(EDevTeam team)
    {
        return Lines.Places(
            GameConstants.TowerPlacesCols, GameConstants.TowerPlacesTotal,
            place => game.GetTower(team, GetCell(place)) is var (tower, tier)
                ? $"{texts.GetLocalization(towers.GetConfigByTowerId(tower).NameKey)} {tier}"
                : "",
            place => game.SwitchPlace(_tower, _tier, team, GetCell(place)));

        // The rival's first row is the lowest one.
        (int X, int Y) GetCell(int place) =>
            (
                place % GameConstants.TowerPlacesCols,
                place / GameConstants.TowerPlacesCols is var row && team == EDevTeam.Bot ? GameConstants.TowerPlacesRows - 1 - row : row);
    }
}
