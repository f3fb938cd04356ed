using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The entity's buffs, in the order in which they came. It can have several of one type.</summary>
[Ops(Set | Copy | Filters)]
public struct Buffs : IComponent { public FastList<IBuff>? Buffers; }

/// <summary>Marks an entity whose buffs have changed. The flag lasts until the end of the next frame, so that every system sees it.</summary>
[Ops(Set)]
public struct ChangedBuffsFlag : IComponent { public bool ReadyToClear; }

/// <summary>Raised when the time of a buff is up. The event's source is the entity that had the buff.</summary>
[Ops(Filters)]
public struct BuffWithTimerEndedEvent : IComponent { public IBuffWithTimer Buff; }
