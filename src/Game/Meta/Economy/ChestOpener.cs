using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Economy;

/// <summary>Pays a chest that was drawn before, so that the player gets what he was shown.</summary>
public sealed class ChestOpener(InventoryItemsService items, PlayerRatingData rating, LocalStorage storage)
{
    /// <returns>What the player received.</returns>
    public List<InventoryItem> Open(ChestData chest, string placement)
    {
        var season = rating.GetSeasonPrizes(chest.TypeID);
        if (chest.ChipsMaxClaimed) season.MaxClaimedCount++;
        if (chest.ChipsMidClaimed) season.MidClaimedCount++;
        storage.Save(rating);
        return items.PipelineApplyReward(chest.ActualRewards, placement);
    }
}
