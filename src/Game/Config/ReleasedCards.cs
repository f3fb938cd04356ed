namespace Corvane.Config;

/// <summary>The ids of the towers and heroes that can be played. All others are still in development.</summary>
/// <param name="Talents">The ids of the talents that work. If null, all talents of the released towers do.</param>
public sealed record ReleasedCards(IReadOnlySet<int> Towers, IReadOnlySet<int> Heroes, IReadOnlySet<string>? Talents = null);
