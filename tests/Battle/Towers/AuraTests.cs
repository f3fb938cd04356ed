/*
 * Checks which towers hold the buffs of their neighbours, how many they hold and how strong these
 * are while the board changes. Each test sets up a headless battle, buys, places, drags or removes
 * towers, and then reads the buffs of their first abilities or the values behind them. Most
 * changes need a short step before the buffs are read.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;
using static Corvane.Tests.Battle.Towers.TowerTests;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers that strengthen their neighbours on the board.</summary>
public sealed class AuraTests
{
    [Theory]
    [InlineData(TowerIds.MouthPiece, typeof(NcMouthPieceBuff))]
    [InlineData(TowerIds.PowerStone, typeof(PowerStoneBuff))]
    [InlineData(TowerIds.Scarecrow, typeof(NcScarecrowBuff))]
    [InlineData(TowerIds.TeslaCoil, typeof(NcTeslaBuff))]
    public void Neighbours_have_the_aura_as_long_as_it_stands_beside_them(int aura, Type buff)
    {
        using var battle = new HeadlessBattle(deck: [aura, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy]);
        // Pays for a number of purchases that isn't known beforehand, since the loop below buys
        // until two aura towers have turned up.
        battle.User.Get<Mana>().Value = 10_000;
        while (Auras().Count() < 2) battle.Buy();
        for (var i = 0; i < 3; i++) battle.Buy();
        Check();

        // Two of them merge: their old neighbours lose the buff, unless another one is there.
        var merged = Auras().GroupBy(tower => tower.Get<TowerTier>().Tier).First(equal => equal.Count() > 1).Take(2).ToArray();
        // The drop has to hit the second tower's place, and both must have the same tier, hence
        // the grouping.
        var place = merged[1].Get<TransformComponent>().Position;
        battle.DragTower(merged[0], new(place.X, place.Y));
        Check();

        // A boss pushes all towers by one place, and then two towers trade places.
        battle.Send("sumo").Set(new SumoShiftTowerTrigger { Direction = new(0, 1) });
        battle.Step(0.1f);
        Check();
        battle.Towers()[0].SwapPlaces(battle.Towers()[^1]);
        battle.Step(0.1f);
        Check();

        // One is destroyed, and nothing else changes.
        battle.Buy();
        // The merge has used up two aura towers, so there may be none left; the test then ends
        // without the last check.
        if (Auras().FirstOrDefault() is not { } last) return;
        last.LeaveBoard();
        battle.Step(0.1f);
        Check();

        IEnumerable<Entity> Auras() => battle.Towers().Where(tower => tower.Get<TowerTypeId>().Id == aura);

        void Check()
        {
            foreach (var tower in battle.Towers())
            {
                var ability = tower.Get<AbilityList>().AbilitiesEntities[0];
                // The power stone is the exception: a neighbour gets its buff only if the ability
                // deals damage.
                var isBeside = Auras().Any(other => Distance(other, tower) == 1) && (aura != TowerIds.PowerStone || ability.Has<NcDamageValue>());
                // The count is 1 even for a tower between two auras, so the same aura must not
                // stack. Towers out of reach must have 0, which catches buffs left behind by a
                // move.
                Assert.Equal(isBeside ? 1 : 0, ability.GetBuffs().ToArray().Count(each => each.GetType() == buff));
            }
        }
    }

    [Fact]
    public void A_lent_buff_is_with_all_neighbours_once_and_goes_with_its_tower()
    {
        using var battle = new HeadlessBattle();
        // Columns 1 and 3 leave column 2 between them, where a tower is beside both lenders.
        Entity[] lenders = [battle.Place(TowerIds.Boy, 1, 0), battle.Place(TowerIds.Boy, 3, 0)];
        foreach (var lender in lenders)
        {
            lender.Set(new NeighborsPlusAbility());
            lender.Set(new SpeedAttackBuff { Value = 0.5f });
            lender.Set(new CritDamageBuff { CritChanceAdditional = 0.1f });
        }
        // The first is beside both lenders, the second only beside the one in column 1, and the
        // third touches that one diagonally, which doesn't count. This gives 2, 1 and 0 buffs, and
        // the lenders get none themselves.
        Entity[] others = [battle.Place(TowerIds.Boy, 2, 0), battle.Place(TowerIds.Boy, 0, 0), battle.Place(TowerIds.Boy, 0, 1)];
        Assert.Equal([2, 1, 0, 0, 0], others.Concat(lenders).Select(Count<SpeedAttackBuff>));
        Assert.Equal([2, 1, 0, 0, 0], others.Concat(lenders).Select(Count<CritDamageBuff>));
        // Two lent buffs of 0.5 add up to 1.
        Assert.Equal(1, others[0].Get<AbilityList>().AbilitiesEntities[0].Get<AttackTimeModificator>().Additive, 0.001f);

        lenders[0].LeaveBoard();
        battle.Step(0.1f);
        // Only the buff from column 3 remains on the tower in the middle.
        Assert.Equal([1, 0, 0], others.Select(Count<SpeedAttackBuff>));

        static int Count<T>(Entity tower) where T : struct, IBuff =>
            tower.Get<AbilityList>().AbilitiesEntities[0].GetBuffs().ToArray().Count(buff => buff is T);
    }

    [Fact]
    public void Two_coils_are_stronger_than_one_or_three()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.TeslaCoil, TowerIds.TeslaCoil, TowerIds.TeslaCoil, TowerIds.TeslaCoil, TowerIds.TeslaCoil]);
        battle.User.Get<Mana>().Value = 10_000;
        // The expected phase after each purchase: one coil is in phase 1, two are in phase 2, and
        // a third puts all of them back into phase 1.
        foreach (var phase in new[] { 1, 2, 1 })
        {
            battle.Buy();
            Assert.All(battle.Towers(), coil => Assert.Equal(phase, coil.Get<TowerPhase>().Phase));
        }
    }

    [Fact]
    public void A_charged_stone_lends_more_power()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.PowerStone, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy, TowerIds.Boy], talents: ["33_1_1"]);
        battle.User.Get<Mana>().Value = 10_000;
        while (!OfKind(TowerIds.PowerStone).Any() || OfKind(TowerIds.Boy).Count() < 4) battle.Buy();
        var stone = OfKind(TowerIds.PowerStone).First().Get<AbilityList>().AbilitiesEntities[0];
        Assert.Equal(stone.Get<PowerStoneBuff>().Value, stone.Get<PowerStoneBuff>().SumValue);
        // With at least four of them on the board, first and last are different towers, and
        // dropping one on the other merges them.
        var (from, to) = (OfKind(TowerIds.Boy).First(), OfKind(TowerIds.Boy).Last());
        battle.DragTower(from, new(to.Get<TransformComponent>().Position.X, to.Get<TransformComponent>().Position.Y));
        // One merge charges the stone: its sum grows by the talent's share of the plain value,
        // which itself stays as it was.
        Assert.Equal((1 + Stat(TowerIds.PowerStone, "Talent_33_1_1_V1")) * stone.Get<PowerStoneBuff>().Value, stone.Get<PowerStoneBuff>().SumValue, 0.001);
        // The towers that hold the buff must have the raised sum too, not just the stone.
        // Abilities without the buff pass.
        Assert.All(battle.Towers().SelectMany(tower => tower.Get<AbilityList>().AbilitiesEntities.ToArray()), ability =>
            Assert.True(ability.GetBuff<PowerStoneBuff>() is not { } buff || buff.SumValue > buff.Value));

        IEnumerable<Entity> OfKind(int id) => battle.Towers().Where(tower => tower.Get<TowerTypeId>().Id == id);
    }

    /// <summary>
    /// Counts steps along rows and columns, so a diagonal neighbour is at distance 2 and gets no
    /// aura.
    /// </summary>
    private static int Distance(Entity first, Entity second)
    {
        var (a, b) = (first.GetCell(), second.GetCell());
        return Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y);
    }
}
