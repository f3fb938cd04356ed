/*
 * Turns a new best rating into unblocking items, which go through the usual reward path.
 */
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using R3;

namespace Corvane.Meta.Economy;

/// <summary>Unlocks the towers of each rank that the player reaches.</summary>
public sealed class OpenCharacterListener(
    PlayerRatingData rating, CharactersStateData characters, RatingConfig config, InventoryItemsService items, GlobalCrit globalCrit)
{
    /// <summary>
    /// Subscribing also delivers the present value at once, so towers still blocked from earlier
    /// ranks are unlocked here too.
    /// </summary>
    public void Initialize() => rating.MaxRatingPoints.Subscribe(OpenCharacters);

    private void OpenCharacters(int maxRatingPoints)
    {
        // Listed before the reward is applied, since that changes Blocked.
        var opened = config.GetRatingsDataByPoints(maxRatingPoints)
            .SelectMany(rank => rank.OpenedCards)
            .Where(id => characters.FindById(id).Blocked)
            .ToList();
        if (opened.Count == 0) return;
        items.ApplyReward(opened.Select(id => new InventoryItem(EInventoryType.UnblockCharacterCard, 1, id)), "");
        globalCrit.SyncGlobalCrit();
    }
}
