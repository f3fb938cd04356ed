namespace Corvane.Engine.Frame;

/// <summary>Something that ends, and with it the waits and tweens that belong to it.</summary>
public interface ILifetime
{
    bool IsAlive { get; }
}
