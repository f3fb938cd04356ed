using Corvane.Battle.Constructor;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(SetByConfig)]
public struct StartHeroSkillEffect : IEffect { public Node Node { get; set; } }

/// <summary>A part of the skill that also comes without a use.</summary>
public struct FirstHeroSkillAbilityEffect : IEffect { public Node Node { get; set; } }
