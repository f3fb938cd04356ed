using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Dev.Panel;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>Goes straight to a battle against a deck of the developer's choice. It counts like any other.</summary>
[DevPage(EDevGroup.BATTLE, "Test battle", Order = 1)]
public sealed class BenchPage(DevSettings settings, TowersConfig towers, SceneLoader scenes, LocalizationManager texts, Errors errors) : DevPage
{
    private const int Slots = 5, MostLevel = 15;

    private int _slot;

    private int[] Deck => settings.BotTowerDeck ??= new int[Slots];

    private int[] Levels => settings.BotTowerLevelDeck ??= new int[Slots];

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("Begin", () => errors.Forget(nameof(BenchPage), scenes.GoToBattleScene())), ("Any deck", Clear)),
        Lines.Heading("Slot of the bot's deck"),
        Lines.Choice(Slots, () => _slot, slot => _slot = slot, Enumerable.Range(0, Slots).Select(static slot => ($"{slot + 1}", slot))),
        Lines.Number("Level, 0 for any", () => settings.BotTowerLevelDeck?[_slot] ?? 0, level => Levels[_slot] = level, most: MostLevel),
        Lines.Choice(5, () => settings.BotTowerDeck?[_slot] ?? 0, tower => Deck[_slot] = tower,
            towers.Towers.Where(static tower => !tower.InDevelop).Select(tower => (texts.GetLocalization(tower.NameKey), tower.TypeID)).Prepend(("Any", 0))),
    ];

    private void Clear() => settings.BotTowerDeck = settings.BotTowerLevelDeck = null;
}
