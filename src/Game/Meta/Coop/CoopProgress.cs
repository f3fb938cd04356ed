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

/// <summary>The state of a co-op stage for the player.</summary>
public enum ECoopStageState
{
    /// <summary>The player's crit bonus is too low for the stage.</summary>
    NeedsCrit,

    /// <summary>The stage before has to be won first.</summary>
    Closed,

    /// <summary>The stage was won, and its chest can be claimed.</summary>
    ChestWaits,
    Open,

    /// <summary>The stage was won and its chest claimed. It can be played again.</summary>
    Done,
}

/// <summary>Knows which co-op stages the player has won, and pays their chests.</summary>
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

    /// <summary>Whether the player's rank has unlocked co-op.</summary>
    public bool IsOpen => ratings.MaxRank >= GameConstants.OpenCoopRank;

    /// <summary>Whether the player can play at least one stage. Besides the rank, the first stage needs a certain crit bonus.</summary>
    public bool CanPlay => IsOpen && config.RewardData.Any(IsReached);

    /// <summary>The crit bonus that unlocks the first stage, in percent.</summary>
    public int FirstCrit => config.RewardData[0].OpenStageCrit;

    /// <summary>Whether the player has ever played a stage.</summary>
    public bool HasPlayed => data.Chapters.Exists(static chapter => chapter.Stages.Exists(static stage => stage.StagePlayedCount > 0));

    /// <summary>The number of chests that can be claimed in all chapters.</summary>
    public int Ready => IsOpen ? Chapters.Sum(CountChests) : 0;

    public int New => 0;

    /// <summary>The numbers of all chapters, ascending.</summary>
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

    /// <summary>Returns how many chests of the chapter can be claimed, including the chapter's own.</summary>
    public int CountChests(int chapter) => GetStages(chapter).Count(stage => GetState(stage) == ECoopStageState.ChestWaits) + (IsChestWaiting(chapter) ? 1 : 0);

    /// <summary>Whether all stages of the chapter are won and its own chest isn't claimed yet.</summary>
    public bool IsChestWaiting(int chapter) => IsChapterCompleted(chapter) && !IsChestTaken(chapter);

    public bool IsChestTaken(int chapter) => data.GetChapter(chapter)?.HasRewardClaimed == true;

    /// <summary>The last chapter with a stage that the player can play. If there is none, the first one.</summary>
    public int CurrentChapter => Chapters.LastOrDefault(chapter => GetStages(chapter).Any(IsReached), Chapters.First());

    /// <summary>The number of the last stage whose chest was claimed, counted through all chapters. 0 if there is none.</summary>
    public int LastTakenStage =>
        config.RewardData.Index().LastOrDefault(stage => GetState(stage.Item) == ECoopStageState.Done) is { Item: not null } last ? last.Index + 1 : 0;

    /// <summary>Gives the player the chest of a stage. Returns <see cref="Receipt.None"/> if it can't be claimed.</summary>
    public Receipt TakeChest(CoopStageRewardData stage)
    {
        if (GetState(stage) != ECoopStageState.ChestWaits) return Receipt.None;
        var record = data.GetOrAddStage(stage.Chapter, stage.Stage);
        var receipt = Open(stage.ClearStageChest, stage.Stage, () => record.HasRewardClaimed = true);
        events.OnClaimedCoopStageReward.Raise(LastTakenStage);
        return receipt;
    }

    /// <summary>Gives the player the chest of a chapter. Returns <see cref="Receipt.None"/> if it can't be claimed.</summary>
    public Receipt TakeChest(int chapter) => !IsChestWaiting(chapter)
        ? Receipt.None
        : Open(GetStages(chapter).Last().ClearChapterChest, chapter, () => data.GetChapter(chapter)!.HasRewardClaimed = true);

    private bool IsChapterCompleted(int chapter) => GetStages(chapter).All(IsCompleted);

    private bool IsReached(CoopStageRewardData stage) => GetState(stage) is ECoopStageState.Open or ECoopStageState.ChestWaits or ECoopStageState.Done;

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
