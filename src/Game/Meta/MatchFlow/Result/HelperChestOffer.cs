using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>
/// A chest after a battle, for a short break. Whoever took the last one waits some battles for the next.
/// </summary>
public sealed class HelperChestOffer(
    UIData ui, TutorialData tutorial, PlayerRank ratings, SceneDataTransfer transfer, ChestGenerationService chests, LocalStorage storage)
{
    private const int FirstRank = 2, BattlesBetween = 5;

    /// <summary>Each start of the game begins with an offer.</summary>
    private bool _wasOffered;

    public void Prepare(EndedBattle battle)
    {
        if (!battle.IsPaidInFull || !tutorial.FinishedTutorial.Value || transfer.BattleMode != EBattleMode.Pvp || ratings.MaxRank < FirstRank
            || (_wasOffered && ui.IsClaimLastHelperChest.Value && ui.ResultScreenWithoutReward.Value < BattlesBetween)) return;
        battle.Chest = chests.GenerateChest(battle.Won ? ChestsConfig.WinChest : ChestsConfig.LoseChest);
        _wasOffered = true;
    }

    /// <summary>The player goes back to the menu.</summary>
    public void Finish(EndedBattle battle)
    {
        // Who gives up isn't a battle nearer to his next chest.
        if (!battle.IsPaidInFull) return;
        ui.ResultScreenWithoutReward.Value = battle.OffersChest ? 0 : ui.ResultScreenWithoutReward.Value + 1;
        if (battle.OffersChest) ui.IsClaimLastHelperChest.Value = battle.TookChest;
        storage.Save(ui);
    }
}
