namespace Corvane.Ecs;

/// <summary>
/// All initializers and systems of a world, in the order in which they run. Each is awakened at the first update after it was added. The
/// filters are updated after each of them. If one throws an exception, the others still run.
/// </summary>
public sealed class SystemsGroup
{
    private readonly World _world;
    private readonly List<IInitializer> _entries = [];
    private readonly List<ISystem> _systems = [], _lateSystems = [], _cleanupSystems = [];
    private int _awakened;

    internal SystemsGroup(World world) => _world = world;

    /// <summary>
    /// Called with the name of a system that has failed and its exception. If null, exceptions are thrown, so that a test fails where the
    /// error is.
    /// </summary>
    public Action<string, Exception>? OnError { get; set; }

    /// <summary>Whether any system has failed to awake. Such a system is never updated.</summary>
    public bool IsIncomplete { get; private set; }

    public SystemsGroup Add(IInitializer entry)
    {
        _entries.Add(entry);
        return this;
    }

    /// <summary>Awakes all that was added since the last time, before the next update does so.</summary>
    public void Awake()
    {
        while (_awakened < _entries.Count) Awake(_entries[_awakened++]);
    }

    internal void Update()
    {
        Awake();
        Run(_systems);
    }

    internal void LateUpdate() => Run(_lateSystems);

    internal void Cleanup() => Run(_cleanupSystems);

    internal void Dispose()
    {
        foreach (var entry in _entries) Guard(entry, static (entry, _) => (entry as IDisposable)?.Dispose());
        _entries.Clear();
    }

    private void Awake(IInitializer entry)
    {
        entry.World = _world;
        // A system that could not awake would fail again in every frame, so it is left out.
        if (!Guard(entry, static (entry, _) => entry.Awake())) IsIncomplete = true;
        else if (entry is ISystem system) ListOf(system).Add(system);
    }

    private List<ISystem> ListOf(ISystem system) => system switch
    {
        ILateSystem => _lateSystems,
        ICleanupSystem => _cleanupSystems,
        _ => _systems,
    };

    private void Run(List<ISystem> systems)
    {
        foreach (var system in systems)
        {
            if (_world.IsDisposed) return;
            Guard(system, static (system, deltaTime) => system.Update(deltaTime));
        }
    }

    private bool Guard<T>(T entry, Action<T, float> act) where T : IInitializer
    {
        try
        {
            act(entry, _world.DeltaTime);
            return true;
        }
        catch (Exception error) when (OnError is not null)
        {
            OnError(entry.GetType().Name, error);
            return false;
        }
        finally
        {
            _world.Commit();
        }
    }
}
