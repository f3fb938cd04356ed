namespace Corvane.Config;

/// <summary>The ids of the towers and heroes that can be played.</summary>
public sealed record ReleasedCards(IReadOnlySet<int> Towers, IReadOnlySet<int> Heroes);
