using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Powerups;

/// <summary>Does what one kind of powerup does, for as long as there is one.</summary>
public abstract class PowerupSystem<T> : EntitySystem where T : struct, IComponent
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Powerup>().With<T>().Without<ClearEntity>();
}

/// <summary>A powerup that gives each team something, once.</summary>
public abstract class GiftPowerupSystem<T> : PowerupSystem<T> where T : struct, IComponent
{
    private Filter _teams = null!;

    public override void Awake()
    {
        base.Awake();
        _teams = World.Filter.With<Team>().With<InTeam>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).Without<PowerupAppliedTag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var team in _teams) Give(team);
        entity.Set<PowerupAppliedTag>();
    }

    protected abstract void Give(Entity team);
}

/// <summary>A powerup that changes all entities of a kind, those to come, too, and takes it back when the round is over.</summary>
public abstract class LastingPowerupSystem<T> : EntitySystem where T : struct, IComponent
{
    private Filter _untouched = null!, _changed = null!;

    public override void Awake()
    {
        base.Awake();
        _untouched = Untouched(World.Filter).Without<ClearEntity>().Build();
        _changed = Changed(World.Filter).Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Powerup>().With<T>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Has<ClearEntity>())
            foreach (var each in _changed) TakeBack(each);
        else
            foreach (var each in _untouched) Change(each);
    }

    protected abstract FilterBuilder Untouched(FilterBuilder filter);

    protected abstract FilterBuilder Changed(FilterBuilder filter);

    protected abstract void Change(Entity entity);

    protected abstract void TakeBack(Entity entity);
}
