using Corvane.Data;

namespace Corvane.Config.Cards;

public static class CardStateExtensions
{
    /// <summary>Whether all cards are there that lead to the last level.</summary>
    /// <param name="getPrice">Of the step on from a level; nothing at the last one.</param>
    public static bool IsComplete(this ICardState state, Func<int, UpgradeLevelData> getPrice)
    {
        var needed = 0;
        for (var level = state.Level; getPrice(level).CardsCount is > 0 and var cards; level++) needed += cards;
        return state.Found && state.Cards >= needed;
    }
}
