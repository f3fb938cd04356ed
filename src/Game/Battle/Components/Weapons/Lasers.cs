using Corvane.Battle.View;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

// A laser with none of these marks is off. When its ability gets a target, it warms up and then burns until there is no target any more.

/// <summary>
/// The laser of an ability. Its beam is destroyed with this component, since only the tower's own scene object goes back to the pool.
/// </summary>
public struct NcLaser : IComponent, IDisposable
{
    public Laser Laser;

    /// <summary>How many seconds the laser needs to warm up.</summary>
    public float DelayActivateTime;

    public readonly void Dispose() => Laser?.Object.Destroy();
}

/// <summary>Marks a laser that is warming up.</summary>
public struct NcWarmupLaser : IComponent { public float RemainingTime; }

/// <summary>Marks a laser that burns.</summary>
[Ops(Remove)]
public struct NcActiveLaserFlag : IComponent;
