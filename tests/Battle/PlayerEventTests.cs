/*
 * Checks that the game's events report what the player does in a battle and stay silent about his
 * rival. Listeners turn the events into lines of text, then both teams go through the same
 * purchases, upgrade, merge and kill. The expected list has the player's lines alone, so anything
 * told about the rival would make it too long.
 */
using Corvane.Battle.Components;
using Corvane.Data.Events;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class PlayerEventTests
{
    [Fact]
    public void What_the_player_does_is_told_and_what_his_rival_does_is_not()
    {
        // Five equal cards leave nothing to chance: whichever is drawn, the tower is known, and
        // two of them can merge. The different ids tell the two sides apart.
        using var battle = new HeadlessBattle(deck: [3, 3, 3, 3, 3], opponentDeck: [5, 5, 5, 5, 5]);
        var events = battle.Get<GameEventsController>();
        var (told, gained) = (new List<string>(), 0);
        events.OnSummonTower.Listen(tower => told.Add($"bought {tower.Value}"));
        events.OnMergedTower.Listen(merge => told.Add($"merged to {merge.TowerTier}"));
        events.OnUpgradeManaLevel.Listen(upgrade => told.Add($"upgraded {upgrade.TowerID} to {upgrade.UpgradeLevel}"));
        events.UserUnitFrag.Listen(frag => told.Add($"killed {frag.Unit} with {frag.LastHealth} hearts"));
        events.OnChangeDeltaUserMutagen.Listen(change =>
        {
            // Spending is listed with its sign turned, so -10 becomes "spent 10". Income is merely
            // added up, because its amounts are not what the test is about.
            if (change.Value < 0) told.Add($"spent {-change.Value}");
            else gained += change.Value;
        });

        foreach (var team in new[] { battle.User, battle.Opponent })
        {
            team.Get<Mana>().Value = 1000;
            battle.Buy(team);
            battle.Buy(team);
            battle.Upgrade(team == battle.User ? 3 : 5, team);
            Merge(battle, battle.Towers(team));
            battle.Send("walker", team).Get<HealthValue>().Value = 0;
            battle.Step(0.2f);
        }

        // The second tower costs 20 after 10 for the first, and each price follows the action it
        // pays for.
        Assert.Equal(["bought 3", "spent 10", "bought 3", "spent 20", "upgraded 3 to 2", "spent 100", "merged to 2", "killed walker with 3 hearts"], told);
        Assert.True(gained > 0);
    }

    private static void Merge(HeadlessBattle battle, IReadOnlyList<Entity> towers)
    {
        var place = towers[1].Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        var request = battle.World.CreateEntity();
        request.Set(new MergeTowerRequest { DragTower = towers[0], PlaceNearest = place });
        request.Set<ClearEntity>();
        // Puts the dragged tower where the other one stands, as a player's drag would, before the
        // request is handled.
        towers[0].Get<TransformComponent>().Transform.Position = place.Get<PositionComponent>().Position;
        battle.Step(0.2f);
    }
}
