namespace Corvane.Meta.MatchFlow.Search;

/// <summary>One of the two players of a battle, as he is shown before it begins.</summary>
/// <param name="Crit">The crit bonus in percent.</param>
/// <param name="Deck">The ids of the towers, by slot.</param>
/// <param name="Levels">The levels of the towers, by slot.</param>
public sealed record Contestant(string Name, int HeroId, int Rating, int Crit, IReadOnlyList<int> Deck, IReadOnlyList<int> Levels)
{
    /// <summary>Whether hero and towers are unknown, because they are drawn only in the battle.</summary>
    public bool IsHidden { get; init; }
}
