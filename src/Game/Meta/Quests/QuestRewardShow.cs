using Corvane.Meta.Rewards;

namespace Corvane.Meta.Quests;

/// <summary>Shows what the player has got for a quest. A chapter's chest can be had three times, for a short break.</summary>
public sealed class QuestRewardShow(InventoryItemScreenService screens)
{
    public Task Show(QuestReward reward, RewardOffer? offer = null) =>
        reward.Received.Count == 0
            ? Task.CompletedTask
            : screens.ShowReceived(reward.Received, offer, "career_quest_double", reward.Chest is { } chest ? [chest] : []);
}
