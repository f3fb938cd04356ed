using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The entity's buffs in the order they came. Several of a kind may stand side by side.</summary>
[Ops(Set | Copy | Filters)]
public struct Buffs : IComponent { public FastList<IBuff>? Buffers; }

/// <summary>The buffs have changed. It lasts until the end of the next frame, so that every system sees it once at least.</summary>
[Ops(Set)]
public struct ChangedBuffsFlag : IComponent { public bool ReadyToClear; }

[Ops(Filters)]
public struct BuffWithTimerEndedEvent : IComponent { public IBuffWithTimer Buff; }
