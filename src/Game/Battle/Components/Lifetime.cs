using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>
/// The entity was made in this frame. Consumers of events exclude it, so that each sees an event exactly once, in the
/// next frame.
/// </summary>
[Ops(Set | Has | Filters)]
public struct WaitFrame : IComponent;

/// <summary>Ends the entity at the next cleanup that finds it without <see cref="WaitFrame"/> and <see cref="Delay"/>.</summary>
[Ops(Set | Remove | Has | Filters)]
public struct ClearEntity : IComponent;

/// <summary>Ends the entity when the time is up.</summary>
[Ops(Set | Has)]
public struct ClearEntityTimer : IComponent
{
    public float LastTimeAlive;
    public bool IsNeedWaitFrame;
}

/// <summary>Holds the entity back: until the time is up its <see cref="WaitFrame"/> stays and it is not cleared.</summary>
[Ops(Has)]
public struct Delay : IComponent { public float DelayTime; }

/// <summary>The time left to live at which <see cref="BeforeClearEntityTimerEffect"/> begins to run.</summary>
[Ops(Set)]
public struct NcBeforeClearEntityTime : IComponent { public float Time; }

/// <summary>Ends with its parent, one frame later.</summary>
[Ops(Remove)]
public struct EntityChild : IComponent { public Entity Parent; }

/// <summary>Hooks whose trees are disposed when the entity is cleared.</summary>
public struct DisposeComponents : IComponent { public HashSet<IEffect> Disposables; }

public struct Pause : IComponent { public bool RequestClear; }

/// <summary>This frame's time, for trees that read time from a component.</summary>
public struct DeltaTime : IComponent { public float DeltaTimeValue; }

[Ops(Set | Has | Filters)]
public struct TimeComponent : IComponent { public float Value; }

/// <summary>Components that are put on another entity all at once.</summary>
[Ops(Set | Remove)]
public struct InstallPack : IComponent { public IComponent[] Components; }

[Ops(Set)]
public struct ConstructorFlag : IComponent;
