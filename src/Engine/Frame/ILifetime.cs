namespace Corvane.Engine.Frame;

/// <summary>Something that ends at some time, such as a scene object. The waits and tweens that belong to it end with it.</summary>
public interface ILifetime
{
    bool IsAlive { get; }
}
