/*
 * Checks the mana that towers pay, steal or save, and the talents that change these amounts. The
 * tests read a team's mana, let time pass or raise an event such as the next wave, and compare the
 * difference. Other income can fall into the same time, so some tests keep the steps short or look
 * only at the last digit.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;
using static Corvane.Tests.Battle.Towers.TowerTests;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers that bring mana.</summary>
public sealed class EarningTowersTests
{
    private static float Mana(Entity team) => team.Get<Mana>().Value;

    [Fact]
    public void Lab_pays_after_each_interval()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Lab, TowerIds.Lab, TowerIds.Lab, TowerIds.Lab, TowerIds.Lab]);
        battle.Buy();
        var before = Mana(battle.User);
        // Stops 0.3 seconds before the first payment is due. The second step brings the total to
        // two intervals and 0.2 seconds, enough for exactly two payments.
        battle.Step(Stat(TowerIds.Lab, "AutoAttackInterval") - 0.3f);
        Assert.Equal(before, Mana(battle.User));
        battle.Step(Stat(TowerIds.Lab, "AutoAttackInterval") + 0.5f);
        Assert.Equal(before + 2 * Stat(TowerIds.Lab, "MutagenMiningPerTick"), Mana(battle.User));
    }

    [Fact]
    public void Scientists_pay_when_they_are_merged_or_destroyed_by_a_boss()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Scientist, TowerIds.Scientist, TowerIds.Scientist, TowerIds.Scientist, TowerIds.Scientist]);
        var reward = (int)Stat(TowerIds.Scientist, "ScientistMutagenReward");
        battle.User.Get<Mana>().Value = 1000;
        for (var i = 0; i < 3; i++) battle.Buy();
        var before = Mana(battle.User);
        // Taken before the merge, because index 2 has to mean the untouched third tower
        // afterwards.
        var towers = battle.Towers();

        var target = towers[1].Get<TransformComponent>().Position;
        battle.DragTower(towers[0], new(target.X, target.Y));
        // Both towers of a merge pay, the dragged one and its target.
        Assert.Equal(before + 2 * reward, Mana(battle.User));

        var place = towers[2].Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        // The tag has to be there when the removal is carried out, since it marks the removal as
        // the work of a boss.
        place.Set<KilledByBossTag>();
        place.Set<RemoveTowerRequest>();
        battle.Step(0.1f);
        Assert.Equal(before + 3 * reward, Mana(battle.User));
    }

    [Fact]
    public void Talents_of_the_scientist_pay_by_wave_and_make_upgrades_cheaper()
    {
        using var battle = new HeadlessBattle(
            deck: [TowerIds.Scientist, TowerIds.Scientist, TowerIds.Scientist, TowerIds.Scientist, TowerIds.Scientist], talents: ["11_2_2", "11_3_1"]);
        var towers = Content.Config.TowersConfig;
        Assert.Equal(100, battle.User.GetUpgradePrice(towers, TowerIds.Scientist));
        battle.Buy();
        // The price falls from 100 to 90 only once a scientist stands on the board; the talent in
        // the deck isn't enough.
        Assert.Equal(90, battle.User.GetUpgradePrice(towers, TowerIds.Scientist));

        var before = Mana(battle.User);
        battle.World.RaiseEvent(new NextWaveEvent());
        battle.Step(0.1f);
        Assert.Equal(before + 10, Mana(battle.User));
    }

    [Theory]
    [InlineData(100)]
    [InlineData(4)]
    public void Thieves_take_what_the_rival_has(int has)
    {
        // A rival with 4 mana can't lose more than 4, whatever the stat says.
        var stolen = Math.Min(has, (int)Stat(TowerIds.Thief, "MutagenMiningPerTick"));
        using var battle = new HeadlessBattle(deck: [TowerIds.Thief, TowerIds.Thief, TowerIds.Thief, TowerIds.Thief, TowerIds.Thief]);
        battle.Buy();
        battle.Opponent.Get<Mana>().Value = has;
        // Nothing may be stolen in the first 9.5 seconds; the theft has to fall into the 0.7
        // seconds after them.
        battle.Step(9.5f);
        Assert.Equal(has, Mana(battle.Opponent));
        var before = Mana(battle.User);
        battle.Step(0.7f);
        Assert.Equal(has - stolen, Mana(battle.Opponent));
        Assert.Equal(stolen, battle.Opponent.Get<Mana>().Stolen);
        // Kills, which pay multiples of 10, don't count.
        Assert.Equal(stolen, (Mana(battle.User) - before) % 10);
    }

    [Fact]
    public void Thieves_earn_as_much_beside_a_poor_partner_and_take_nothing_from_him()
    {
        // The coop stage turns the opponent into a partner. He has just 1 mana here, so a payment
        // limited by what he owns would show.
        using var battle = new HeadlessBattle(
            deck: [TowerIds.Thief, TowerIds.Thief, TowerIds.Thief, TowerIds.Thief, TowerIds.Thief], stage: new() { CoopChapter = 1, CoopStage = 1 });
        battle.Place(TowerIds.Thief, 0, 0);
        battle.Opponent.Get<Mana>().Value = 1;
        battle.Step(9.5f);
        var before = Mana(battle.User);
        battle.Step(0.7f);
        Assert.Equal(Stat(TowerIds.Thief, "MutagenMiningPerTick"), (Mana(battle.User) - before) % 10);
        Assert.True(Mana(battle.Opponent) >= 1);
    }

    /// <summary>
    /// Each kill is worth 100, of which a tenth is saved. One kill gives 10, while five would give
    /// 50 but the safe stops at 25.
    /// </summary>
    [Theory]
    [InlineData(1, 10)]
    [InlineData(5, 25)]
    public void Thieves_save_mana_until_the_next_wave(int kills, int saved)
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Thief, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["15_1_1"]);
        battle.Place(TowerIds.Thief, 0, 0);
        for (var i = 0; i < kills; i++)
        {
            var unit = battle.Send("rhino");
            unit.Get<ManaReward>().Value = 100;
            // Without health the unit dies in the next step, and its reward is paid.
            unit.Get<HealthValue>().Value = 0;
            battle.Step(0.1f);
        }
        Assert.Equal(saved, OpenSafe());
        // The first wave has emptied the safe, so a second one right after it pays nothing.
        Assert.Equal(0, OpenSafe());

        float OpenSafe()
        {
            var before = Mana(battle.User);
            battle.World.RaiseEvent(new NextWaveEvent());
            battle.Step(0.15f);
            return Mana(battle.User) - before;
        }
    }

    [Fact]
    public void A_safe_goes_along_when_towers_are_pushed()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Thief, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["15_1_1"]);
        // The safe exists from the start of the battle, before any thief has been placed.
        var safe = battle.All<ThiefSafe>().Single();
        var before = safe.GetCell();
        battle.Send("sumo").Set(new SumoShiftTowerTrigger { Direction = new(1, 0) });
        battle.Step(0.1f);
        // The board is five columns wide and a push wraps around: a safe in column 4 moves to
        // column 0.
        Assert.Equal(((before.X + 1) % 5, before.Y), (safe.GetCell().X, safe.GetCell().Y));
    }

    [Fact]
    public void Thieves_with_free_hands_hit_harder_and_stand_best_in_a_secret_place()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Thief, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["15_2_2", "15_3_1"]);
        // Narrowed down to the user's own board, where there must be exactly one such place.
        var places = battle.All<ThiefTalent_3_1_SecretTechnologyPlace>().Where(place => place.Get<InTeam>().TeamEntity == battle.User);
        var cell = Assert.Single(places).Get<TowerPlace>().IndexPosition;
        var favoured = battle.Place(TowerIds.Thief, cell.X, cell.Y).Get<AbilityList>().AbilitiesEntities[0];
        // A different cell of the same row for each column: 0 leads to 1, 2 to 0 and 4 to 2.
        var other = battle.Place(TowerIds.Thief, (cell.X + 1) % 3, cell.Y).Get<AbilityList>().AbilitiesEntities[0];
        // Taking the difference cancels what both thieves have in common and leaves the bonus of
        // the place.
        Assert.Equal(0.15f, favoured.Get<AttackTimeModificator>().Additive - other.Get<AttackTimeModificator>().Additive, 0.001);

        Steal(rivalHas: 0);
        // A theft from a rival without mana leaves the hands free and gives the buff. The
        // successful theft below takes it away again.
        Assert.Equal(0.3f, other.Get<Buffs>().Buffers!.OfType<ThiefTalent_2_2_FreeHandsBuff>().Single().Value, 0.001);
        Steal(rivalHas: 1000);
        Assert.Empty(other.Get<Buffs>().Buffers!.OfType<ThiefTalent_2_2_FreeHandsBuff>());

        // Setting the remaining block time to 0 makes the thief steal in the next step, so the
        // test needn't wait for a whole interval.
        void Steal(int rivalHas)
        {
            battle.Opponent.Get<Mana>().Value = rivalHas;
            other.Get<NcThief>().RemainBlockTime = 0;
            battle.Step(0.1f);
        }
    }
}
