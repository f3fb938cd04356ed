/*
 * Checks what an entity gets when a tree gives it something to show, and what remains when a shown
 * object is used again. Show performs the instantiating node and returns the scene object now
 * bound to the entity. With pooling, an entity has to be returned to the pool before another can
 * receive its object, so those tests run in the order show, return, show. The last test covers
 * handing components from one entity to the install pack of another.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class InstantiateTests : IDisposable
{
    private readonly TreeWorld _world = new();

    /// <summary>
    /// The pool is itself an entity in the world and has to exist before a test shows something
    /// through it.
    /// </summary>
    public InstantiateTests() => _world.Entity(new ObjectPool(new("generated")));

    public void Dispose() => _world.Dispose();

    private SceneObject Show(IInstantiateSettings settings, Entity entity)
    {
        _world.Perform(new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = settings }, entity);
        return entity.Get<TransformComponent>().Transform.Object;
    }

    private static TemplateProviderSettings Plain(Func<SceneObject> create, bool usePool = true) =>
        new() { TemplateProvider = new ConstantTemplateProvider { Template = new("thing", create) }, UsePool = usePool };

    [Fact]
    public void What_an_entity_shows_stands_at_its_place_and_serves_the_next_one()
    {
        // The template has a scale of 3. The first entity has no scale component, so that value
        // must survive; the second brings a scale of 1, which must replace it.
        var settings = Plain(() => new("thing") { Transform = { LocalScale = new(3) } });
        var first = _world.Entity(new PositionComponent { Position = new(1, 2, 0) });
        var thing = Show(settings, first);
        Assert.True(thing.Active);
        Assert.Equal((new Vector3(1, 2, 0), new Vector3(3)), (thing.Transform.Position, thing.Transform.LocalScale));

        first.ReturnToPool();
        var second = _world.Entity(new PositionComponent { Position = Vector3.UnitX }, new LocalScaleComponent { Scale = Vector3.One });
        // The same object comes back, so the position and scale checked next were written over
        // those of the first entity.
        Assert.Same(thing, Show(settings, second));
        Assert.Equal((Vector3.UnitX, Vector3.One), (thing.Transform.Position, thing.Transform.LocalScale));
    }

    [Fact]
    public void A_unit_does_not_look_as_ill_as_the_one_that_was_shown_before()
    {
        var settings = new UnitProviderSettings { UnitConfig = Content.Config.ResourcesConfig.UnitsConfigs.UnitConfigs[0] };
        var (first, second) = (_world.Entity(), _world.Entity());
        Show(settings, first);
        var animator = first.Get<UnitAnimatorLink>().Animator;
        // Leaves two traces on the view, the armour state and a stopped animator, which the next
        // unit must not inherit.
        animator.DesArmorState = true;
        animator.EnableAnimator(false);
        first.ReturnToPool();
        Show(settings, second);
        // This check gives the next two their meaning: a newly made view would pass them without
        // any reset.
        Assert.Same(animator, second.Get<UnitAnimatorLink>().Animator);
        Assert.False(animator.DesArmorState);
        Assert.True(second.Get<PoolData>().SceneObject.Get<Animator>()!.Enabled);
    }

    [Fact]
    public void Without_the_pool_each_entity_owns_what_it_shows()
    {
        var settings = Plain(() => new("wires"), usePool: false);
        var entity = _world.Entity();
        // Showing twice on one entity makes two objects when the pool is off, and no pool data is
        // attached.
        Assert.NotSame(Show(settings, entity), Show(settings, entity));
        Assert.False(entity.Has<PoolData>());
    }

    [Fact]
    public void An_effect_follows_its_parent_and_tells_its_name()
    {
        var (tower, effect) = (_world.Entity(), _world.Entity());
        Show(new InstantiateVfxSettings { VfxId = "unit_stun", ParentEntityProvider = new Found(tower) }, effect);
        Assert.Equal("unit_stun", effect.Get<Vfx>().Id);
        Assert.Same(tower, effect.Get<EntityChild>().Parent);
        // The parent link alone names the tower; this component marks the effect for having its
        // position updated along with it.
        Assert.True(effect.Has<UpdateChildPositionWithParent>());
    }

    [Fact]
    public void Chains_hand_their_memory_to_the_next_shot()
    {
        var visited = new EntitySet();
        var source = _world.Entity(new ChainVisited { Visited = visited }, new ChainLimitVisited { MaxVisited = 3 });
        var shot = _world.Entity(new InstallPack { Components = [new TowerTier()] });
        _world.Perform(new AttachInstallComponentANodeConfig
        {
            EntityProvider = new Found(source),
            Components = [typeof(ChainVisited), typeof(ChainLimitVisited)],
        }, shot);
        // The components copied from the source are added behind those the pack already had, in
        // the order in which their types are listed.
        Assert.Equal([new TowerTier(), new ChainVisited { Visited = visited }, new ChainLimitVisited { MaxVisited = 3 }], shot.Get<InstallPack>().Components);
    }
}
