/*
 * Checks nodes that touch what the player sees: a tower's attack animation, the effects linked to
 * a tower and a shaman's progress bar. The tests use small animators and scene objects made on the
 * spot, then look at the components or counters that the nodes change. No frames are run, so each
 * result comes from performing a tree.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.View;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class LookTests : IDisposable
{
    private readonly TreeWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void A_tower_raises_its_weapon_once_for_each_shot()
    {
        var attacks = 0;
        // The sequence does nothing but count, so each time the trigger starts it shows up as one
        // more attack.
        var animator = new Animator { new("Attack", new Sequence().Then(() => { attacks++; })) { Trigger = "Attack" } };
        var tower = _world.Entity(new TowerAnimatorLink { Animator = new(animator) }, new PrepareShotAnimationCache());
        var raise = new RunAttackTowerAnimationANodeConfig().Build(_world.Context);
        raise.Perform(tower);
        raise.Perform(tower);
        Assert.Equal(1, attacks);
        // The first perform used up the cache, so the second raised nothing. Setting it again
        // allows one more shot.
        tower.Set<PrepareShotAnimationCache>();
        raise.Perform(tower);
        Assert.Equal(2, attacks);
    }

    [Fact]
    public void Effects_of_one_kind_end_and_the_others_stay()
    {
        var tower = _world.Entity();
        Entity Show(string id)
        {
            var effect = _world.Entity(new Vfx { Id = id });
            _world.Perform(new AddToVfxsLinkANodeConfig { EntityProvider = new Found(tower) }, effect);
            return effect;
        }
        var effects = new[] { Show("stun"), Show("buff"), Show("stun"), Show("stun") };
        // A dead effect stays in the tower's list, so the clearing node has to meet one of the
        // right name that it cannot mark.
        effects[2].Dispose();
        _world.Perform(new TryClearVfxEntityByConfigIdANodeConfig { VfxId = "stun" }, tower);
        Assert.Equal([true, false, true], new[] { effects[0], effects[1], effects[3] }.Select(effect => effect.Has<ClearEntity>()));
        // The living "stun" effects are marked for clearing and taken off the list. The "buff" has
        // another name, and the dead "stun" stays listed.
        Assert.Equal([effects[1], effects[2]], tower.Get<VfxsLink>().Vfxs);
    }

    [Fact]
    public void A_bar_belongs_to_a_shaman()
    {
        var line = new Bar();
        var bar = _world.Entity(new TransformComponent { Transform = new SceneObject("bar") { line }.Transform });
        var (shaman, tower) = (_world.Entity(new NcShaman()), _world.Entity());
        // The flow runs on the bar and the provider names the owner. The node finds the line on
        // the bar's scene object and stores it in the owner's shaman component.
        Entity? Link(Entity owner) => _world.Perform(new SetLinkProgressLineANodeConfig { EntityProvider = new Found(owner) }, bar);
        Assert.Same(bar, Link(shaman));
        Assert.Same(line, shaman.Get<NcShaman>().ProgressLine);
        // An owner without a shaman component cannot take the bar, so the branch ends with null.
        Assert.Null(Link(tower));
    }

    private sealed class Bar : Behaviour, IProgressLine
    {
        public void SetValue(float value) { }
    }
}
