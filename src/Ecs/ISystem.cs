namespace Corvane.Ecs;

/// <summary>
/// Does something in a world once, when it is awakened at the first update. If it is <see cref="IDisposable"/>, it is disposed of with the
/// world.
/// </summary>
public interface IInitializer
{
    /// <summary>The world to which this belongs. It is set before <see cref="Awake"/>.</summary>
    World World { get; set; }

    void Awake();
}

/// <summary>A part of a world's logic that is updated once a frame. Systems run in the order in which they were added to the world.</summary>
public interface ISystem : IInitializer
{
    void Update(float deltaTime);
}

/// <summary>A system that is updated after all ordinary systems and all animations of the frame.</summary>
public interface ILateSystem : ISystem;

/// <summary>A system that is updated after all others, to clean up at the end of the frame.</summary>
public interface ICleanupSystem : ISystem;
