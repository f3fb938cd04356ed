/*
 * Edits the test plan kept by GameTester: a wave and a boss for each side. The lines read through
 * Wave and write through Change, which replaces the plan with a changed copy. The chosen team
 * decides which side is read and which sides are written. In a battle, two buttons also send the
 * wave or the boss.
 */
using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;

namespace Corvane.Dev.Pages;

/// <summary>The developer page on which a developer makes a wave and a boss of his own for each side. Test battles can begin with them.</summary>
[DevPage(EDevGroup.BATTLE, "My waves", Order = 2)]
public sealed class OwnWavesPage(GameTester tester, ResourcesConfig resources) : DevPage
{
    private EDevTeam _team = EDevTeam.All;

    /// <summary>
    /// With all teams chosen, the lines show the wave at index 0, though Change writes to every
    /// side.
    /// </summary>
    private SideWave Wave => tester.Plan.Waves[_team == EDevTeam.Bot ? 1 : 0];

    public override IEnumerable<SceneObject> Compose()
    {
        if (tester.IsInBattle) yield return Lines.Buttons(("Send the wave", tester.RunWave), ("Send the boss", tester.RunBoss));
        yield return Lines.Choice(3, () => _team, team => _team = team);
        yield return Lines.Number("Seconds", () => (int)Wave.Seconds, seconds => Change(wave => wave with { Seconds = seconds }), least: 1, most: 600);
        yield return Lines.Number("Units", () => Wave.Units, units => Change(wave => wave with { Units = units }), most: 500);
        yield return Lines.Number("Health", () => (int)Wave.Health, health => Change(wave => wave with { Health = health }), least: 1);
        // Armour is stored as a share, so 35 becomes 0.35. Rounding on the way back matters: a
        // product just below 29 would be cut to 28 by the cast alone.
        yield return Lines.Number(
            "Armour, %", () => (int)MathF.Round(Wave.Armor * 100), armour => Change(wave => wave with { Armor = armour / 100f }), most: 100);
        yield return Lines.Choice(
            3, () => Wave.Unit, unit => Change(wave => wave with { Unit = unit }), List(static unit => unit.UnitType == EUnitType.DEFAULT));
        yield return Lines.Heading("One of each besides");
        yield return Lines.Choices(
            4, unit => Wave.Special?.ContainsKey(unit) == true, Bring, List(static unit => unit.UnitType is not (EUnitType.DEFAULT or EUnitType.BOSS)));
        yield return Lines.Heading("Boss");
        yield return Lines.Number("Boss's health", () => (int)Wave.BossHealth, health => Change(wave => wave with { BossHealth = health }), least: 1);
        yield return Lines.Choice(3, () => Wave.Boss, boss => Change(wave => wave with { Boss = boss }), List(static unit => unit.UnitType == EUnitType.BOSS)!);
    }

    /// <summary>
    /// Adds or removes one special unit, then spreads the arrival times of them all over the wave
    /// anew.
    /// </summary>
    private void Bring(string unit, bool comes) => Change(wave =>
    {
        // The unit is taken out first even when it comes, so it can't stand twice in the list and
        // break ToDictionary with a duplicate key.
        string[] others = [.. (wave.Special?.Keys ?? Enumerable.Empty<string>()).Where(other => other != unit)];
        string[] all = comes ? [.. others, unit] : others;
        // Each unit gets one time, from 0 in equal steps: 3 units in 30 seconds come at 0, 10 and
        // 20. With no units the dictionary is empty and nothing is divided.
        return wave with { Special = all.Index().ToDictionary(static special => special.Item, special => new[] { wave.Seconds * special.Index / all.Length }) };
    });

    /// <summary>
    /// The change runs on each chosen side's own wave, so with all teams the other values of the
    /// two sides may still differ. For one team, its enum number must equal the index of its wave.
    /// </summary>
    private void Change(Func<SideWave, SideWave> change) =>
        tester.Plan =
            tester.Plan with { Waves = [.. tester.Plan.Waves.Select((wave, side) => _team == EDevTeam.All || (int)_team == side ? change(wave) : wave)] };

    private IEnumerable<(string Text, string Unit)> List(Func<UnitConfig, bool> fits) =>
        resources.UnitsConfigs.UnitConfigs.Where(fits).Select(static unit => (unit.NameID, unit.NameID));
}
