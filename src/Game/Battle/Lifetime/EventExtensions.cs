using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

public static class EventExtensions
{
    /// <summary>
    /// Creates an event for other systems. Each of them that excludes <see cref="WaitFrame"/> sees the event exactly once, in the next
    /// frame, wherever it stands in the schedule.
    /// </summary>
    /// <returns>The event's entity, for further components.</returns>
    public static Entity RaiseEvent<T>(this World world, in T data) where T : struct, IComponent
    {
        var entity = world.CreateEntity();
        entity.Set(data);
        entity.Set<WaitFrame>();
        entity.Set<ClearEntity>();
        return entity;
    }
}
