using Corvane.Data;

namespace Corvane.Config.Cards;

public static class CardStateExtensions
{
    /// <summary>Whether the player has found the card and has enough copies of it to raise it to the last level.</summary>
    /// <param name="getPrice">Returns the price of the step from a level to the next one. At the last level it returns a price of no cards.</param>
    public static bool IsComplete(this ICardState state, Func<int, UpgradeLevelData> getPrice)
    {
        var needed = 0;
        for (var level = state.Level; getPrice(level).CardsCount is > 0 and var cards; level++) needed += cards;
        return state.Found && state.Cards >= needed;
    }
}
