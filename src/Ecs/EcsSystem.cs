namespace Corvane.Ecs;

public abstract class EcsInitializer : IInitializer
{
    public World World { get; set; } = null!;

    public abstract void Awake();
}

/// <summary>A system that is free in what it does each frame. Implement <see cref="ILateSystem"/> or <see cref="ICleanupSystem"/> too, to run later.</summary>
public abstract class EcsSystem : ISystem
{
    public World World { get; set; } = null!;

    public virtual void Awake()
    {
    }

    public abstract void Update(float deltaTime);
}

/// <summary>A system that does the same with every entity of one filter.</summary>
public abstract class EntitySystem : EcsSystem
{
    private Filter _entities = null!;

    public override void Awake() => _entities = Match(World.Filter).Build();

    public override void Update(float deltaTime)
    {
        foreach (var entity in _entities) Update(entity, deltaTime);
    }

    /// <summary>Says which entities the system is for.</summary>
    protected abstract FilterBuilder Match(FilterBuilder filter);

    protected abstract void Update(Entity entity, float deltaTime);
}
