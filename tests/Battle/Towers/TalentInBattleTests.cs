/*
 * Plays whole battles without a screen and checks what chosen talents do to towers and units. The
 * tests start a battle with a deck and a set of talents, then buy towers until enough of a kind
 * stand on the board, or place one directly. Time runs on in fixed steps or until a condition
 * holds, and only then are buffs and components compared. Where units must get far along the road,
 * the attack timers are removed first. Expected values that depend on a tower come from the tower
 * table through Stat.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;
using static Corvane.Tests.Battle.Towers.TowerTests;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests talents that can only be tested in a whole battle.</summary>
public sealed class TalentInBattleTests
{
    [Fact]
    public void Boys_defend_their_flag()
    {
        using var battle = new HeadlessBattle(talents: ["1_1_1", "1_2_2"]);
        Buy(battle, TowerIds.Boy, count: 1);
        // Assert.Single with a condition fails unless exactly one path point belongs to the user,
        // so one Boy must have made one flag.
        var flag = Assert.Single(battle.All<BoyPathPoint>(), flag => flag.GetTeam() == battle.User);
        var boy = OfKind(battle, TowerIds.Boy).Single().Get<AbilityList>().AbilitiesEntities[0];
        Assert.Equal(flag, boy.GetBuff<BoyTalent_1_1_LittleDefenderBuff>()!.Value.FlagEntity);

        Disarm(battle);
        // The checks below hold only once the flag has lost its TimeComponent; a further 1.2 s
        // then gives the flag's effect time to reach the Boy.
        battle.StepUntil(() => !flag.Has<TimeComponent>());
        battle.Step(1.2f);
        Assert.Equal(Stat(TowerIds.Boy, "Talent_1_1_1_V1"), flag.Get<FloatData>().Data);
        Assert.True(boy.HasBuff<NcSpeedAttackBuff>());
        Assert.Equal(0.2f, boy.Get<AttackTimeModificator>().Additive, 0.001);
    }

    [Fact]
    public void Whoever_stands_beside_a_Boy_defends_the_flag_too()
    {
        using var battle = new HeadlessBattle(talents: ["1_1_1", "1_2_1", "1_3_1"]);
        Buy(battle, TowerIds.Boy, count: 2);
        for (var i = 0; i < 4; i++) battle.Buy();
        // Read after the extra purchases, so that a Boy who came with them counts as a neighbour
        // too.
        var boys = OfKind(battle, TowerIds.Boy).Select(TowerExtensions.GetCell).ToArray();
        foreach (var tower in battle.Towers())
        {
            // The sum of both distances is 0 for the Boy's own cell and 1 for a cell that shares a
            // side with it. A diagonal cell gives 1 + 1 = 2 and is left out.
            var isDefender = boys.Any(boy => Math.Abs(boy.X - tower.GetCell().X) + Math.Abs(boy.Y - tower.GetCell().Y) <= 1);
            Assert.Equal(isDefender, tower.Get<AbilityList>().AbilitiesEntities[0].HasBuff<BoyTalent_1_1_LittleDefenderBuff>());
        }
    }

    [Fact]
    public void Merged_cops_leave_gas_round_the_first_enemy()
    {
        using var battle = new HeadlessBattle(deck: [24, 3, 5, 6, 1], talents: ["24_1_1", "24_2_2"]);
        Buy(battle, TowerIds.Cop, count: 2);
        Disarm(battle);
        battle.StepUntil(() => battle.All<PassedDistance>().Any(unit => unit.GetTeam() == battle.User && unit.Get<PassedDistance>().Distance > 1));
        var cops = OfKind(battle, TowerIds.Cop).ToArray();
        // The merge is made by dropping the first cop on the second, so the drop point is taken
        // from the second before the drag.
        var place = cops[1].Get<TransformComponent>().Position;
        battle.DragTower(cops[0], new(place.X, place.Y));
        Assert.Contains(battle.All<Unit>(), unit => unit.HasBuff<CopTalent_2_2_GasBuff>());
        battle.Step(5.2f);
        Assert.DoesNotContain(battle.All<Unit>(), unit => unit.HasBuff<CopTalent_2_2_GasBuff>());
    }

    [Fact]
    public void Pairs_of_cops_are_stronger_and_their_strip_slows_who_crosses_it()
    {
        using var battle = new HeadlessBattle(deck: [24, 3, 5, 6, 1], talents: ["24_1_1", "24_3_1"]);
        Buy(battle, TowerIds.Cop, count: 2);
        Assert.All(OfKind(battle, TowerIds.Cop), tower => Assert.Equal(
            Stat(TowerIds.Cop, "Talent_24_1_1_V1"), tower.Get<AbilityList>().AbilitiesEntities[0].GetBuff<CopTalent_1_1_SwatBuff>()!.Value.Value, 0.001));

        Disarm(battle);
        battle.StepUntil(() => battle.All<Unit>().Any(unit => unit.HasBuff<CopTalent_3_1_SpikeStripBuff>()));
        var slow = battle.All<Unit>().First(unit => unit.HasBuff<CopTalent_3_1_SpikeStripBuff>());
        Assert.Equal(battle.User, slow.GetTeam());
        // StepUntil stops in the first frame in which a unit has the buff, so this unit has only
        // just reached the strip, at 0.45 of the road. Any step before this check would use up the
        // tolerance of 0.01.
        Assert.Equal(0.45f, slow.Get<NormalizedPassedDistance>().NormalizedValue, 0.01);
        battle.Step(0.05f);
        // The strip takes a quarter of the speed: a unit with a Speed of 0.8 goes on with 0.6.
        Assert.Equal(slow.Get<MoveSpeed>().Speed * 0.75f, slow.Get<MoveSpeed>().FinalSpeed, 0.001);
    }

    [Fact]
    public void Thick_fur_protects_a_new_wolf_at_once()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Lecanthrop, 3, 5, 6, 1], talents: ["41_1_1", "41_2_1"]);
        // No time passes between placing and checking, so the tag must be set by the placing
        // itself.
        Assert.True(battle.Place(TowerIds.Lecanthrop, 0, 0).Has<AbilityProtectionAvailableTag>());
    }

    private static IEnumerable<Entity> OfKind(HeadlessBattle battle, int id) => battle.Towers().Where(tower => tower.Get<TowerTypeId>().Id == id);

    /// <summary>Buys towers until the player has <paramref name="count"/> of a kind.</summary>
    private static void Buy(HeadlessBattle battle, int id, int count)
    {
        battle.User.Get<Mana>().Value = 10_000;
        while (OfKind(battle, id).Count() < count)
        {
            // Which kind a purchase brings is left to chance. With 15 towers the board is full,
            // and without this check the loop could go on for ever when the wanted kind does not
            // turn up.
            Assert.True(battle.Towers().Count < 15, "The board is full; try another seed.");
            battle.Buy();
        }
    }

    /// <summary>Stops the towers from attacking, so that the enemies come as far as the test needs them.</summary>
    private static void Disarm(HeadlessBattle battle)
    {
        // Only timers that exist at this moment are removed, so call this after the last purchase.
        foreach (var ability in battle.All<AttackTimer>()) ability.Remove<AttackTimer>();
    }
}
