using Corvane.Battle.View;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

// A laser without a mark is off. It warms up once it has a target, and burns until it has none.

/// <summary>Its beam ends with it; the tower that showed it goes back to the pool.</summary>
public struct NcLaser : IComponent, IDisposable
{
    public Laser Laser;

    /// <summary>The seconds it warms up.</summary>
    public float DelayActivateTime;

    public readonly void Dispose() => Laser?.Object.Destroy();
}

public struct NcWarmupLaser : IComponent { public float RemainingTime; }

[Ops(Remove)]
public struct NcActiveLaserFlag : IComponent;
