using System.Runtime.CompilerServices;

namespace Corvane.Ecs;

/// <summary>Entities, the filters over them and the systems that move them. Belongs to one thread.</summary>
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

    /// <summary>Where every description of a filter begins.</summary>
    public FilterBuilder Filter { get; }

    public SystemsGroup Systems { get; }

    /// <summary>The time this frame stands for, in seconds. All systems get the same.</summary>
    public float DeltaTime { get; private set; }

    /// <summary>Holds the world still from the next phase on. A phase that is running goes on to its end.</summary>
    public bool Paused { get; set; }

    public bool IsDisposed { get; private set; }

    /// <summary>How many entities live now.</summary>
    public int EntityCount { get; private set; }

    /// <summary>How many entities have ever lived.</summary>
    public long EntitiesCreated { get; private set; }

    internal FilterIndex Filters { get; }

    /// <summary>By number. A number whose entity was disposed keeps it until a new one takes its place.</summary>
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

    /// <summary>The first entity with the component.</summary>
    public Entity? First<T>() where T : struct, IComponent => Filters.Get(ComponentType<T>.Index).First;

    /// <summary>The component of which the world has one.</summary>
    public ref T Single<T>() where T : struct, IComponent =>
        ref (First<T>() ?? throw new InvalidOperationException($"The world has no {typeof(T).Name}.")).Get<T>();

    /// <summary>Brings the filters up to date. The world does it itself between systems; never do it while a filter is walked.</summary>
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

    /// <summary>Disposes the systems, then the entities. A second call does nothing.</summary>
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
