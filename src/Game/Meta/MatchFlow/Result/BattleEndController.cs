using Corvane.Battle;
using Corvane.Battle.End;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Passes;
using Corvane.Meta.Players;
using Corvane.Meta.TestSite;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>
/// Pays the rewards of a battle that has ended and updates the player's records. Everything happens in one frame, so that it is saved together.
/// </summary>
public sealed class BattleEndController(
    BattleSetup setup,
    GameConfig config,
    BattleResultsData battles,
    PlayerRatingData rating,
    BotsData bots,
    TutorialData tutorial,
    UIData ui,
    CoopPlayerData coop,
    MetaGameActivityData activities,
    SceneDataTransfer transfer,
    GameStatisticController statistic,
    BattleRewardsCounter counter,
    CoopRewardsCounter coopCounter,
    InventoryItemsService items,
    BattleSpoils spoils,
    BattlePassController pass,
    GameEventsController events,
    LocalStorage storage,
    Errors errors) : IBattleEnd
{
    private const int BattlesWithGameHelp = 5;

    private string Placement => setup switch
    {
        { Stage: { } stage } => $"coop_stage{stage.CoopStage:00}",
        { Mode: EBattleMode.TestSite } => "test_site_tower",
        _ => "battle_complete",
    };

    /// <summary>Raised when the rewards are paid and the records are updated, right before they are saved.</summary>
    public Signal<BattleResult> Settled { get; } = new();

    public void ProcessBattleEnd(BattleResult result)
    {
        var (user, battle) = (result.GetUserResult(), result.Summarize(setup.Mode));
        if (battles.CommonCompletedBattles.Value == BattlesWithGameHelp) tutorial.ShowGameHelp.Value = false;
        if (setup.IsLesson) tutorial.FinishedGameTutorial.Value = true;
        rating.RatingOnLoanForLose.Value = 0;

        // Each step is guarded on its own, so that the player gets out of the battle even if one of them fails.
        errors.Guard("the battle's rewards", () => PayRewards(user, battle));
        events.OnEndBattle.Raise(battle);
        errors.Guard("the battle's record", () => UpdateProfile(user.Result));
        Settled.Raise(result);
        foreach (var record in new ISaveData[] { rating, battles, bots, tutorial, ui, coop, activities }) storage.Save(record);
    }

    private void PayRewards(TeamBattleResult user, BattleResultData battle)
    {
        errors.Guard("counting the battle's rewards", () => user.BattleRewards.AddRange(setup switch
        {
            { Stage: { } stage } => coopCounter.GetRewards(stage, battle, user.WavesCompleted),
            { Mode: EBattleMode.TestSite } => [GetTestSiteReward(transfer.TestSite!.Stake, battle)],
            _ => counter.GetRewards(battle, setup.BotConfig.GetAdditionalRatingLimitPoints(statistic.GetWinrateByMode(setup.Mode), battle.IsWon)),
        }));
        foreach (var reward in user.BattleRewards) errors.Guard($"{reward.BattleResultType}", () => Pay(reward));
        foreach (var item in user.BattleRewards.SelectMany(static reward => reward.RewardItems))
            if (HasCounter(item.InventoryType)) spoils.Add(item.InventoryType, item.Count);
    }

    /// <summary>Whether the item has a counter in the menu to which its pictures can fly.</summary>
    private bool HasCounter(EInventoryType type) =>
        type is EInventoryType.SoftCurrency or EInventoryType.HardCurrency or EInventoryType.RatingPoints
        || type == EInventoryType.BPPoint && pass.IsAccessBattlePass;

    private static BattleReward GetTestSiteReward(TestSiteStake stake, BattleResultData battle) => new(EBattleRewardType.TestSitePoints)
    {
        RewardItems = { new(EInventoryType.TestSitePoint, battle.IsWon ? stake.WinPoints : battle.IsPaid ? stake.LosePoints : 0) },
    };

    private void Pay(BattleReward reward)
    {
        var (before, points) = (rating.RatingPoints.Value, reward.RewardItems.Find(static item => item.InventoryType == EInventoryType.RatingPoints));
        items.PipelineApplyReward(reward.RewardItems, Placement);
        // The rating can't fall below its floor. The reward is set to what was really lost, because that is shown and can be given back.
        points?.Count = rating.RatingPoints.Value - before;
    }

    /// <summary>Updates the counts, streaks and difficulty that depend on the battle's result.</summary>
    private void UpdateProfile(EBattleResultType result)
    {
        var won = result == EBattleResultType.WON;
        transfer.LastBattleResult = result;
        battles.ProcessBattleFinish(setup.Mode, transfer.TestSiteMode, result);
        if (setup.IsLesson) return;
        if (!setup.IsCoop && config.ResourcesConfig.BotsConfigurationConfig.IsEntryLevels(battles.CompletedEntryLevels.Value))
        {
            if (won) battles.CompletedEntryLevels.Value++;
            return;
        }
        ChangeDifficulty(result);
        battles.UpdateStreak(won);
    }

    /// <summary>
    /// Raises the difficulty of the next rivals after a victory and lowers it after a defeat. On a co-op stage, a defeat makes the next partner
    /// stronger.
    /// </summary>
    private void ChangeDifficulty(EBattleResultType result)
    {
        var won = result == EBattleResultType.WON;
        // The win rate already includes this battle.
        var change = setup.BotConfig.GetAdditionalDifficulty(statistic.GetWinrateByMode(setup.Mode, transfer.TestSiteMode), won);
        if (setup.Stage is { } stage)
        {
            // For rivals, the change after a defeat is negative. A higher difficulty makes a partner stronger, so his is changed the other way.
            coop.GetOrAddStage(stage.CoopChapter, stage.CoopStage).HandleStageFinish(result, -change);
            return;
        }
        if (setup.Mode == EBattleMode.TestSite)
        {
            activities.TestSiteData.BotDifficulty = Math.Clamp(activities.TestSiteData.BotDifficulty + change, 0, TestSiteActivityRules.MaxBotDifficulty);
            return;
        }
        if (!won && rating.WasOverRatingLimitLastBattle) change = 0;
        bots.BotDifficulty.Value = Math.Clamp(bots.BotDifficulty.Value + change, 0, GameConstants.MaxBotDifficulty);
    }
}
