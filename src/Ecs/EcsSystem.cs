namespace Corvane.Ecs;

/// <summary>Does something in a world once, when it is awakened.</summary>
public abstract class EcsInitializer : IInitializer
{
    public World World { get; set; } = null!;

    public abstract void Awake();
}

/// <summary>
/// A system that is updated once a frame. If it also implements <see cref="ILateSystem"/> or <see cref="ICleanupSystem"/>, that is later in
/// the frame.
/// </summary>
public abstract class EcsSystem : ISystem
{
    public World World { get; set; } = null!;

    public virtual void Awake()
    {
    }

    public abstract void Update(float deltaTime);
}

/// <summary>A system that updates each entity of one filter, once a frame.</summary>
public abstract class EntitySystem : EcsSystem
{
    private Filter _entities = null!;

    public override void Awake() => _entities = Match(World.Filter).Build();

    public override void Update(float deltaTime)
    {
        foreach (var entity in _entities) Update(entity, deltaTime);
    }

    /// <summary>Describes the entities that the system updates, by the components that they must have or must not have.</summary>
    protected abstract FilterBuilder Match(FilterBuilder filter);

    protected abstract void Update(Entity entity, float deltaTime);
}
