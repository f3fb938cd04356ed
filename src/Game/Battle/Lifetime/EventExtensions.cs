using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

public static class EventExtensions
{
    /// <summary>
    /// Tells the other systems what has happened. Each system that matches it with <see cref="On{T}"/> sees the event exactly once,
    /// in the next frame, wherever the system stands in the schedule.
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

    /// <summary>
    /// Matches an event or a request once, in the frame after it was raised. With <see cref="FilterBuilder.With{T}"/> instead, systems that
    /// stand behind the sender in the schedule would see it twice.
    /// </summary>
    public static FilterBuilder On<T>(this FilterBuilder filter) where T : struct, IComponent => filter.With<T>().Without<WaitFrame>();

    /// <summary>
    /// Matches an event or a request once, still in the frame in which it is raised. Only systems behind the sender in the schedule see it.
    /// </summary>
    public static FilterBuilder AtOnce<T>(this FilterBuilder filter) where T : struct, IComponent => filter.With<T>().With<WaitFrame>();
}
