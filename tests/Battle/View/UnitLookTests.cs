/*
 * Checks that the animator of a unit follows its buffs and its movement. A small world holds one
 * unit and just the systems concerned; the tests change components and then call Look, which plays
 * two frames and names the states that are on. Only the states listed in States are reported, in
 * the order of that list.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.View;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Xunit;

namespace Corvane.Tests.Battle.View;

public sealed class UnitLookTests : IDisposable
{
    private static readonly string[] States = ["Run", "IPoisoned", "IFrozen", "IBrokenShield"];

    private readonly World _world = new();
    private readonly Animator _animator = new();
    private readonly Entity _unit;

    public UnitLookTests()
    {
        // The system that clears the flag for changed buffs is added last, so that the animator
        // systems get to see the flag before it is gone.
        _world.Systems.Add(new MovingUnitAnimatorSystem()).Add(new NsUpdateMobAnimatorSystem()).Add(new ClearChangedBuffsFlagSystem());
        _unit = _world.CreateEntity();
        _unit.Set(new UnitAnimatorLink { Animator = new(_animator) });
    }

    public void Dispose() => _world.Dispose();

    /// <summary>Runs two frames, so that all systems notice changed buffs. Returns the states of the unit's animator that are on.</summary>
    private string Look()
    {
        _world.Update(0.1f);
        _world.Update(0.1f);
        return string.Join(' ', States.Where(_animator.GetBool));
    }

    [Fact]
    public void A_unit_looks_as_its_buffs_say()
    {
        _unit.AddBuff(new NcIcemanSlowDebuff { Value = 0.1f });
        _unit.AddBuff(new NcArmorBuff { ArmorValue = 0.2f });
        Assert.Equal("IFrozen", Look());
        _unit.RemoveBuffs(buff => buff is NcIcemanSlowDebuff);
        // The sign counts: the armour buff of 0.2 above left the shield whole, while -0.1 breaks
        // it.
        _unit.AddBuff(new NcChemistArmorBuff { ArmorValue = -0.1f });
        Assert.Equal("IBrokenShield", Look());

        var poison = _world.CreateEntity();
        poison.Set(new NcGreenSnake());
        poison.Set(new TargetEntity { Target = _unit });
        poison.Set(new DelayEffects { Effects = new() });
        poison.Get<DelayEffects>().Effects!.Add(new() { Data = new GreenSnakePoison() });
        Assert.Equal("IBrokenShield", Look());
        // The poison sits on an entity of its own that only points at the unit, so the look stays
        // the same until the unit's buffs are marked as changed.
        _unit.MarkBuffsChanged();
        Assert.Equal("IPoisoned IBrokenShield", Look());
    }

    [Fact]
    public void A_unit_runs_while_nothing_holds_it()
    {
        _unit.Set(new Unit());
        _unit.Set(new MoveSpeed { Speed = 1 });
        Assert.Equal("", Look());
        _unit.Set(new MoveDestination());
        Assert.Equal("Run", Look());
        // The destination is still set, so it is the stun alone that stops the run.
        _unit.Set(new StunEffect());
        Assert.Equal("", Look());
    }
}
