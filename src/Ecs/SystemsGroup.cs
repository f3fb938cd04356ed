namespace Corvane.Ecs;

/// <summary>
/// The one list of a world's initializers and systems. Entries are awakened at the first update after they were added, in order;
/// filters are brought up to date after each entry. One that fails is reported and never stops the others.
/// </summary>
public sealed class SystemsGroup
{
    private readonly World _world;
    private readonly List<IInitializer> _entries = [];
    private readonly List<ISystem> _systems = [], _lateSystems = [], _cleanupSystems = [];
    private int _awakened;

    internal SystemsGroup(World world) => _world = world;

    /// <summary>Is told which entry has failed and how. Without it errors are thrown on, so that a test fails where the fault is.</summary>
    public Action<string, Exception>? OnError { get; set; }

    /// <summary>Some entry could not awake, and is left out.</summary>
    public bool IsIncomplete { get; private set; }

    public SystemsGroup Add(IInitializer entry)
    {
        _entries.Add(entry);
        return this;
    }

    internal void Update()
    {
        while (_awakened < _entries.Count) Awake(_entries[_awakened++]);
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
