using Corvane.Ecs;

namespace Corvane.Battle.Components;

// Rules that hold in some weeks, for the faction of the week. Each of these marks a battle in which its rule holds.
/// <summary>A rule of the week: merges of towers of the week's faction pay mana.</summary>
public struct MutationFactionModification : IComponent;

/// <summary>A rule of the week: towers of the week's faction have a higher critical chance, for each card of the faction in their deck.</summary>
public struct AccurateEyeFactionModification : IComponent;

/// <summary>
/// A rule of the week: from time to time, one tower of the week's faction on each side gains a tier. The value is the seconds until then.
/// </summary>
public struct PromotionFactionModification : IComponent { public float RemainingTime; }

/// <summary>A rule of the week: when a side has killed its last boss, some of its towers of the week's faction gain a tier.</summary>
public struct UppingFactionModification : IComponent;

/// <summary>A rule of the week: a side gains more mana for each card of the week's faction in its deck.</summary>
public struct CommissionsFactionModification : IComponent;

/// <summary>A rule of the week: towers of the week's faction attack faster, for each card of the faction in their deck.</summary>
public struct AgileFighterFactionModification : IComponent;

/// <summary>A rule of the week: bought towers of the week's faction pay back a part of their price.</summary>
public struct BusinessTripsFactionModification : IComponent;

/// <summary>A rule of the week: units are faster for each card of the week's faction in the deck of the rival.</summary>
public struct DirtyTrickFactionModification : IComponent;
