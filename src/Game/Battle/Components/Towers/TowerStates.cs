using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Marks the Boy's flag on the road.</summary>
[Ops(Set | Has | Filters)]
public struct BoyPathPoint : IComponent;

/// <summary>Request to run the <see cref="CosplayerImitationEffect"/> of a side.</summary>
[Ops(Set | Filters)]
public struct NcCosplayerImitationRequest : IComponent;

/// <summary>The number of shurikens that the Ninja has saved for his next big throw.</summary>
[Ops(Set | Filters)]
public struct NcNinjaChargeValue : IComponent { public int Value; }

/// <summary>Marks the entity that stands for all towers of the kind Object 51, and counts the charges of their skill.</summary>
[Ops(Set | Filters)]
public struct Object51SkillTag : IComponent { public int Count; }

/// <summary>Marks the entity that stands for all Priests of a deck.</summary>
[Ops(Filters)]
public struct PriestSkillTag : IComponent;

/// <summary>On a unit: its latest plague from the Ratcatcher. While that entity exists, the unit is ill and can't be infected again.</summary>
[Ops(Set | Has | Filters)]
public struct NcPlagueLink : IComponent { public Entity? Link; }

/// <summary>Marks an inspired Shaman, who calls a spirit when he is tapped.</summary>
[Ops(Set | Remove | Has)]
public struct NcActiveInspirationFlag : IComponent;

/// <summary>Marks a Shaman who has already been inspired since his last attack.</summary>
[Ops(Set | Remove)]
public struct NcAppliedInspiration : IComponent;

/// <summary>Marks the entity that stands for all Singers of a deck.</summary>
[Ops(Filters)]
public struct SingerSkillTag : IComponent;

/// <summary>Marks the skill of the Singers while a team uses it. So far nothing sets this mark.</summary>
[Ops(Filters)]
public struct UsingSingerSkillInTeamFlag : IComponent;

/// <summary>Marks the skill of the Singers once its use has begun. So far nothing sets this mark.</summary>
[Ops(With)]
public struct UsingSingerSkillFlagInitialized : IComponent;

/// <summary>A safe of the Thieves on a place of the board, where it takes no room. <c>Room</c> is the most mana that it holds.</summary>
[Ops(Set | Filters)]
public struct ThiefSafe : IComponent { public float Room; }
