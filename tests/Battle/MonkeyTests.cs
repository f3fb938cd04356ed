/*
 * Drives whole battles with random input and checks after each round that the state still fits
 * together. The test repeats six pairs of Act and Step, lifts the finger and calls Check, until
 * there is a result or the rounds run out. Act picks one kind of input, often without regard to
 * whether it makes sense at that moment. A single Random made from the seed chooses the decks, the
 * actions and the lengths of the steps.
 */
using System.Numerics;
using Corvane.Battle;
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Heroes;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

/// <summary>Plays battles in which the player taps and drags at random, as fast as he can.</summary>
public sealed class MonkeyTests
{
    [Theory]
    [Trait("takes", "long")]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Nothing_breaks_whatever_is_touched(int seed)
    {
        var random = new Random(seed);
        // Sorting comes before the shuffle so that the decks depend on the seed and not on the
        // order in which the dictionary yields its keys.
        var towers = ContentFiles.All.Towers.Keys.Order().ToArray();
        random.Shuffle(towers);
        // The seed also varies the setup: 4 gives rank 12, hero 8 and level 20. The two decks are
        // separate slices of five towers.
        using var battle = new HeadlessBattle(
            seed, towers[..5], towers[5..10], rank: 3 * seed, hero: 2 * seed, heroLevel: 5 * seed, bots: static _ => { });
        // With more hearts, the battle lasts until the later bosses come.
        foreach (var team in new[] { battle.User, battle.Opponent }) (team.Get<PlayerHealthValue>().Value, team.Get<Mana>().Value) = (12, 1000);
        // A round isn't exactly a second: six steps of 1 to 14 sixtieths take between 0.1 and 1.4
        // seconds, 0.75 on average.
        for (var second = 0; battle.Result is null && second < 900; second++)
        {
            for (var i = 0; i < 6; i++)
            {
                Act(battle, random);
                battle.Step(1 / 60f * random.Next(1, 15));
            }
            battle.Touch = null;
            Check(battle);
        }
        Assert.NotNull(battle.Result);
        Assert.DoesNotContain(battle.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
    }

    private static void Act(HeadlessBattle battle, Random random)
    {
        var state = battle.World.First<GameState>()!;
        var towers = battle.Towers();
        // Out of ten equally likely numbers, three ask for a tower, three move the finger, and
        // each of the other four has its own action.
        switch (random.Next(10))
        {
            case 0 or 1 or 2:
                battle.RequestTower();
                break;
            case 3:
                battle.Upgrade(battle.Setup.User.Deck[random.Next(5)]);
                break;
            case 4:
                if (battle.User.Get<HeroSkillLink>().HeroSkillEntity is { } hero && hero.Get<HeroSkillUi>().Interactable) hero.RequestSkill();
                break;
            case 5:
                foreach (var tower in battle.Setup.User.Deck)
                    if (battle.User.GetTowerType(tower) is { } kind && kind.IsSkillReady()) kind.Set<TowerSkillRequest>();
                break;
            case 6:
                // A running battle is paused in one of 40 actions, 1/10 * 1/4. A paused one is
                // always asked to go on here.
                if (state.Has<Pause>()) state.Set<PauseDisableRequest>();
                else if (random.Next(4) == 0) state.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
                break;
            default:
                var (from, to) = (Place(), Place());
                // A finger that is up goes down on a tower's place. One that is down is lifted in
                // a third of the cases and otherwise dragged to another place, which may be the
                // same.
                battle.Touch = battle.Touch is null ? from : random.Next(3) == 0 ? null : to;
                break;
        }
        // With this extra chance, an action during a pause asks to resume with a probability of
        // 0.1 + 0.9 * 0.2 = 0.28, so pauses don't eat up the rounds.
        if (state.Has<Pause>() && random.Next(5) == 0) state.Set<PauseDisableRequest>();

        Vector2 Place()
        {
            // Without towers there is no element to pick, and indexing the empty list would throw.
            if (towers.Count == 0) return new(0, 0);
            var position = towers[random.Next(towers.Count)].Get<TowerPlaceEntityLink>().TowerPlaceEntity.Get<PositionComponent>().Position;
            return new(position.X, position.Y);
        }
    }

    /// <summary>Checks what is always true in a battle.</summary>
    private static void Check(HeadlessBattle battle)
    {
        foreach (var team in new[] { battle.User, battle.Opponent })
        {
            Assert.InRange(team.Get<Mana>().Value, 0, 1e9f);
            var towers = battle.Towers(team);
            // Fewer distinct places than towers would mean that two towers stand on one place.
            Assert.Equal(towers.Count, towers.Select(static tower => tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity).Distinct().Count());
            // The link has to hold in both directions: the place that a tower names must name that
            // tower.
            Assert.All(towers, static tower => Assert.Equal(tower, tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.TowerOnPlace()));
            Assert.All(towers, static tower => Assert.InRange(tower.Get<TowerTier>().Tier, 1, 7));
            Assert.Equal(towers.Count, battle.All<BusyPlace>().Count(place => place.GetTeam() == team));
            // The team's own list may still hold towers that are gone or about to be cleared, so
            // these are left out before comparing.
            Assert.Equal(towers.Count, team.Get<Team>().Towers.Count(static tower => tower.IsValid() && !tower.Has<ClearEntity>()));
        }
        foreach (var mover in battle.All<PositionComponent>())
            Assert.True(float.IsFinite(mover.Get<PositionComponent>().Position.Length()));
        foreach (var unit in battle.All<HealthValue>()) Assert.True(float.IsFinite(unit.Get<HealthValue>().Value));
    }
}
