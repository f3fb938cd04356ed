using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui.Items;

namespace Corvane.Meta.Coop;

public enum ECoopStageState
{
    /// <summary>The player's crit is too low.</summary>
    NeedsCrit,

    /// <summary>The stage before is still to be won.</summary>
    Closed,

    ChestWaits,
    Open,

    /// <summary>Won and paid; it can be played again.</summary>
    Done,
}

/// <summary>How far the player has come with his partners, and which chests wait for him.</summary>
public sealed class CoopProgress(
    CoopPlayerData data,
    CoopConfig config,
    GlobalCrit crit,
    PlayerRank ratings,
    ChestGenerationService chests,
    PurchaseService purchases,
    GameEventsController events,
    LocalStorage storage) : INews
{
    public Signal Changed { get; } = new();

    public bool IsOpen => ratings.MaxRank >= GameConstants.OpenCoopRank;

    /// <summary>The rank alone opens no stage: the first one wants some crit, too.</summary>
    public bool CanPlay => IsOpen
        && config.RewardData.Any(stage => GetState(stage) is ECoopStageState.Open or ECoopStageState.ChestWaits or ECoopStageState.Done);

    /// <summary>The crit that opens the first stage.</summary>
    public int FirstCrit => config.RewardData[0].OpenStageCrit;

    public bool HasPlayed => data.Chapters.Exists(static chapter => chapter.Stages.Exists(static stage => stage.StagePlayedCount > 0));

    public int Ready => IsOpen ? Chapters.Sum(CountChests) : 0;

    public int New => 0;

    public IEnumerable<int> Chapters => config.RewardData.Select(static stage => stage.Chapter).Distinct();

    public IEnumerable<CoopStageRewardData> GetStages(int chapter) => config.RewardData.Where(stage => stage.Chapter == chapter);

    public int CountCompleted(int chapter) => GetStages(chapter).Count(IsCompleted);

    public bool IsCompleted(CoopStageRewardData stage) => data.GetChapter(stage.Chapter)?.GetStage(stage.Stage)?.IsCompleted == true;

    public ECoopStageState GetState(CoopStageRewardData stage)
    {
        if (crit.Value < stage.OpenStageCrit) return ECoopStageState.NeedsCrit;
        if (IsCompleted(stage)) return data.GetOrAddStage(stage.Chapter, stage.Stage).HasRewardClaimed ? ECoopStageState.Done : ECoopStageState.ChestWaits;
        var before = config.RewardData.TakeWhile(each => each != stage).LastOrDefault();
        return before is null || IsCompleted(before) ? ECoopStageState.Open : ECoopStageState.Closed;
    }

    /// <summary>Chests of the chapter that wait to be taken, its own and those of its stages.</summary>
    public int CountChests(int chapter) => GetStages(chapter).Count(stage => GetState(stage) == ECoopStageState.ChestWaits) + (IsChestWaiting(chapter) ? 1 : 0);

    /// <summary>All stages of the chapter are won.</summary>
    public bool IsChestWaiting(int chapter) => IsChapterCompleted(chapter) && !IsChestTaken(chapter);

    public bool IsChestTaken(int chapter) => data.GetChapter(chapter)?.HasRewardClaimed == true;

    /// <summary>The chapter that the player plays now, or needs more crit for.</summary>
    public int CurrentChapter => Chapters.FirstOrDefault(chapter => !IsChapterCompleted(chapter), Chapters.Last());

    /// <summary>The number of the last stage whose chest was taken, counted through all chapters; 0 for none.</summary>
    public int LastTakenStage =>
        config.RewardData.Index().LastOrDefault(stage => GetState(stage.Item) == ECoopStageState.Done) is { Item: not null } last ? last.Index + 1 : 0;

    /// <summary>Pays the chest of a stage, once.</summary>
    public Receipt TakeChest(CoopStageRewardData stage)
    {
        if (GetState(stage) != ECoopStageState.ChestWaits) return Receipt.None;
        var record = data.GetOrAddStage(stage.Chapter, stage.Stage);
        var receipt = Open(stage.ClearStageChest, stage.Stage, () => record.HasRewardClaimed = true);
        events.OnClaimedCoopStageReward.Raise(LastTakenStage);
        return receipt;
    }

    /// <summary>Pays the chest of a chapter, once.</summary>
    public Receipt TakeChest(int chapter) => !IsChestWaiting(chapter)
        ? Receipt.None
        : Open(GetStages(chapter).Last().ClearChapterChest, chapter, () => data.GetChapter(chapter)!.HasRewardClaimed = true);

    private bool IsChapterCompleted(int chapter) => GetStages(chapter).All(IsCompleted);

    private Receipt Open(int type, int rank, Action mark)
    {
        var receipt = purchases.Open(chests.GenerateChest(type, rank), "coop", () =>
        {
            mark();
            storage.Save(data);
        });
        Changed.Raise();
        return receipt;
    }
}
