using System.Globalization;
using Autofac;
using Corvane.App;
using Corvane.Battle.End;
using Corvane.Engine.Input;
using Corvane.Tests.Playing;
using Corvane.Ui.Kit;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class BattleScreenTests
{
    private sealed class Ending : IBattleEnd
    {
        public void ProcessBattleEnd(BattleResult result)
        {
        }
    }

    [Fact]
    public void A_battle_is_played_by_mouse()
    {
        using var player = new Player(builder => builder.RegisterInstance<IBattleEnd>(new Ending()));
        player.Start();
        player.WaitUntil(() => player.Sees("OK"));
        player.Wait(1);
        player.Tap("OK");
        player.Wait(2);
        player.Loop.Do(() => _ = player.Get<SceneLoader>().GoToBattleScene());
        player.WaitUntil(() => player.Sees("Buy"));

        var upgrade = player.Find("Upgrade 1").Get<PointerArea>()!;
        // Mana for it is there, but no tower.
        Assert.False(upgrade.Interactable);
        player.Tap("Buy");
        player.Tap("Buy");
        player.Wait(0.1f);
        Assert.False(upgrade.Interactable);
        player.Wait(15);
        player.Picture("battle");

        // Two towers for 10 and 20, and what their kills have paid since.
        Assert.Equal("30", ((ButtonLook)player.Find("Buy").Get<Button>()!.Look).Price);
        Assert.True(int.Parse(player.Find("Mana").Get<Label>()!.Text, CultureInfo.InvariantCulture) > 70);
    }
}
