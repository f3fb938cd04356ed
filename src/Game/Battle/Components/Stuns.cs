/*
 * Records stuns and freezing on entities: the empty structs tell something only by being present,
 * while the others hold a duration or a count, which is 0 in a default value.
 */
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Set | Remove | Has | Filters)]
public struct StunEffect : IComponent { public float Duration; }

[Ops(Set | Remove | Has | Filters)]
public struct NcStunFlag : IComponent;

[Ops(Set | Remove | Has)]
public struct NcMicroStunUnavailableFlag : IComponent;

/// <summary>How often already: each time makes the next one less likely.</summary>
[Ops(Has)]
public struct NcStunnedByPhotograph : IComponent { public int Count; }

[Ops(Has)]
public struct NcStunnedByPrisoner : IComponent { public int Count; }

public struct StunnedByBikerPuddleTalent1Count : IComponent { public int Count; }

/// <summary>
/// Two separate counts share one component, so whoever replaces it to change one has to carry the
/// other over.
/// </summary>
[Ops(Set | Copy | Has)]
public struct HailTowerRocketDiminishing : IComponent { public int SpawnCount, StunCount; }

[Ops(Set | Remove | Has | Filters)]
public struct FrozenTowerState : IComponent;

[Ops(Remove)]
public struct UnfreezeWithTime : IComponent { public float Time; }
