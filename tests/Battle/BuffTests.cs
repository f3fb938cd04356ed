/*
 * Checks how buffs reach an entity, stack, run out and change a hit. Most tests build a transfer
 * rule, let Give perform it from _giver, and read the buffs that _target then holds. Tests of time
 * add the system concerned to the world and move the clock with World.Update, as nothing expires
 * without it. A new world and two empty entities are made for each test case, so no buff passes
 * from one case to another.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Corvane.Tests.Battle.Constructor;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class BuffTests : IDisposable
{
    private readonly TreeWorld _battle = new();
    private readonly Entity _giver, _target;

    public BuffTests() => (_giver, _target) = (_battle.Entity(), _battle.Entity());

    private Found Target => new(_target);

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// Builds the rule anew at each call, so whatever adds up over several calls is kept on the
    /// target and not in the built rule. The result is that of TryTransfer, which can be true even
    /// when the target refuses the buff.
    /// </summary>
    private bool Give(ITransferBuff rule) => rule.Build(_battle.Context).TryTransfer(_giver);

    /// <summary>
    /// The columns are the buff, whether the hit is physical, whether it is elemental, the value to
    /// read, and what it must be. For the power stone, 3 charges of 0.1 raise 10 by 30 percent to
    /// 13. The critical chance of NcAiBuff counts only at full charge: 2 of 3 give 0, 3 of 3 give
    /// 0.1. The armour row reads a sum, which would be -0.4 if both kinds took the whole value.
    /// </summary>
    public static TheoryData<IDamageModificatorBuff, bool, bool, Func<DamageModificator, float>, float> Shares => new()
    {
        { new NcLadyDamageBuff { Value = 0.3f }, true, false, hit => hit.PhysicalAdditive - hit.ElementalAdditive, 0.3f },
        { new CopTalent_1_1_SwatBuff { Value = 0.2f }, true, false, hit => hit.PhysicalAdditive, 0 },
        { new CopTalent_1_1_SwatBuff { Value = 0.2f }, false, true, hit => hit.PhysicalAdditive, 0.2f },
        { new PowerStoneBuff { Value = 10, TalentChargeCount = 3, TalentBuffPerCharge = 0.1f }, true, true, hit => hit.PhysicalHard, 13 },
        { new NcAiBuff { CritChanceBuffValue = 0.1f, Count = 2, AIMaxCharges = 3 }, true, true, hit => hit.PhysicalKillChance, 0 },
        { new NcAiBuff { CritChanceBuffValue = 0.1f, Count = 3, AIMaxCharges = 3 }, true, true, hit => hit.ElementalKillChance, 0.1f },
        { new HailRocketArmorBuff { ArmorValue = -0.2f }, true, true, hit => hit.PhysicalArmor + hit.ElementalArmor, -0.2f },
        { new NcPredictorCurse { Value = 0.5f, Chance = 1, Random = new(1) }, true, false, hit => hit.PhysicalHealingMultiplicative, -0.5f },
    };

    [Theory]
    [MemberData(nameof(Shares))]
    public void A_buff_adds_its_share_to_a_hit(IDamageModificatorBuff buff, bool physical, bool elemental, Func<DamageModificator, float> read, float expected)
    {
        var hit = new DamageModificator();
        buff.Apply(ref hit, physical, elemental);
        Assert.Equal(expected, read(hit), 0.0001f);
    }

    [Fact]
    public void A_timed_buff_of_a_tree_lasts_as_long_for_the_second_who_gets_it()
    {
        // One rule with one buff object serves both rounds. If the running timer wrote back into
        // it, the second buff would start worn out and be gone before 0.9 seconds.
        var rule = new DefaultTransferBuff { ToEntityProvider = Target, BuffProvider = new ConstantBuff { Buff = new NcAddDamageBuff { Timer = 1 } } };
        _battle.World.Systems.Add(new ClearBuffsWithTimerSystem());

        for (var use = 0; use < 2; use++)
        {
            Assert.True(Give(rule));
            _battle.World.Update(0.9f);
            Assert.True(_target.HasBuff<NcAddDamageBuff>());
            _battle.World.Update(0.2f);
            Assert.False(_target.HasBuff<NcAddDamageBuff>());
        }
    }

    [Fact]
    public void Time_runs_no_faster_for_buffs_that_a_projectile_shares_with_its_tower()
    {
        _battle.World.Systems.Add(new ClearBuffsWithTimerSystem());
        _target.AddBuff(new NcAddDamageBuff { Timer = 1 });
        // The second entity holds the same Buffs as the target. The timer must go from 1 to 0.4 in
        // 0.6 seconds; counted once for each holder, it would have run out.
        _battle.Entity(_target.Get<Buffs>());

        _battle.World.Update(0.6f);
        Assert.Equal(0.4f, _target.GetBuff<NcAddDamageBuff>()!.Value.Timer, 0.001f);
    }

    [Fact]
    public void A_buff_that_ran_out_is_announced_once()
    {
        _battle.World.Systems.Add(new ClearBuffsWithTimerSystem());
        _target.AddBuff(new NcMinerBuff { Timer = 1, Value = 7 });
        _target.AddBuff(new NcLadyDamageBuff());
        var ended = _battle.World.Filter.With<BuffWithTimerEndedEvent>().Build();

        // Four frames make 2 seconds, so the timer of 1 second ends halfway and the later frames
        // could announce it again. The event carries the buff with its values, and the buff
        // without a timer must survive.
        for (var frame = 0; frame < 4; frame++) _battle.World.Update(0.5f);
        Assert.Equal(1, ended.Count);
        Assert.Equal(7, Assert.IsType<NcMinerBuff>(ended.First!.Get<BuffWithTimerEndedEvent>().Buff).Value);
        Assert.Same(_target, ended.First.Get<SourceEntity>().Source);
        Assert.IsType<NcLadyDamageBuff>(Assert.Single(_target.GetBuffs().ToArray()));
    }

    /// <summary>
    /// The sign of a charge becomes Value and its size becomes Count. With a maximum of 3, four
    /// single charges stop at 3, and three charges against -2 leave 1. Two against -2 leave
    /// nothing, where a missing buff and a count of 0 are both accepted.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 1 }, 2)]
    [InlineData(new[] { 1, 1, 1, 1 }, 3)]
    [InlineData(new[] { 1, 1, 1, -2 }, 1)]
    [InlineData(new[] { 1, 1, -2 }, 0)]
    [InlineData(new[] { -1, -1 }, 2)]
    public void Charges_add_up_to_the_maximum_and_cancel_the_other_sign(int[] charges, int left)
    {
        foreach (var charge in charges)
        {
            var buff = new NcAiBuff { Value = Math.Sign(charge), Count = Math.Abs(charge), AIMaxCharges = 3 };
            Give(new AiTransferBuff { ToEntityProvider = Target, BuffProvider = new ConstantBuff { Buff = buff } });
        }
        Assert.Equal(left, _target.GetBuff<NcAiBuff>()?.Count ?? 0);
    }

    [Fact]
    public void A_tower_with_a_lower_maximum_takes_no_charge_away()
    {
        // The fourth giver has a maximum of 2 while the target already holds 3. His charge must
        // neither add to the count nor cut it down to 2.
        foreach (var most in new[] { 3, 3, 3, 2 })
        {
            var buff = new NcAiBuff { Value = 1, Count = 1, AIMaxCharges = most };
            Give(new AiTransferBuff { ToEntityProvider = Target, BuffProvider = new ConstantBuff { Buff = buff } });
        }
        Assert.Equal(3, _target.GetBuff<NcAiBuff>()!.Value.Count);
    }

    [Fact]
    public void A_curse_grows_by_two_after_the_first_stack()
    {
        var rule = new MetalmanTransferBuff { ToEntityProvider = Target, BuffProvider = new MetalmanCurseBuffFactoryProvider(), MaxStackValue = 4 };
        // The first stack gives 1 and the next adds 2 to make 3. Another 2 would make 5, which the
        // maximum cuts to 4, and there it stays.
        foreach (var expected in new[] { 1, 3, 4, 4 })
        {
            Give(rule);
            Assert.Equal(expected, _target.GetBuff<NcMetalmanCurse>()!.Value.StackValue);
        }
    }

    [Fact]
    public void The_best_of_a_kind_stays_and_other_kinds_add_up()
    {
        foreach (var value in new[] { 0.2f, 0.5f, 0.3f })
        {
            Give(new BestSubstitutionTransferBuff
            {
                ToEntityProvider = Target,
                BuffProvider = new ConstantBuff { Buff = new NcScarecrowBuff { Value = value } },
            });
            Give(new BestSubstitutionTransferBuff
            {
                ToEntityProvider = Target,
                BuffProvider = new ConstantBuff { Buff = new NcLadyDamageBuff { Value = value } },
            });
        }
        // The same rule treats the two types differently. The scarecrow buffs replace each other
        // until only 0.5 is left, while all three lady buffs stay, which makes 1 + 3 = 4.
        Assert.Equal(0.5f, _target.GetBuff<NcScarecrowBuff>()!.Value.Value);
        Assert.Equal(4, _target.GetBuffs().Length);
    }

    [Fact]
    public void Charges_stop_at_the_maximum_which_the_last_step_may_pass()
    {
        var rule = new BlizzardTalent_2_2_CoolingTransferBuff
        {
            ToEntityProvider = Target,
            AddPerEachProvider = new Number(() => 1),
            AddCountChargeValueProvider = new Number(() => 3),
            CapCountChargeValueProvider = new Number(() => 6),
            SoftCapChargeValueProvider = new Number(() => 7),
            CritChanceProvider = new Number(() => 5),
        };
        // The first gift counts 1 and later ones add 3. The cap of 6 is compared before adding: 4
        // is still below it, so the count goes to 7, and then no more is added. The critical
        // chance of 5 is absent at 4 and comes with 7.
        foreach (var (count, crit) in new[] { (1, 0), (4, 0), (7, 5), (7, 5) })
        {
            Give(rule);
            var buff = _target.GetBuff<BlizzardTalent_2_2_CoolingBuff>()!.Value;
            Assert.Equal((count, crit), (buff.Count, buff.AddCritChance));
        }
    }

    [Fact]
    public void An_aura_reaches_all_neighbours_but_leaves_a_better_one()
    {
        var neighbours = new EntitySet { _target, _battle.Entity() };
        _giver.Set(new NcNeighbours { PlusNeighbours = neighbours });
        _giver.Set(new NcMouthpiece { BuffValue = 0.2f });
        // The target starts with 0.3, better than the 0.2 of the giver, and must keep it. Only the
        // other neighbour takes the new value.
        _target.AddBuff(new NcMouthPieceBuff { Value = 0.3f });

        Assert.True(Give(new MouthPieceTransferBuff { ToEntityProvider = new SelfEntityProvider(), BuffProvider = new MouthPieceBuffFactoryProvider() }));
        Assert.Equal([0.3f, 0.2f], neighbours.Select(tower => tower.GetBuff<NcMouthPieceBuff>()!.Value.Value));
    }

    [Fact]
    public void A_protected_tower_refuses_one_buff()
    {
        _target.Set<Tower>();
        _target.Set<AbilityProtection>();
        _target.Set<AbilityProtectionAvailableTag>();
        _battle.World.Systems.Add(new AbilityProtectionSystem());
        var rule = new DefaultTransferBuff { ToEntityProvider = Target, BuffProvider = new ConstantBuff { Buff = new NcLadyDamageBuff { Value = 2 } } };

        // The transfer reports success although the protection swallows the buff. The update then
        // removes the used protection, so the second try gets through.
        Assert.True(Give(rule));
        Assert.False(_target.HasBuff<NcLadyDamageBuff>());
        _battle.World.Update(0.1f);
        Assert.False(_target.Has<AbilityProtection>());

        Give(rule);
        Assert.True(_target.HasBuff<NcLadyDamageBuff>());
    }

    [Theory]
    [InlineData(20, 5, 10, true)]
    [InlineData(5, null, 1000, true)]
    [InlineData(null, 5, 1000, true)]
    [InlineData(5, 2, 6, false)]
    public void Of_two_protections_the_longer_counts(int? first, int? second, int later, bool isProtected)
    {
        // A null provider sets a protection without an end, which outlasts 1000 seconds whether it
        // comes first or second. With 20 and then 5 seconds the target is still protected after
        // 10, so a later, shorter one does not cut the time.
        foreach (var seconds in new[] { first, second })
            _battle.Perform(new SetAbilityProtectionANodeConfig { TimerProvider = seconds is { } time ? new Number(() => time) : null }, _target);
        _battle.World.Systems.Add(new AbilityProtectionTimerSystem());
        _battle.World.Systems.Add(new AbilityProtectionSystem());
        _battle.World.Update(later);
        Assert.Equal(isProtected, _target.Has<AbilityProtectionAvailableTag>());
    }
}
