using System.Globalization;
using Corvane.Battle.Components;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class PauseTests
{
    /// <summary>From the drawing of the bosses, the road full of units, and the fight with the bosses.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    [InlineData(19)]
    [InlineData(24)]
    [InlineData(33)]
    public void A_paused_battle_stands_still_and_then_goes_on(float at)
    {
        using var battle = new HeadlessBattle(bots: static _ => { });
        for (var i = 0; i < 4; i++) battle.Buy();
        battle.Step(at);
        battle.World.First<GameState>()!.Set(new PauseEnableRequest { Towers = true, Movable = true, Bot = true });
        battle.Step(0.2f);
        var before = Describe(battle);

        battle.Step(30);
        Assert.Equal(before, Describe(battle));

        battle.World.First<GameState>()!.Set<PauseDisableRequest>();
        battle.Step(6);
        Assert.NotEqual(before, Describe(battle));
    }

    private static string Describe(HeadlessBattle battle)
    {
        var text = new List<string>();
        foreach (var team in new[] { battle.User, battle.Opponent })
            text.Add(string.Create(CultureInfo.InvariantCulture, $"{team.Get<PlayerHealthValue>().Value} hearts, {team.Get<Mana>().Value} mana"));
        text.Add($"{battle.World.First<GameState>()!.Get<CommonWavesData>().TimeSinceStartWave} s");
        foreach (var unit in battle.All<Unit>())
            text.Add($"{unit.Get<UnitConfigLink>().Config.NameID} {unit.Get<HealthValue>().Value} at {unit.Get<PositionComponent>().Position}");
        foreach (var shot in battle.All<Projectile>()) text.Add($"shot at {shot.Get<PositionComponent>().Position}");
        return string.Join('\n', text);
    }
}
