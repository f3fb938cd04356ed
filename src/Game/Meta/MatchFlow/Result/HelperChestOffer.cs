using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>Offers a chest after a battle for a short break. After the player has taken one, the next offer comes only some battles later.</summary>
public sealed class HelperChestOffer(
    UIData ui, TutorialData tutorial, PlayerRank ratings, SceneDataTransfer transfer, ChestGenerationService chests, LocalStorage storage)
{
    private const int FirstRank = 2, BattlesBetween = 5;

    /// <summary>Whether a chest was offered since the game was started. The first offer doesn't have to wait.</summary>
    private bool _wasOffered;

    /// <summary>Draws the chest for the battle if it is time for an offer.</summary>
    public void Prepare(EndedBattle battle)
    {
        if (!battle.IsPaidInFull || !tutorial.FinishedTutorial.Value || transfer.BattleMode != EBattleMode.Pvp || ratings.MaxRank < FirstRank
            || (_wasOffered && ui.IsClaimLastHelperChest.Value && ui.ResultScreenWithoutReward.Value < BattlesBetween)) return;
        battle.Chest = chests.GenerateChest(battle.Won ? ChestsConfig.WinChest : ChestsConfig.LoseChest);
        _wasOffered = true;
    }

    /// <summary>Counts the battle when the player goes back to the menu.</summary>
    public void Finish(EndedBattle battle)
    {
        // A battle that was given up doesn't count towards the next chest.
        if (!battle.IsPaidInFull) return;
        ui.ResultScreenWithoutReward.Value = battle.OffersChest ? 0 : ui.ResultScreenWithoutReward.Value + 1;
        if (battle.OffersChest) ui.IsClaimLastHelperChest.Value = battle.TookChest;
        storage.Save(ui);
    }
}
