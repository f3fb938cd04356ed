using Corvane.Data;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Ui;

namespace Corvane.Meta.Quests;

/// <summary>Shows what the player has got for a quest. A chapter's chest can be had three times, for a short break.</summary>
public sealed class QuestRewardShow(InventoryItemsService items, InventoryItemScreenService screens)
{
    public async Task Show(QuestReward reward, RewardOffer? offer = null)
    {
        var result = reward switch
        {
            { Chest: { } chest } => await screens.OpenChest(chest, reward.Received, offer),
            { Received.Count: > 1 } => await screens.OpenRewardScreen(reward.Received, offer),
            _ => ClosingResult.Close,
        };
        if (offer is null || result != ClosingResult.IncreaseRewardWithAds) return;
        for (var more = 1; more < offer.Factor; more++) items.ApplyReward(reward.Received, "career_quest_double");
        await screens.OpenRewardScreen([.. reward.Received.Select(item => new InventoryItem(item) { Count = item.Count * offer.Factor })]);
    }
}
