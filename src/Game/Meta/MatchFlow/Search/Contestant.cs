namespace Corvane.Meta.MatchFlow.Search;

/// <summary>One side of a battle, as it is announced.</summary>
/// <param name="Crit">In percent.</param>
/// <param name="Deck">Tower ids by slot.</param>
public sealed record Contestant(string Name, int HeroId, int Rating, int Crit, IReadOnlyList<int> Deck, IReadOnlyList<int> Levels)
{
    /// <summary>His hero and his towers are drawn in the battle, before the eyes of both.</summary>
    public bool IsHidden { get; init; }
}
