/*
 * Plays battles in simulated time and checks how waves, deaths, bosses and the end of a battle
 * follow from one another. A test creates a HeadlessBattle, often overwrites components to force a
 * situation, and steps on until a condition holds; StepUntil gives back the seconds that took. The
 * components read from an entity are live, so a list or value taken before a step can differ after
 * it. Many tests raise the hearts to 99, since a side without towers would otherwise lose before
 * the situation arises.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Waves;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class WaveTests
{
    [Fact]
    public void Without_towers_the_hearts_fall_and_the_battle_ends_once()
    {
        using var battle = new HeadlessBattle();

        var firstUnit = battle.StepUntil(() => battle.All<Unit>().Any());
        var hearts = new List<int>();
        while (battle.Result is null)
        {
            // The hearts are read before the step, and the loop ends as soon as there is a result.
            // The final 0 is therefore seen only if at least one frame lies between the loss of
            // the last heart and the result.
            var now = battle.User.Get<PlayerHealthValue>().Value;
            if (hearts.Count == 0 || hearts[^1] != now) hearts.Add(now);
            battle.Step(1 / 60f);
        }
        // The battle runs on for three seconds so that a second result would show in the count
        // below.
        battle.Step(3);

        Assert.InRange(firstUnit, 6.3f, 8);
        Assert.Equal(3, hearts[0]);
        // A boss can take more hearts than are left, but there are never fewer than 0.
        Assert.Equal(0, hearts[^1]);
        // Equal neighbours were left out above, so this order means that the hearts fall with each
        // entry, as in 3, 2, 0, and never rise.
        Assert.Equal(hearts.OrderDescending(), hearts);
        Assert.Equal(1, battle.Results);
        Assert.Contains(battle.Result.UserResult, new[] { EBattleResultType.WON, EBattleResultType.LOSE });
        Assert.NotEqual(battle.Result.TeamsResult[0].Result, battle.Result.TeamsResult[1].Result);
    }

    [Fact]
    public void Enemies_grow_with_the_rank()
    {
        Assert.True(GetHealth(rank: 15) > GetHealth(rank: 1));

        static float GetHealth(int rank)
        {
            using var battle = new HeadlessBattle(rank: rank);
            // A unit can exist before its health is set, so the wait is for one that has lost the
            // marker. Its start value would mean nothing earlier.
            battle.StepUntil(() => battle.All<Unit>().Any(static unit => !unit.Has<HealthNotInitialized>()));
            return battle.All<Unit>().First().Get<HealthValue>().StartValue;
        }
    }

    [Fact]
    public void The_result_tells_what_towers_stood_and_what_they_did()
    {
        // Five equal cards make the outcome of Buy independent of which card is drawn, so the
        // board can be compared with a fixed text.
        using var battle = new HeadlessBattle(deck: [21, 21, 21, 21, 21]);
        battle.Buy();
        battle.Buy();
        battle.StepUntil(() => battle.Result is not null);

        var result = battle.Result!;
        Assert.Equal("p:n2/t1-1/id21:1x2|b:n0/t0-0", result.BoardProfile);
        Assert.Matches(@"^p_\d+/b_\d+$", result.MobPathProgress);
        Assert.Equal(2, result.PawnsInstalled.Sum());
        Assert.True(result.GetUserResult().TowerDamages[21] > 0);
        Assert.Empty(result.GetBotResult().TowerDamages);
    }

    [Theory]
    [InlineData(TowerIds.Boy)]
    [InlineData(TowerIds.GreenSnake)]
    [InlineData(TowerIds.Beekeeper)]
    public void What_an_enemy_loses_is_credited_to_the_tower(int tower)
    {
        // The enemy must outlive the eight seconds. If it died, its remaining health could no
        // longer be read to tell the whole loss.
        const float health = 100_000;
        using var battle = new HeadlessBattle(deck: [tower, tower, tower, tower, tower]);
        battle.Place(tower, 0, 2);
        battle.Place(tower, 0, 1);
        var enemy = battle.Send("rhino");
        enemy.Set(new HealthValue { Value = health, StartValue = health });
        battle.Step(8);

        var damage = battle.User.Get<TowerDamageStatistics>().DamagesByTowerId[tower];
        Assert.True(damage > 100);
        // The loss and the credit may differ by 2: an enemy left with 99,700 has lost 300, so 298
        // to 302 must be credited.
        Assert.Equal(health - enemy.Get<HealthValue>().Value, damage, 2.0);
    }

    [Fact]
    public void Every_special_unit_of_a_wave_comes_as_often_as_planned()
    {
        using var battle = new HeadlessBattle();
        // The wave list is emptied and the number set before the first step, so the configs read
        // further down are those the battle made for this number. The 99 hearts keep both sides
        // alive until the boss phase.
        var state = battle.All<GameState>().Single();
        (state.Get<PVPWavesData>().WaveConfigs, state.Get<CommonWavesData>().WaveNumber) = ([], 11);
        (battle.User.Get<PlayerHealthValue>().Value, battle.Opponent.Get<PlayerHealthValue>().Value) = (99, 99);
        battle.StepUntil(() => state.Has<FightBossPhase>());

        var planned = state.Get<PVPWavesData>().WaveConfigs[0].SpecialSpawnUnits.Select(static special => special.SpecialUnitToSpawn.NameID);
        // The sequences are compared entry by entry, so order and repeats count: the sprinter has
        // to come twice, before and after the rhino.
        Assert.Equal(planned, battle.User.Get<PVPUnitSpawn>().SpecialSpawnedUnits.Select(static unit => unit.NameID));
        Assert.Equal(["manaSnail", "sprinter", "rhino", "sprinter"], planned);
    }

    [Fact]
    public void The_dead_come_over_to_the_other_side_one_by_one_but_never_to_the_bosses()
    {
        using var battle = new HeadlessBattle(rank: 10);
        var (state, waiting) = (battle.All<GameState>().Single(), battle.Opponent.Get<PVPUnitSpawn>().NeedToSpawnUnitsFromOpponent);
        // Units that came over are those in the team beyond the ones its own curve spawned: 12
        // units with 10 from the curve make 2 guests. It is computed anew at each call.
        int Guests() => battle.Opponent.Get<TeamUnits>().Units.Length - battle.Opponent.Get<PVPUnitSpawn>().UnitSpawnedByCurve;
        // There are no towers to defend the hearts, so each side gets many.
        battle.User.Get<PlayerHealthValue>().Value = battle.Opponent.Get<PlayerHealthValue>().Value = 99;
        battle.StepUntil(() => battle.User.Get<TeamUnits>().Units.Length == 3);
        Kill(battle.User.Get<TeamUnits>().Units);
        battle.StepUntil(() => waiting.Count > 0);
        Assert.InRange(waiting.Count, 2, 3);
        while (waiting.Count > 0)
        {
            var (left, guests) = (waiting.Count, Guests());
            // Stops at the first drop in the queue. The pair below then demands that exactly one
            // unit left it and that exactly one guest joined the team.
            var seconds = battle.StepUntil(() => waiting.Count < left);
            Assert.Equal((left - 1, guests + 1), (waiting.Count, Guests()));
            // With fewer than three left, the clock started at or after an earlier arrival, so the
            // full delay must pass, less 0.05 seconds for the length of frames. The first of three
            // has no arrival before it to measure from.
            if (left < 3) Assert.True(seconds >= state.Get<PVPWavesData>().WaveConfigs[1].DeadUnitDelayOpponentSpawn - 0.05f);
        }

        battle.StepUntil(() => state.Has<FightBossPhase>() && battle.All<Boss>().Any());
        // An ordinary unit is sent in as well, so that the deaths in the boss phase are not those
        // of bosses alone. If any of the dead came over, a unit would be left at the end.
        battle.Send("walker");
        Kill(battle.User.Get<TeamUnits>().Units);
        Kill(battle.Opponent.Get<TeamUnits>().Units);
        battle.StepUntil(() => !state.Has<FightBossPhase>());
        battle.Step(3);
        Assert.Empty(battle.All<Unit>());
    }

    [Theory]
    [InlineData(10, 6)]
    [InlineData(22, 13)]
    public void Who_would_come_over_too_late_is_not_announced(int rank, float seconds)
    {
        using var battle = new HeadlessBattle(rank: rank);
        var (state, waiting) = (battle.All<GameState>().Single(), battle.User.Get<PVPUnitSpawn>().NeedToSpawnUnitsFromOpponent);
        battle.User.Get<PlayerHealthValue>().Value = battle.Opponent.Get<PlayerHealthValue>().Value = 99;
        // The time since the start must be above 0, or the condition could hold before the wave
        // has begun.
        battle.StepUntil(() => state.Get<CommonWavesData>() is { TimeSinceStartWave: > 0 } wave && wave.TimeBeforeBossPhase < seconds);
        waiting.Clear();
        // Thirty are more than can still come, since at most 20 may be announced. What limits the
        // guests is then the time left and not the length of the queue.
        waiting.AddRange(Enumerable.Repeat(state.Get<PVPWavesData>().WaveConfigs[0].UsualUnitToSpawn, 30));
        var (announced, guests) = (battle.User.CountGuests(waiting.Count), 0);
        // Goes frame by frame, so that each drop of the queue counts as one guest. A drop in the
        // very frame that starts the boss phase is not counted, because the loop ends before
        // comparing.
        for (var left = waiting.Count; !state.Has<FightBossPhase>(); battle.Step(battle.Frame))
        {
            if (waiting.Count < left) guests++;
            left = waiting.Count;
        }
        Assert.InRange(announced, 2, 20);
        Assert.Equal(guests, announced);
        Assert.Equal(0, battle.User.CountGuests(waiting: 1));
    }

    [Fact]
    public void Who_falls_just_before_the_sacrifice_still_pays_and_strengthens_no_boss()
    {
        using var battle = new HeadlessBattle();
        var state = battle.All<GameState>().Single();
        // Once the time of the last unit has passed, the wave is complete and the sacrifice is
        // close, so the death below falls just before it.
        battle.StepUntil(() => state.Get<PVPWavesData>() is { HasWave: true } wave && state.Get<CommonWavesData>().TimeSinceStartWave > wave.LastUnitTime);
        var (units, mana) = (battle.User.Get<TeamUnits>().Units, battle.User.Get<Mana>().Value);
        // Both values must be taken before the step, which empties this same list.
        var (others, reward) = (units.Length - 1, units[0].Get<ManaReward>().Value);
        units[0].Get<HealthValue>().Value = 0;
        battle.Step(0.1f);

        Assert.True(state.Has<PreFightBossPhase>());
        Assert.Equal(mana + reward, battle.User.Get<Mana>().Value);
        // The fallen unit is left out of the sum: of 10 units, the 9 others give 9 * 0.020001 =
        // 0.180009.
        Assert.Equal(others * 0.020001f, battle.User.Get<SacrificingBossExtraLife>().ExtraLifeMultiplier, 0.0001f);
        Assert.Equal(0, units.Length);
    }

    [Fact]
    public void No_wave_begins_once_the_battle_is_lost()
    {
        using var battle = new HeadlessBattle();
        var state = battle.All<GameState>().Single();
        battle.StepUntil(() => battle.All<Boss>().Any());
        Kill(battle.User.Get<TeamUnits>().Units);
        Kill(battle.Opponent.Get<TeamUnits>().Units);
        // Half a second before the full time of the wave the hearts drop to 0, so the end of the
        // battle competes with the start of the next wave.
        battle.StepUntil(() => state.Get<CommonWavesData>().TimeSinceStartWave > state.Get<PVPWavesData>().WaveConfigs[0].GetFullTimeWave() - 0.5f);
        battle.User.Get<PlayerHealthValue>().Value = 0;
        battle.StepUntil(() => battle.Result is not null);
        Assert.Equal((0, 1), (battle.Result!.WavesCount, battle.Result.GetUserResult().WavesCount));
    }

    [Fact]
    public void A_wave_that_nobody_leads_ends_as_well()
    {
        using var battle = new HeadlessBattle();
        var state = battle.All<GameState>().Single();
        battle.StepUntil(() => state.Has<RandomizeBoss>());
        // The choice is emptied between the moment it is made and the moment it is used, so no
        // boss can appear.
        state.Get<RandomizeBoss>().SelectedBosses = [];
        battle.StepUntil(() => battle.World.First<Unit>() is not null);
        (battle.User.Get<PlayerHealthValue>().Value, battle.Opponent.Get<PlayerHealthValue>().Value) = (99, 99);
        battle.StepUntil(() => state.Get<CommonWavesData>().WaveNumber == 2, most: 120);
        Assert.Equal(99, battle.User.Get<PlayerHealthValue>().Value);
    }

    private static void Kill(FastList<Entity> units)
    {
        // Only the health changes here. The units leave their team in the steps that follow, so
        // the list stays unchanged while it is walked.
        foreach (var unit in units) unit.Get<HealthValue>().Value = 0;
    }

    [Fact]
    public void Both_sides_have_the_same_way_to_go()
    {
        using var battle = new HeadlessBattle();
        Assert.Equal(battle.User.Get<UnitPath>().MoveTargetDistance, battle.Opponent.Get<UnitPath>().MoveTargetDistance, 0.001f);
    }
}
