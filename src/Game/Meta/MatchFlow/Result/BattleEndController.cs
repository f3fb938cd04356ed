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
/// Settles a battle. All of it happens in one frame, so that the rewards and the end of the loan reach the disk together.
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

    /// <summary>The battle is settled; only its last save follows.</summary>
    public Signal<BattleResult> Settled { get; } = new();

    public void ProcessBattleEnd(BattleResult result)
    {
        var (user, battle) = (result.GetUserResult(), result.Summarize(setup.Mode));
        if (battles.CommonCompletedBattles.Value == BattlesWithGameHelp) tutorial.ShowGameHelp.Value = false;
        if (setup.IsLesson) tutorial.FinishedGameTutorial.Value = true;
        rating.RatingOnLoanForLose.Value = 0;

        // Whatever fails, the rest is done, and the player gets out of the battle.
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

    /// <summary>Nobody waits in the menu for what has none there.</summary>
    private bool HasCounter(EInventoryType type) =>
        type is EInventoryType.SoftCurrency or EInventoryType.RatingPoints || type == EInventoryType.BPPoint && pass.IsAccessBattlePass;

    private static BattleReward GetTestSiteReward(TestSiteStake stake, BattleResultData battle) => new(EBattleRewardType.TestSitePoints)
    {
        RewardItems = { new(EInventoryType.TestSitePoint, battle.IsWon ? stake.WinPoints : battle.IsPaid ? stake.LosePoints : 0) },
    };

    private void Pay(BattleReward reward)
    {
        var (before, points) = (rating.RatingPoints.Value, reward.RewardItems.Find(static item => item.InventoryType == EInventoryType.RatingPoints));
        items.PipelineApplyReward(reward.RewardItems, Placement);
        // A floor may have caught the fall. What is shown, and can be given back, is what was really lost.
        points?.Count = rating.RatingPoints.Value - before;
    }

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

    private void ChangeDifficulty(EBattleResultType result)
    {
        var won = result == EBattleResultType.WON;
        // This battle already counts for the win rate.
        var change = setup.BotConfig.GetAdditionalDifficulty(statistic.GetWinrateByMode(setup.Mode, transfer.TestSiteMode), won);
        if (setup.Stage is { } stage)
        {
            coop.GetOrAddStage(stage.CoopChapter, stage.CoopStage).HandleStageFinish(result, change);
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
