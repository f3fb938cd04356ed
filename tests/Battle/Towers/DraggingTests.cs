/*
 * Plays touches, drags and drops on a headless board and checks where the towers end up. A test
 * either moves the touch itself, stepping the battle between positions, or leaves the whole
 * gesture to DragTower. The merge test goes around the touch and creates the request for a merge
 * directly, to control what happens between its steps.
 */
using System.Numerics;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests what can happen to a tower from the moment at which the player touches it until he has dropped it.</summary>
public sealed class DraggingTests
{
    private const float Frame = 1 / 60f;

    [Theory]
    [InlineData(0.35f, true)]
    [InlineData(0.37f, false)]
    public void A_tower_is_picked_up_by_a_touch_near_its_middle(float distance, bool isHeld)
    {
        using var battle = new HeadlessBattle();
        var tower = battle.Place(1, 2, 1);
        // The two cases enclose the reach of a touch, which lies between 0.35 and 0.37 from the
        // middle of the tower.
        battle.Touch = PlaceOf(tower) + new Vector2(0, distance);
        battle.Step(Frame);
        Assert.Equal(isHeld, tower.Has<IsDragged>());
    }

    [Fact]
    public void What_holds_a_tower_keeps_it_on_its_place()
    {
        using var battle = new HeadlessBattle();
        var (tower, rival) = (battle.Place(1, 2, 1), battle.Place(1, 2, 1, team: battle.Opponent));
        Assert.False(CanHold(rival));
        Assert.True(CanHold(tower));
        // A boss has thrown ice at the tower, which hasn't arrived yet.
        tower.Set(new FreezeTowerDelay { LastTime = 1, Parent = battle.Send("sumo") });
        Assert.False(CanHold(tower));
        tower.Remove<FreezeTowerDelay>();
        // The long delay keeps the removal pending, so the tower still stands there while the
        // touch is tried.
        tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Set(new RemoveTowerRequest { PerformDelay = 9 });
        Assert.False(CanHold(tower));

        // Reads the answer while the touch is still down, then lets go and waits, so that the next
        // call finds the tower at rest on its place.
        bool CanHold(Entity held)
        {
            battle.Touch = PlaceOf(held);
            battle.Step(Frame);
            var isHeld = held.Has<IsDragged>();
            battle.Touch = null;
            battle.Step(0.1f);
            return isHeld;
        }
    }

    [Fact]
    public void A_tower_that_freezes_in_the_hand_goes_back()
    {
        using var battle = new HeadlessBattle();
        var (tower, partner) = (battle.Place(1, 0, 0), battle.Place(1, 2, 1));
        var home = PlaceOf(tower);
        // The touch has to rest on the tower for a frame before it moves, or nothing would be in
        // the hand when it reaches the partner.
        battle.Touch = home;
        battle.Step(Frame);
        battle.Touch = PlaceOf(partner);
        battle.Step(0.1f);
        tower.Set<FrozenTowerState>();
        battle.Step(0.1f);
        // Two towers left means that the touch over the partner didn't end in a merge.
        Assert.Equal((home, 2), (PlaceOf(tower), battle.Towers().Count));
    }

    [Fact]
    public void A_merge_has_its_place_whatever_happens_in_the_same_moment()
    {
        using var battle = new HeadlessBattle(deck: [1, 1, 1, 1, 1]);
        battle.User.Get<Mana>().Value = 1e6f;
        var places = battle.User.Get<TeamTowerPlaces>().TowerPlaces;
        // With every place taken, the only room later on is what the merges free.
        foreach (var place in places) battle.Place(1, place.Get<TowerPlace>().IndexPosition.X, place.Get<TowerPlace>().IndexPosition.Y);

        Drop(places[0, 0].TowerOnPlace()!, places[1, 0]);
        // Another tower is pushed to the place where the merged one should appear.
        battle.StepUntil(() => !places[1, 0].Has<BusyPlace>());
        // The old towers have left the place and the merged one hasn't appeared yet. Marking it
        // busy in this gap forces the merged tower to go elsewhere.
        places[1, 0].Set<BusyPlace>();
        battle.Step(0.2f);
        // The merged tower falls back to the place from which the dragged one came.
        Assert.Equal(2, places[0, 0].TowerOnPlace()?.Get<TowerTier>().Tier);

        Drop(places[2, 0].TowerOnPlace()!, places[3, 0]);
        battle.Step(Frame);
        // Two towers are bought while there is room for one. Neither of them may take the place of the merged tower.
        battle.RequestTower();
        battle.RequestTower();
        battle.Step(0.2f);
        // The purchase gets the place that the dragged tower left, with tier 1, and the merged
        // tower of tier 2 appears on its target. The place marked busy above offers no room, so
        // the second request buys nothing.
        Assert.Equal((1, 2), (places[2, 0].TowerOnPlace()?.Get<TowerTier>().Tier, places[3, 0].TowerOnPlace()?.Get<TowerTier>().Tier));
        Assert.Equal(1, battle.User.Get<Team>().BoughtTowers);

        // Moves the tower to the target as a drop would, but leaves stepping to the caller, who
        // can then act in the middle of the merge.
        void Drop(Entity tower, Entity place)
        {
            var request = battle.World.CreateEntity();
            request.Set(new MergeTowerRequest { DragTower = tower, PlaceNearest = place });
            request.Set<ClearEntity>();
            tower.Get<TransformComponent>().Transform.Position = place.Get<PositionComponent>().Position;
        }
    }

    [Fact]
    public void Merged_towers_are_seen_for_a_moment_longer_and_leave_nothing_behind()
    {
        using var battle = new HeadlessBattle(deck: [1, 1, 1, 1, 1]);
        var (tower, target) = (battle.Place(1, 0, 0), battle.Place(1, 2, 1));
        var shown = battle.All<PoolData>().Count();
        battle.DragTower(tower, PlaceOf(target));
        battle.Step(1);
        // Two towers have become one, so exactly one pooled object fewer may be left after the
        // extra moment.
        Assert.Equal(shown - 1, battle.All<PoolData>().Count());
    }

    [Theory]
    [InlineData(0.45f, 1)]
    [InlineData(0.3f, 2)]
    public void Half_way_to_its_twin_a_tower_is_merged(float way, int left)
    {
        using var battle = new HeadlessBattle(deck: [1, 1, 1, 1, 1]);
        var (tower, twin) = (battle.Place(1, 0, 0), battle.Place(1, 1, 0));
        // At 0.45 the tower is still nearer to its own place and merges all the same; at 0.3 it
        // doesn't.
        battle.DragTower(tower, Vector2.Lerp(PlaceOf(tower), PlaceOf(twin), way));
        battle.Step(1);
        Assert.Equal(left, battle.Towers().Count);
    }

    [Fact]
    public void What_a_tree_has_darkened_is_bright_again_after_the_next_drop()
    {
        using var battle = new HeadlessBattle();
        var (tower, dark) = (battle.Place(1, 0, 0), battle.Place(3, 2, 1));
        dark.Set<SetTowerDarkTrigger>();
        battle.Step(0.1f);
        Assert.True(dark.Has<DarkTower>());
        // The tower dropped here is the other one, so any drop by the player brightens the dark
        // tower.
        battle.DragTower(tower, new(0, -1));
        Assert.False(dark.Has<DarkTower>());
    }

    private static Vector2 PlaceOf(Entity tower)
    {
        var position = tower.Get<TransformComponent>().Position;
        return new(position.X, position.Y);
    }
}
