using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Powerups;

/// <summary>Updates one kind of powerup, as long as it is active. Powerups are the surprises of a co-op round.</summary>
/// <typeparam name="T">The component that marks this kind of powerup.</typeparam>
public abstract class PowerupSystem<T> : EntitySystem where T : struct, IComponent
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Powerup>().With<T>().Without<ClearEntity>();
}

/// <summary>A powerup that gives something to each side, once.</summary>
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

    /// <summary>Gives a side what the powerup brings.</summary>
    protected abstract void Give(Entity team);
}

/// <summary>A powerup that changes all entities of a kind, even those that are created later, and undoes it when the round is over.</summary>
/// <typeparam name="T">The component that marks this kind of powerup.</typeparam>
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

    /// <summary>Selects the entities that the powerup hasn't changed yet.</summary>
    protected abstract FilterBuilder Untouched(FilterBuilder filter);

    /// <summary>Selects the entities that the powerup has changed.</summary>
    protected abstract FilterBuilder Changed(FilterBuilder filter);

    /// <summary>Applies the powerup to an entity.</summary>
    protected abstract void Change(Entity entity);

    /// <summary>Undoes what the powerup has changed about an entity.</summary>
    protected abstract void TakeBack(Entity entity);
}
