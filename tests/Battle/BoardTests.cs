/*
 * Checks the rules of the tower board by playing short battles without a screen and reading the
 * entities' components afterwards. Each test builds its own HeadlessBattle, so mana, places and
 * towers are never shared between tests. Actions go through the battle's helpers (buying,
 * dragging, upgrading), while starting conditions are often written straight into components.
 * Decks filled with one kind make the randomly drawn towers predictable.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class BoardTests
{
    [Fact]
    public void A_hundred_mana_buy_four_towers_and_the_fifth_is_refused()
    {
        using var battle = new HeadlessBattle();

        // The prices rise by 10: 10 + 20 + 30 + 40 uses up the 100 mana, so the fifth call finds 0
        // mana against a price of 50.
        for (var i = 0; i < 5; i++) battle.Buy();

        Assert.Equal(4, battle.Towers().Count);
        Assert.Equal(0, battle.User.Get<Mana>().Value);
        Assert.Equal(50, battle.User.CostNextTower());
        Assert.Equal(4, battle.User.Get<PlayerInstalledTowers>().Count);
    }

    [Fact]
    public void Two_purchases_for_the_last_place_are_one_tower_and_one_payment()
    {
        using var battle = new HeadlessBattle();
        battle.User.Get<Mana>().Value = 10_000;
        // Fourteen towers cost 10 + 20 + ... + 140 = 1050, which leaves one free place and plenty
        // of mana, so only the lack of room can stop a purchase.
        for (var i = 0; i < 14; i++) battle.Buy();
        var before = battle.User.Get<Mana>().Value;

        // No step runs between the two requests, so both are waiting when the board has one place
        // left at a price of 150.
        battle.RequestTower();
        battle.RequestTower();
        battle.Step(0.1f);

        Assert.Equal(15, battle.Towers().Count);
        Assert.Equal(before - 150, battle.User.Get<Mana>().Value);
    }

    [Fact]
    public void Equal_towers_become_one_of_the_next_tier_and_others_go_back()
    {
        using var battle = new HeadlessBattle(deck: [21, 21, 21, 21, 21]);
        for (var i = 0; i < 3; i++) battle.Buy();
        var towers = battle.Towers();
        var home = towers[0].Get<TransformComponent>().Position;
        var rival = battle.Place(21, 2, 1, team: battle.Opponent).Get<TransformComponent>().Position;

        // Neither a point away from the towers nor an equal tower on the rival's board is a valid
        // target.
        foreach (var elsewhere in new Vector2[] { new(0, 1.2f), new(rival.X, rival.Y) })
        {
            battle.DragTower(towers[0], elsewhere);
            Assert.Equal(home, towers[0].Get<TransformComponent>().Position);
        }
        var target = towers[1].Get<TransformComponent>().Position;
        battle.DragTower(towers[0], new Vector2(target.X, target.Y));

        Assert.Equal([1, 2], battle.Towers().Select(tower => tower.Get<TowerTier>().Tier).Order());
        // Merging consumes both towers and creates a new entity, so references to the old ones
        // must not be used afterwards.
        Assert.False(towers[0].IsValid() || towers[1].IsValid());
        // Two places of the player, the merged tower's and the third tower's, plus one of the
        // rival.
        Assert.Equal(2 + 1, battle.All<BusyPlace>().Count());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    [InlineData(7)]
    public void Towers_merge_up_to_the_highest_tier_but_not_with_a_frozen_one(int tier)
    {
        using var battle = new HeadlessBattle(deck: [21, 21, 21, 21, 21]);
        var (tower, target) = (battle.Place(21, 0, 0, tier), battle.Place(21, 2, 0, tier));
        var place = target.Get<TransformComponent>().Position;
        target.Freeze();
        battle.DragTower(tower, new(place.X, place.Y));
        Assert.Equal(2, battle.Towers().Count);

        // The same drag now succeeds, which shows that only the frost prevented it: two towers of
        // tier 6 become one of tier 7, but two of tier 7 stay as they are.
        target.Thaw();
        battle.DragTower(tower, new(place.X, place.Y));
        Assert.Equal(tier == 7 ? [7, 7] : [tier + 1], battle.Towers().Select(static each => each.Get<TowerTier>().Tier));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_only_helps_others_never_stands_alone(int seed)
    {
        // Four of the five deck slots hold kind 10, so an unrestricted draw would rarely give 21
        // for all three seeds.
        using var battle = new HeadlessBattle(seed, deck: [10, 10, 10, 10, 21]);
        battle.Buy();
        Assert.Equal(21, battle.Towers().Single().Get<TowerTypeId>().Id);
    }

    [Fact]
    public void An_upgrade_reaches_all_towers_of_its_kind_and_is_paid_once()
    {
        using var battle = new HeadlessBattle(deck: [21, 21, 21, 21, 21]);
        battle.User.Get<Mana>().Value = 1000;
        battle.Buy();
        var price = Content.Config.TowersConfig.CostTowerUpgrade[0];
        // Read after the first purchase, so the difference holds just the upgrade and the second
        // tower, which costs 20. One tower is older than the upgrade and one newer, and both must
        // have level 2.
        var before = battle.User.Get<Mana>().Value;

        battle.Upgrade(21);
        battle.Buy();

        Assert.Equal(before - price - 20, battle.User.Get<Mana>().Value);
        Assert.All(battle.Towers(), tower => Assert.Equal(2, tower.Get<TowerUpgradeLevel>().Level));
    }

    [Fact]
    public void Every_point_of_the_road_knows_how_far_along_it_lies()
    {
        using var battle = new HeadlessBattle();
        foreach (var entity in battle.All<UnitPath>())
        {
            var path = entity.Get<UnitPath>();
            // Converts a distance to a point and back, every 0.05 along the path, and expects the
            // same distance within 0.001.
            for (var distance = 0f; distance < path.MoveTargetDistance; distance += 0.05f)
                Assert.Equal(distance, path.GetDistanceByPoint(path.GetPointByDistance(distance, out _), 1e-5f), tolerance: 0.001);
        }
    }
}
