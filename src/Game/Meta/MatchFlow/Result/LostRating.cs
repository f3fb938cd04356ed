using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu.Flow;
using Corvane.Services.Ads;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>Gives back what a defeat took: exactly that, and once for each battle.</summary>
public sealed class LostRating(
    UIData ui,
    BattleSpoils spoils,
    PremiumStatusController premium,
    InventoryItemsService items,
    RewardedBreaks breaks,
    LocalStorage storage) : IGameDay
{
    private const int TriesPerDay = 3;

    public int FreeDefeatsLeft => premium.FreeLoseRemain;

    public bool CanSave(EndedBattle battle) => battle is { LostRating: > 0, IsRatingSaved: false } && ui.SaveLoseRatingWithAdsTries > 0;

    /// <summary>Whoever gave up gets nothing for free.</summary>
    public void SaveByPremium(EndedBattle battle)
    {
        if (battle is not { Result: EBattleResultType.LOSE, LostRating: > 0 } || !premium.TryUseFreeLose()) return;
        battle.IsSavedByPremium = true;
        GiveBack(battle);
    }

    public async Task Save(EndedBattle battle)
    {
        if (!await breaks.Take(AdPlacement.SaveLoseRating) || !CanSave(battle)) return;
        ui.SaveLoseRatingWithAdsTries--;
        storage.Save(ui);
        GiveBack(battle);
    }

    /// <summary>A chest for a break counts for both.</summary>
    public void SaveWithChest(EndedBattle battle)
    {
        if (battle is { LostRating: > 0, IsRatingSaved: false }) GiveBack(battle);
    }

    public void StartGameDay()
    {
        ui.SaveLoseRatingWithAdsTries = TriesPerDay;
        storage.Save(ui);
    }

    private void GiveBack(EndedBattle battle)
    {
        battle.IsRatingSaved = true;
        items.PipelineApplyReward(new InventoryItem(EInventoryType.RatingPoints, battle.LostRating), "");
        spoils.Add(EInventoryType.RatingPoints, battle.LostRating);
    }
}
