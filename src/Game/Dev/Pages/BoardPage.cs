using Corvane.Config.Cards;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>Fills the boards with towers of any kind and tier.</summary>
[DevPage(EDevGroup.BATTLE, "Boards", Order = -1, InBattle = true)]
public sealed class BoardPage(DebugMethodsGame game, SavedBoards boards, TowersConfig towers, LocalizationManager texts) : DevPage
{
    private const int Tiers = 7;

    private EDevTeam _team;
    private int _tier = 1, _mana = 100;
    private TowerConfig _tower = towers.Towers[0];
    private (int X, int Y) _cell;

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Choice(3, () => _team, team => _team = team),
        Lines.Buttons(("Fill", () => game.FillBoard(_tower, _tier, _team)), ("Empty all", game.DestroyAllTowers), ("Give mana", () => game.AddMana(_mana, _team))),
        Lines.Heading("One place, from the left and from the top"),
        Lines.Choice(5, () => _cell, cell => _cell = cell, Enumerable.Range(0, 15).Select(static i => ($"{i % 5 + 1}, {i / 5 + 1}", (i % 5, i / 5)))),
        Lines.Buttons(("Put one there", () => game.FillBoard(_tower, _tier, _team, _cell))),
        Lines.Heading("Both boards, for later battles, too"),
        Lines.Buttons(SavedBoards.Count, [.. Enumerable.Range(1, SavedBoards.Count).Select(i => ($"Keep {i}", (Action)(() => boards.Save(i, game.ReadBoards()))))]),
        Lines.Buttons(SavedBoards.Count, [.. Enumerable.Range(1, SavedBoards.Count).Select(i => ($"Put {i}", (Action)(() => Put(i))))]),
        Lines.Number("Mana", () => _mana, mana => _mana = mana, least: -100_000, most: 100_000),
        Lines.Heading("Tier"),
        Lines.Choice(Tiers, () => _tier, tier => _tier = tier, Enumerable.Range(1, Tiers).Select(static tier => ($"{tier}", tier))),
        Lines.Heading("Tower"),
        Lines.Choice(5, () => _tower, tower => _tower = tower, towers.Towers.Where(static tower => !tower.InDevelop).Select(tower => (texts.GetLocalization(tower.NameKey), tower))),
    ];

    /// <summary>Places that are taken stay as they are.</summary>
    private void Put(int number)
    {
        foreach (var tower in boards.Load(number)) game.FillBoard(towers.GetConfigByTowerId(tower.Tower), tower.Tier, tower.Team, (tower.X, tower.Y));
    }
}
