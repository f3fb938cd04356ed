/*
 * Builds the controls that steer bots, from their difficulty and pace to their hero and gear. The
 * lines are handed delegates, so the page stores no value itself: reads and writes go to the debug
 * methods or to DevSettings. Compose lists the lines and calls ChooseGear for every gear slot but
 * Random. Those choices share the BotEquipment dictionary, where an absent slot stands for any
 * gear.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>The developer page for bots: what they have in the next battles, and how they play, which changes at once.</summary>
[DevPage(EDevGroup.BATTLE, "Bots")]
public sealed class BotsPage(DebugMethodsBots bots, DevSettings settings, HeroesConfig heroes, LocalizationManager texts) : DevPage
{
    /// <summary>
    /// Id 0 stands for any hero, so that entry goes before the configured ones. The note on the
    /// rival's pace gives an empty text while RivalPace is null.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => $"Difficulty: {bots.Difficulty}, in co-op {bots.CoopDifficulty}, at the test site {bots.TestSiteDifficulty}"),
        Lines.Note(() => $"Who wins more than {bots.RatingLimit} of rating in a day meets very hard ones"),
        Lines.Number("Won today", () => bots.RatingWonToday, won => bots.RatingWonToday = won, most: 20_000),
        Lines.Toggle("Has the player's deck", () => settings.IsBotDeckEqualToPlayerDeck, on => settings.IsBotDeckEqualToPlayerDeck = on),
        Lines.Toggle("Plays for the player, too", () => bots.PlayForPlayer, on => bots.PlayForPlayer = on),
        Lines.Toggle("Stands still", () => bots.StandStill, on => bots.StandStill = on),
        Lines.Toggle("Never leaves", () => settings.TurnOffLeave, on => settings.TurnOffLeave = on),
        Lines.Toggle("Shuffles its towers", () => settings.ShuffleBotTowers, on => settings.ShuffleBotTowers = on),
        Lines.Toggle("Tells the log what it does", () => settings.BotLogs, on => settings.BotLogs = on),
        Lines.Heading("Pace"),
        Lines.Choice(4, () => bots.Pace, pace => bots.Pace = pace),
        Lines.Note(() => bots.RivalPace is { } pace ? $"The rival's now: {pace}" : ""),
        Lines.Heading("Hero"),
        Lines.Choice(4, () => settings.BotHeroId, hero => settings.BotHeroId = hero,
            heroes.Heroes.Select(hero => (texts.GetLocalization(hero.NameKey), hero.Id)).Prepend(("Any", 0))),
        Lines.Number("Hero's level", () => settings.BotHeroLevel, level => settings.BotHeroLevel = level, most: GameConstants.MaxHeroUpgradeLevel),
        Lines.Heading("Gear"),
        .. Enum.GetValues<EPieceEquipmentType>().Where(static slot => slot != EPieceEquipmentType.Random).Select(ChooseGear),
        Lines.Number(
            "Gear's level",
            () => settings.BotEquipmentLevel,
            level => settings.BotEquipmentLevel = level,
            least: 1,
            most: GameConstants.AbsoluteMaxEquipmentLevel),
        Lines.Heading("DNA that doesn't count"),
        Lines.Toggle("The player's", () => settings.UserDnaBlocked, on => settings.UserDnaBlocked = on),
        Lines.Toggle("The bot's", () => settings.OpponentDnaBlocked, on => settings.OpponentDnaBlocked = on),
        Lines.Heading("What it may do"),
        Lines.Flags<EBotLogicBlock>(3, () => settings.CustomBotLogicBlocks, blocks => settings.CustomBotLogicBlocks = blocks),
    ];

    /// <summary>
    /// Lists the gear whose piece type equals the slot, after an "Any" entry that holds null. The
    /// getter must look at the result of TryGetValue: for an absent slot the out value is merely
    /// the enum's default, which would pass for a real choice.
    /// </summary>
    private SceneObject ChooseGear(EPieceEquipmentType slot) => Lines.Choice(
        5, () => settings.BotEquipment.TryGetValue(slot, out var type) ? type : (EEquipmentType?)null, type =>
        {
            // "Any" arrives as null and removes the key instead of storing something. The getter
            // then finds no entry and gives null again, which matches "Any".
            if (type is { } wanted) settings.BotEquipment[slot] = wanted;
            else settings.BotEquipment.Remove(slot);
        },
        Enum.GetValues<EEquipmentType>()
            .Where(type => EquipmentHelper.GetPieceType(type) == slot)
            .Select(static type => ($"{type}", (EEquipmentType?)type))
            .Prepend(("Any", null)));
}
