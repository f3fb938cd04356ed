/*
 * Two pages of buttons over DebugMethodsGame, which does the work and decides whether a command is
 * possible at the moment. The first page steers the waves, the end and the speed of the battle;
 * the second switches co-op surprises.
 */
using Corvane.Config.Coop;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;

namespace Corvane.Dev.Pages;

/// <summary>The developer page for the present battle: its waves, its speed and its end.</summary>
[DevPage(EDevGroup.BATTLE, "This battle", Order = -2, InBattle = true)]
public sealed class BattlePage(DebugMethodsGame game, DebugMethodsBots bots, DebugBattlePanel damages, Clock clock) : DevPage
{
    /// <summary>
    /// Counts from 1, as RunWave does. For 5, RunWave sets the number of the finished wave to 4, so
    /// that the fifth comes next.
    /// </summary>
    private int _wave = 5;

    /// <summary>
    /// Commands for units, waves and skills do nothing while the battle has its Pause component.
    /// Speed ×0 is something else: it only sets the clock's scale. ChangeTimeScale clamps to 0–10,
    /// so a choice outside that range would not take effect as labelled.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => $"The bot's difficulty: {bots.Difficulty}"),
        Lines.Buttons(("Win", game.Win), ("Lose", game.Lose), ("Kill all", game.KillAllMobs)),
        Lines.Buttons(("Count a win and play on", game.FakeWin)),
        Lines.Buttons(("Ready hero", game.ReadyHero), ("Ready towers", game.ReadyTowers)),
        Lines.Buttons(("Boss now", game.RunBoss), ("First wave", game.ResetWaves), ("Bot leaves", game.BotLeave)),
        Lines.Number("Wave", () => _wave, wave => _wave = wave, least: 1, most: 100),
        Lines.Buttons(("Begin this wave", () => game.RunWave(_wave))),
        Lines.Toggle("Damage beside the battle", () => damages.IsShown, isOn => damages.IsShown = isOn),
        Lines.Buttons(("Count damage anew", game.ClearDamageStatistic)),
        Lines.Heading("Speed"),
        Lines.Choice(7, () => clock.TimeScale, game.ChangeTimeScale, new[] { 0, 0.1f, 0.5f, 1, 2, 5, 10 }.Select(static scale => ($"×{scale}", scale))),
    ];
}

/// <summary>The developer page that starts and ends the surprises of a co-op battle.</summary>
[DevPage(EDevGroup.BATTLE, "Surprises of co-op", InBattle = true)]
public sealed class PowerupsPage(DebugMethodsGame game) : DevPage
{
    /// <summary>
    /// The handler ignores its second argument, because SwitchCoopPowerup looks for a running
    /// surprise itself and then ends or creates it. None is no surprise to start, so it gets no
    /// button.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("Away with all", game.ClearAllCoopPowerups)),
        Lines.Choices(3, game.HasCoopPowerup, (kind, _) => game.SwitchCoopPowerup(kind), Enum.GetValues<PowerupKind>()
            .Where(static kind => kind != PowerupKind.None)
            .Select(static kind => ($"{kind}", kind))),
    ];
}
