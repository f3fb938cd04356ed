using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A hook that runs once, when the hero's skill is set up.</summary>
[Ops(SetByConfig)]
public struct InitializeEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the hero's skill is used.</summary>
[Ops(SetByConfig)]
public struct StartHeroSkillEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook that runs when the active time of the hero's skill is over.</summary>
[Ops(SetByConfig)]
public struct StopHeroSkillEffect : IEffect { public Node Node { get; set; } }

/// <summary>
/// A hook for a part of the hero's skill that has a moment of its own. It runs on <see cref="PerformFirstHeroSkillAbilityEffect"/>, and for the
/// Racketeer also when enough mana was spent.
/// </summary>
public struct FirstHeroSkillAbilityEffect : IEffect { public Node Node { get; set; } }

/// <summary>A hook for another part of the hero's skill. It runs on <see cref="PerformSecondHeroSkillAbilityEffect"/>.</summary>
public struct SecondHeroSkillAbilityEffect : IEffect { public Node Node { get; set; } }
