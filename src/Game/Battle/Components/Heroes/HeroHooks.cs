using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Once, when the hero's skill is set up.</summary>
[Ops(SetByConfig)]
public struct InitializeEffect : IEffect { public Node Node { get; set; } }

[Ops(SetByConfig)]
public struct StartHeroSkillEffect : IEffect { public Node Node { get; set; } }

/// <summary>When the skill's time has run out.</summary>
[Ops(SetByConfig)]
public struct StopHeroSkillEffect : IEffect { public Node Node { get; set; } }

/// <summary>A part of the skill that has its own moment, see <see cref="PerformFirstHeroSkillAbilityEffect"/>, or comes without a use.</summary>
public struct FirstHeroSkillAbilityEffect : IEffect { public Node Node { get; set; } }

public struct SecondHeroSkillAbilityEffect : IEffect { public Node Node { get; set; } }
