using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu.Flow;
using Corvane.Services.Ads;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>
/// Gives back the rating that a defeat has cost, once for each battle: with the premium status, for a short break, or with a chest.
/// </summary>
public sealed class LostRating(
    UIData ui,
    BattleSpoils spoils,
    PremiumStatusController premium,
    InventoryItemsService items,
    RewardedBreaks breaks,
    LocalStorage storage) : IGameDay
{
    /// <summary>How many defeats a day the player can undo for a short break.</summary>
    private const int TriesPerDay = 3;

    /// <summary>How many more defeats today cost no rating, thanks to the premium status.</summary>
    public int FreeDefeatsLeft => premium.FreeLoseRemain;

    /// <summary>Whether the player can still get back the battle's rating for a short break.</summary>
    public bool CanSave(EndedBattle battle) => battle is { LostRating: > 0, IsRatingSaved: false } && ui.SaveLoseRatingWithAdsTries > 0;

    /// <summary>Gives back the rating with one of the free defeats of the premium status. Not for battles that were given up.</summary>
    public void SaveByPremium(EndedBattle battle)
    {
        if (battle is not { Result: EBattleResultType.LOSE, LostRating: > 0 } || !premium.TryUseFreeLose()) return;
        battle.IsSavedByPremium = true;
        GiveBack(battle);
    }

    /// <summary>Gives back the rating after a short break.</summary>
    public async Task Save(EndedBattle battle)
    {
        if (!await breaks.Take(AdPlacement.SaveLoseRating) || !CanSave(battle)) return;
        ui.SaveLoseRatingWithAdsTries--;
        storage.Save(ui);
        GiveBack(battle);
    }

    /// <summary>Gives back the rating because the player took the offered chest, whose short break counts for both.</summary>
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
