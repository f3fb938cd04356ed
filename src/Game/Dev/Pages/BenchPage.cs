/*
 * Edits the plan and the decks of a test battle, then lets GameTester begin it. The opening and
 * the kept board go into the tester's Plan, while decks and levels go into DevSettings. Two fields
 * choose what the lower lines edit: _isBot the side, and _slot the card, so that the same lines
 * serve both sides.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Dev.Panel;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>
/// The developer page that starts a test battle, with decks and a beginning of the developer's choice. The battle counts like any other, and other
/// battles have the same decks.
/// </summary>
[DevPage(EDevGroup.BATTLE, "Test battle", Order = 1)]
public sealed class BenchPage(GameTester tester, DevSettings settings, TowersConfig towers, LocalizationManager texts, Errors errors) : DevPage
{
    private bool _isBot = true;
    /// <summary>
    /// Index into Deck and Levels, from 0; the buttons show it plus 1. It must stay below
    /// CardsInDeckCount.
    /// </summary>
    private int _slot;

    /// <summary>
    /// The deck of the chosen side as tower ids. Null means any deck, and 0 in a slot means any
    /// tower there.
    /// </summary>
    private int[]? Deck
    {
        get => _isBot ? settings.BotTowerDeck : settings.UserTowerDeck;
        // An expression body can't be a bare conditional, so its result is discarded; only the
        // assignment of the chosen branch runs.
        set => _ = _isBot ? settings.BotTowerDeck = value : settings.UserTowerDeck = value;
    }

    private int[]? Levels
    {
        get => _isBot ? settings.BotTowerLevelDeck : settings.UserTowerLevelDeck;
        set => _ = _isBot ? settings.BotTowerLevelDeck = value : settings.UserTowerLevelDeck = value;
    }

    /// <summary>
    /// Plan is replaced by a copy with one changed value, so choosing an opening keeps the board
    /// and the other way round. Board 0 means none, so kept boards count from 1. "Any deck" clears
    /// the decks and levels of the chosen side only.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("Begin", () => errors.Forget(nameof(BenchPage), tester.Begin()))),
        Lines.Heading("First comes"),
        Lines.Choice(3, () => tester.Plan.Opening, opening => tester.Plan = tester.Plan with { Opening = opening },
        [
            ("The usual", EDevOpening.Usual),
            ("My wave", EDevOpening.OwnWave),
            ("My boss", EDevOpening.OwnBoss),
        ]),
        Lines.Heading("Kept boards"),
        Lines.Choice(SavedBoards.Count + 1, () => tester.Plan.Board, board => tester.Plan = tester.Plan with { Board = board },
            Enumerable.Range(0, SavedBoards.Count + 1).Select(static board => (board == 0 ? "None" : $"{board}", board))),
        Lines.Heading("Deck"),
        Lines.Choice(2, () => _isBot, isBot => _isBot = isBot, [("Player", false), ("Bot", true)]),
        Lines.Choice(
            GameConstants.CardsInDeckCount,
            () => _slot,
            slot => _slot = slot,
            Enumerable.Range(0, GameConstants.CardsInDeckCount).Select(static slot => ($"{slot + 1}", slot))),
        Lines.Number("Level, 0 for any", () => Levels?[_slot] ?? 0, level => Levels = With(Levels, level), most: GameConstants.MaxCharacterLevel),
        Lines.Choice(5, () => Deck?[_slot] ?? 0, tower => Deck = With(Deck, tower),
            towers.Towers.Where(static tower => !tower.InDevelop).Select(tower => (texts.GetLocalization(tower.NameKey), tower.Id)).Prepend(("Any", 0))),
        Lines.Buttons(("Any deck", () => Deck = Levels = null)),
    ];

    /// <summary>
    /// Returns a new array with the value in the chosen slot and leaves the given one untouched;
    /// the caller assigns the result to store it. From null, slot 2 and value 7 give 7 at index 2
    /// and 0, that is "any", everywhere else.
    /// </summary>
    private int[] With(int[]? slots, int value)
    {
        slots = slots is null ? new int[GameConstants.CardsInDeckCount] : [.. slots];
        slots[_slot] = value;
        return slots;
    }
}
