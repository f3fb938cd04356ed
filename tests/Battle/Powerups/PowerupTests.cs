/*
 * Applies one surprise after another to a co-op battle and measures its effect on mana, towers or
 * enemies. Many tests measure three times: before CreatePowerup, while the surprise works, and
 * after End has cleared it. Begin provides a battle without drawn surprises or waves, so that a
 * difference can be put down to the kind under test. Local functions such as Kill, Merge and Hit
 * repeat the same measurement under equal conditions.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Powerups;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Powerups;

/// <summary>Tests the surprises of co-op battles: each does what its card says, and ends with the round.</summary>
public sealed class PowerupTests : IDisposable
{
    private readonly HeadlessBattle _battle = Begin();

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void Each_round_brings_another_pair_until_all_have_come()
    {
        // Needs a battle of its own, because Begin throws away the pair drawn for the first round.
        using var battle = new HeadlessBattle(stage: new() { CoopChapter = 1, CoopStage = 1 });
        var state = battle.World.First<COOPWavesData>()!;
        // Puts the next wave far off, so that no enemies come during the eight rounds.
        state.Get<COOPWavesData>().IntervalBeforeWave = 1000;
        List<PowerupKind> drawn = [];
        for (var round = 0; round < 8; round++)
        {
            // The first pair is drawn when the battle begins, so only the later rounds have to ask
            // for one.
            if (round > 0) StartRound(battle);
            var pair = state.Get<CoopModificationRouletteData>();
            drawn.AddRange([pair.Buff, pair.Debuff]);
            // The pair is known at once but starts later: nothing works after 3 seconds, and both
            // do half a second after that.
            battle.Step(3);
            Assert.Empty(battle.All<Powerup>());
            battle.Step(0.5f);
            Assert.Equal(2, battle.All<Powerup>().Count());
        }
        // Eight pairs make 16 draws. Sorted and compared with the enum without None, they show
        // both a missing kind and one that came twice.
        Assert.Equal(Enum.GetValues<PowerupKind>().Except([PowerupKind.None]).Order(), drawn.Order());
    }

    [Theory]
    [InlineData(PowerupKind.BurstOfMana, 1.5f)]
    [InlineData(PowerupKind.Tax, 0.5f)]
    public void Kills_pay_more_or_less(PowerupKind kind, float factor)
    {
        // The reward of 100 and the 1000 carried by the unit add up to 1100. Both are scaled, so
        // 1.5 gives 1650 and 0.5 gives 550.
        Assert.Equal(1100, Kill());
        _battle.World.CreatePowerup(kind);
        Assert.Equal(1100 * factor, Kill());
        End();
        Assert.Equal(1100, Kill());

        float Kill()
        {
            var unit = _battle.Send("ghostling");
            unit.Get<ManaReward>().Value = 100;
            unit.Set(new MutagenTransporter { Value = 1000 });
            var before = _battle.User.Get<Mana>().Value;
            unit.Get<HealthValue>().Value = 0;
            _battle.Step(0.2f);
            return _battle.User.Get<Mana>().Value - before;
        }
    }

    [Theory]
    [InlineData(PowerupKind.ManaEmission, 500)]
    [InlineData(PowerupKind.Deposit, 321)]
    public void Both_partners_get_mana_once(PowerupKind kind, float gift)
    {
        // Deposit pays as much as a player already has, so 321 becomes 642, while ManaEmission
        // adds a fixed 500 and gives 821. The three seconds would reveal a gift paid repeatedly.
        _battle.User.Get<Mana>().Value = _battle.Opponent.Get<Mana>().Value = 321;
        _battle.World.CreatePowerup(kind);
        _battle.Step(3);
        Assert.Equal((321 + gift, 321 + gift), (_battle.User.Get<Mana>().Value, _battle.Opponent.Get<Mana>().Value));
    }

    [Fact]
    public void Two_towers_of_each_side_rise_a_tier()
    {
        foreach (var team in new[] { _battle.User, _battle.Opponent })
            for (var column = 0; column < 4; column++) _battle.Place(21, column, 0, tier: 2, team: team);
        _battle.World.CreatePowerup(PowerupKind.Guidance);
        _battle.Step(3);
        // Sorted because it does not matter which two of the four towers have risen.
        foreach (var team in new[] { _battle.User, _battle.Opponent })
            Assert.Equal([2, 2, 3, 3], _battle.Towers(team).Select(static tower => tower.Get<TowerTier>().Tier).Order());
    }

    [Theory]
    [InlineData(PowerupKind.WildGrowth, 4)]
    [InlineData(PowerupKind.Failure, 2)]
    public void One_merge_in_four_ends_otherwise(PowerupKind kind, int other)
    {
        const int merges = 120;
        _battle.World.CreatePowerup(kind);
        var tiers = Enumerable.Range(0, merges).Select(_ => Merge()).CountBy(static tier => tier).ToDictionary();
        // Two towers of tier 2 normally make one of tier 3. The sum shows that besides 3 only the
        // other tier of this surprise comes up.
        Assert.Equal(merges, tiers[3] + tiers[other]);
        // A quarter of 120 is 30. The range from 18 to 42 leaves room for chance.
        Assert.InRange(tiers[other], merges * 0.15f, merges * 0.35f);
        End();
        // If one merge in four still ended otherwise, 30 usual results in a row would have a
        // chance of less than one in five thousand.
        Assert.All(Enumerable.Range(0, 30), _ => Assert.Equal(3, Merge()));

        int Merge()
        {
            var partner = _battle.Opponent;
            var (tower, target) = (_battle.Place(21, 0, 0, tier: 2, team: partner), _battle.Place(21, 1, 0, tier: 2, team: partner));
            _battle.World.CreateEntity().Set(new MergeTowerRequest { DragTower = tower, PlaceNearest = target.Get<TowerPlaceEntityLink>().TowerPlaceEntity });
            _battle.Step(0.1f);
            var merged = _battle.Towers(partner).Single();
            var tier = merged.Get<TowerTier>().Tier;
            // Clears the board for the next round, which uses the same two places and expects a
            // single tower after its merge.
            merged.LeaveBoard();
            _battle.Step(0.05f);
            return tier;
        }
    }

    /// <summary>
    /// AllTogether depends on the number of enemies: with five the damage stays as it is, with six
    /// it is 1.3 times as high.
    /// </summary>
    [Theory]
    [InlineData(PowerupKind.AllTogether, 5, 1)]
    [InlineData(PowerupKind.AllTogether, 6, 1.3f)]
    [InlineData(PowerupKind.Fatigue, 1, 0.75f)]
    [InlineData(PowerupKind.Weakness, 1, 0.75f)]
    public void Towers_hit_harder_or_softer(PowerupKind kind, int enemies, float factor)
    {
        var ability = _battle.Place(21, 2, 1).Get<AbilityList>().AbilitiesEntities[0];
        // Weakness only changes the damage of critical hits.
        var isCritical = kind == PowerupKind.Weakness;
        // So much health keeps the enemies alive through the three hits, and their number the
        // same.
        for (var i = 0; i < enemies; i++) _battle.Send("ghostling").Get<HealthValue>().Value = 1e7f;
        var usual = Hit();
        _battle.World.CreatePowerup(kind);
        _battle.Step(0.1f);
        Assert.Equal(usual * factor, Hit(), tolerance: usual * 0.001f);
        End();
        Assert.Equal(usual, Hit(), tolerance: usual * 0.001f);

        double Hit()
        {
            // A chance of 1 or 0 makes each hit critical or none, so that the damages can be
            // compared.
            ability.Get<CriticalDamage>().BaseChance = isCritical ? 1 : 0;
            _battle.User.Get<TowerDamageStatistics>().DamagesByTowerId.Clear();
            var damages = _battle.User.Get<TowerDamageStatistics>().DamagesByTowerId;
            // The statistics have just been emptied, so the first entry for tower 21 is the damage
            // of its next hit.
            _battle.StepUntil(() => damages.ContainsKey(21), most: 10);
            return damages[21];
        }
    }

    [Fact]
    public void A_new_tower_naps_for_four_seconds()
    {
        var old = _battle.Place(21, 0, 0);
        _battle.World.CreatePowerup(PowerupKind.Laziness);
        var tower = _battle.Place(21, 1, 0);
        // The surprise affects towers placed while it works, not those that already stand.
        Assert.Equal((false, true), (old.Has<FrozenTowerState>(), tower.Has<FrozenTowerState>()));
        // The nap outlasts the surprise. End takes 0.1 seconds, so the tower is looked at after
        // about 3.8 and 4.5 seconds, on both sides of the four.
        End();
        _battle.Step(3.7f);
        Assert.True(tower.Has<FrozenTowerState>());
        _battle.Step(0.7f);
        Assert.False(tower.Has<FrozenTowerState>());
        Assert.False(_battle.Place(21, 2, 0).Has<FrozenTowerState>());
    }

    [Fact]
    public void Towers_cannot_be_strengthened()
    {
        // More than enough for the upgrade, so a refusal comes from the surprise and not from the
        // price. The unchanged amount shows that nothing was paid for it.
        _battle.User.Get<Mana>().Value = 10_000;
        _battle.World.CreatePowerup(PowerupKind.Unteachables);
        _battle.Step(0.1f);
        _battle.Upgrade(21);
        Assert.Equal((1, 10_000), (_battle.User.GetTowerUpgrade(21), _battle.User.Get<Mana>().Value));
        End();
        _battle.Upgrade(21);
        Assert.Equal(2, _battle.User.GetTowerUpgrade(21));
    }

    [Fact]
    public void Nor_do_they_know_their_skills()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Priest, 21, 3, 5, 6], stage: new() { CoopChapter = 1, CoopStage = 1 });
        battle.Place(TowerIds.Priest, 0, 0);
        var kind = battle.User.GetTowerType(TowerIds.Priest)!;
        // The skill is ready before the surprise, so that it is the surprise that takes it away
        // and its end that gives it back.
        Assert.True(kind.IsSkillReady());
        battle.World.CreatePowerup(PowerupKind.Unteachables);
        battle.Step(0.1f);
        Assert.False(kind.IsSkillReady());
        battle.World.CreateEntity().Set<ClearPowerupsRequest>();
        battle.Step(0.1f);
        Assert.True(kind.IsSkillReady());
    }

    [Fact]
    public void Enemies_walk_a_quarter_faster()
    {
        var unit = _battle.Send("ghostling");
        var usual = unit.Get<MoveSpeed>().FinalSpeed;
        _battle.World.CreatePowerup(PowerupKind.SportsZombies);
        _battle.Step(0.1f);
        // Dispelling effects from the unit must not take the extra speed away.
        unit.Set<DispelEntityTag>();
        var late = _battle.Send("ghostling");
        // Exactly 1.25 for the unit that was there before and for the one that came later; a bonus
        // applied twice would give 1.5625.
        Assert.Equal((usual * 1.25f, usual * 1.25f), (unit.Get<MoveSpeed>().FinalSpeed, late.Get<MoveSpeed>().FinalSpeed));
        End();
        Assert.Equal(usual, unit.Get<MoveSpeed>().FinalSpeed);
    }

    [Fact]
    public void Enemies_lose_a_quarter_of_their_health_once()
    {
        var usual = _battle.Send("ghostling").Get<HealthValue>().Value;
        _battle.World.CreatePowerup(PowerupKind.SluggishZombies);
        _battle.Step(0.1f);
        var late = _battle.Send("ghostling");
        End();
        _battle.Step(1);
        // The loss stays after the surprise has ended, both for the first unit and for the late
        // one. It was taken once: a second time would leave 0.5625 of the usual health.
        Assert.All(_battle.All<Unit>(), unit => Assert.Equal(usual * 0.75f, unit.Get<HealthValue>().StartValue));
        Assert.True(late.IsValid());
        Assert.Equal(usual, _battle.Send("ghostling").Get<HealthValue>().Value);
    }

    [Fact]
    public void Enemies_shake_off_a_stun_within_two_seconds()
    {
        var unit = _battle.Send("ghostling");
        _battle.World.CreatePowerup(PowerupKind.UnstoppableZombies);
        _battle.Step(0.5f);
        // Far longer than the test, so a stun that ends early was ended by the surprise. It is
        // still there after 0.5 seconds and gone after 1.7.
        unit.Set(new StunEffect { Duration = 60 });
        _battle.Step(0.5f);
        Assert.True(unit.Has<StunEffect>());
        _battle.Step(1.2f);
        Assert.False(unit.Has<StunEffect>());
        End();
        // The same stun without the surprise must still hold after three seconds.
        unit.Set(new StunEffect { Duration = 60 });
        _battle.Step(3);
        Assert.True(unit.Has<StunEffect>());
    }

    [Fact]
    public void A_bomb_comes_every_five_seconds_as_long_as_a_wave_comes()
    {
        _battle.World.CreatePowerup(PowerupKind.MoreExpensive);
        // A last unit due at 100 means that the wave is still coming, and five seconds bring one
        // bomb to each side. With 0 the last unit has already come at time 1, so there is no bomb.
        Assert.Equal((1, 1, 0), (Count(100), Count(100), Count(0)));

        // Returns how many bombs have come to each side.
        int Count(int lastUnitTime)
        {
            // Taken by reference, so that the assignment changes the component in the world.
            ref var wave = ref _battle.World.Single<CommonWavesData>();
            (wave.TimeSinceStartWave, wave.LastMobSpawnTime) = (1, lastUnitTime);
            _battle.Step(5);
            var bombs = _battle.All<Unit>().Where(static unit => unit.Get<UnitConfigLink>().Config.UnitType == EUnitType.BOOM).ToArray();
            // Kills the bombs, so that the next count starts from none.
            foreach (var bomb in bombs) bomb.Get<HealthValue>().Value = 0;
            _battle.Step(0.1f);
            return bombs.Length / 2;
        }
    }

    /// <summary>Starts a co-op battle whose first round brings neither surprises nor enemies.</summary>
    private static HeadlessBattle Begin()
    {
        var battle = new HeadlessBattle(stage: new() { CoopChapter = 1, CoopStage = 1 });
        // Removed before the first step, so the drawn pair never gets to start.
        foreach (var drawn in battle.All<InitializePowerupsRequest>()) drawn.Dispose();
        battle.World.Single<COOPWavesData>().IntervalBeforeWave = 1000;
        return battle;
    }

    /// <summary>Ends all surprises, as at the end of a round.</summary>
    private void End()
    {
        _battle.World.CreateEntity().Set<ClearPowerupsRequest>();
        _battle.Step(0.1f);
        Assert.Empty(_battle.All<Powerup>());
    }

    /// <summary>Ends the surprises of the last round and draws those of the next one.</summary>
    private static void StartRound(HeadlessBattle battle)
    {
        battle.World.CreateEntity().Set<ClearPowerupsRequest>();
        battle.World.CreateEntity().Set<PickPowerupsRequest>();
        battle.Step(0.05f);
    }
}
