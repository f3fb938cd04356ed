using Corvane.Ecs;

namespace Corvane.Battle.Components;

// Each marks the battle in which the week has changed this rule.
public struct MutationFactionModification : IComponent;

public struct AccurateEyeFactionModification : IComponent;

public struct PromotionFactionModification : IComponent { public float RemainingTime; }

public struct UppingFactionModification : IComponent;

public struct CommissionsFactionModification : IComponent;

public struct AgileFighterFactionModification : IComponent;

public struct BusinessTripsFactionModification : IComponent;

public struct DirtyTrickFactionModification : IComponent;
