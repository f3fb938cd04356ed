using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>
/// Marks an entity that was created in this frame. Systems that handle events exclude it, so that each of them sees an event
/// exactly once, in the next frame.
/// </summary>
[Ops(Set | Has | Filters)]
public struct WaitFrame : IComponent;

/// <summary>
/// Marks an entity that is removed at the end of the frame. As long as it has <see cref="WaitFrame"/> or <see cref="Delay"/>, it stays.
/// </summary>
[Ops(Set | Remove | Has | Filters)]
public struct ClearEntity : IComponent;

/// <summary>Removes the entity when its time is up.</summary>
[Ops(Set | Has)]
public struct ClearEntityTimer : IComponent
{
    /// <summary>The seconds that are left.</summary>
    public float LastTimeAlive;
    /// <summary>Whether the entity stays for one more frame when its time is up, so that all systems see that it ends.</summary>
    public bool IsNeedWaitFrame;
}

/// <summary>Holds an event or a request back for some seconds. Meanwhile its <see cref="WaitFrame"/> stays, and it isn't removed.</summary>
[Ops(Has)]
public struct Delay : IComponent { public float DelayTime; }

/// <summary>How many seconds before the entity's end its <see cref="BeforeClearEntityTimerEffect"/> begins to run.</summary>
[Ops(Set)]
public struct NcBeforeClearEntityTime : IComponent { public float Time; }

/// <summary>Links the entity to a parent. One frame after the parent has ended, the entity ends too.</summary>
[Ops(Remove)]
public struct EntityChild : IComponent { public Entity Parent; }

/// <summary>Hooks of the entity whose trees are disposed when it ends.</summary>
public struct DisposeComponents : IComponent { public HashSet<IEffect> Disposables; }

/// <summary>Marks an entity that stands still because the battle is paused. The entity of the battle has this mark during every pause.</summary>
public struct Pause : IComponent { public bool RequestClear; }

/// <summary>The length of this frame in seconds. Trees read it from the entity.</summary>
public struct DeltaTime : IComponent { public float DeltaTimeValue; }

/// <summary>A clock in seconds, for whatever the entity has to time. On a bot's team it is the time until the next decision.</summary>
[Ops(Set | Has | Filters)]
public struct TimeComponent : IComponent { public float Value; }

/// <summary>Components for a tower that doesn't exist yet. The request to place the tower carries them, and the new tower gets them.</summary>
[Ops(Set | Remove)]
public struct InstallPack : IComponent { public IComponent[] Components; }

/// <summary>Marks an entity that trees control. Systems for abilities, shots and skills without trees leave it alone.</summary>
[Ops(Set)]
public struct ConstructorFlag : IComponent;
