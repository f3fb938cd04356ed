namespace Corvane.Ecs;

/// <summary>An entry of the list of systems that only acts when its turn to awake comes. An <see cref="IDisposable"/> one is disposed with the world.</summary>
public interface IInitializer
{
    /// <summary>Set before the awakening.</summary>
    World World { get; set; }

    void Awake();
}

/// <summary>Runs every frame, in the order of the list.</summary>
public interface ISystem : IInitializer
{
    void Update(float deltaTime);
}

/// <summary>Runs after all ordinary systems, animations and particles of the frame.</summary>
public interface ILateSystem : ISystem;

/// <summary>Runs at the very end of the frame.</summary>
public interface ICleanupSystem : ISystem;
