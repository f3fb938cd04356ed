namespace Corvane.Config;

/// <summary>The ids of the towers and heroes that can be played.</summary>
/// <param name="Talents">Those that do something, by their ids. Left out, all of these towers do.</param>
public sealed record ReleasedCards(IReadOnlySet<int> Towers, IReadOnlySet<int> Heroes, IReadOnlySet<string>? Talents = null);
