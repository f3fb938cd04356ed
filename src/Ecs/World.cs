using System.Runtime.CompilerServices;

namespace Corvane.Ecs;

/// <summary>
/// A set of entities, such as those of a battle, with the filters that find them and the systems that update them. Only one thread may use
/// it.
/// </summary>
public sealed class World : IDisposable
{
    private readonly Column?[] _columns = new Column?[ComponentMask.Capacity];
    private readonly Stack<int> _freeIds = [];
    private int _usedIds;

    public World()
    {
        Filters = new FilterIndex(this);
        Filter = new FilterBuilder(this);
        Systems = new SystemsGroup(this);
    }

    /// <summary>An empty description of a filter, to which the wanted and the refused components are added.</summary>
    public FilterBuilder Filter { get; }

    public SystemsGroup Systems { get; }

    /// <summary>The duration of this frame in seconds. It is the same for all systems.</summary>
    public float DeltaTime { get; private set; }

    /// <summary>
    /// Whether the world stands still. If a system sets this, the systems of the same phase still run: the update, the late update or the
    /// cleanup.
    /// </summary>
    public bool Paused { get; set; }

    public bool IsDisposed { get; private set; }

    /// <summary>How many entities there are now.</summary>
    public int EntityCount { get; private set; }

    /// <summary>How many entities were created until now, including those that were disposed of.</summary>
    public long EntitiesCreated { get; private set; }

    internal FilterIndex Filters { get; }

    /// <summary>The entities by their IDs. One that was disposed of stays here until a new one gets its ID.</summary>
    internal Entity[] Entities { get; private set; } = [];

    private bool IsRunning => !Paused && !IsDisposed;

    public Entity CreateEntity()
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        if (!_freeIds.TryPop(out var id)) id = _usedIds++;
        if (id == Entities.Length) Grow();
        EntityCount++;
        Filters.Note(id, ComponentType<Life>.Index);
        return Entities[id] = new Entity(this, id, EntitiesCreated++);
    }

    /// <summary>The first entity that has the component; null if there is none.</summary>
    public Entity? First<T>() where T : struct, IComponent => Filters.Get(ComponentType<T>.Index).First;

    /// <summary>The component of a type that only one entity has. Throws an exception if none has it.</summary>
    public ref T Single<T>() where T : struct, IComponent =>
        ref (First<T>() ?? throw new InvalidOperationException($"The world has no {typeof(T).Name}.")).Get<T>();

    /// <summary>Updates the filters. The world does that between systems. Must not be called while a filter is being enumerated.</summary>
    public void Commit() => Filters.Commit();

    public void Update(float deltaTime)
    {
        if (!IsRunning) return;
        DeltaTime = deltaTime;
        Commit();
        Systems.Update();
    }

    public void LateUpdate()
    {
        if (!IsRunning) return;
        Commit();
        Systems.LateUpdate();
    }

    public void Cleanup()
    {
        if (!IsRunning) return;
        Commit();
        Systems.Cleanup();
    }

    /// <summary>Disposes of the systems, then of the entities. A second call does nothing.</summary>
    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        Systems.Dispose();
        foreach (var entity in Entities.AsSpan(0, _usedIds)) entity.Dispose();
        Commit();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal Column<T> Column<T>() where T : struct, IComponent =>
        Unsafe.As<Column<T>>(_columns[ComponentType<T>.Index]) ?? AddColumn<T>();

    /// <summary>Called by an entity that has just been disposed of, with the components that it had.</summary>
    internal void Release(Entity entity, ComponentMask components)
    {
        EntityCount--;
        Filters.NoteEnd(entity.Id);
        foreach (var type in components) _columns[type]?.Clear(entity.Id);
    }

    internal void FreeId(int id) => _freeIds.Push(id);

    private Column<T> AddColumn<T>() where T : struct, IComponent
    {
        var column = new Column<T>();
        _columns[ComponentType<T>.Index] = column;
        return column;
    }

    private void Grow()
    {
        var entities = new Entity[Math.Max(256, Entities.Length * 2)];
        Entities.CopyTo(entities, 0);
        Entities = entities;
        Filters.Reserve(entities.Length);
    }
}
