using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Economy.Purchases;
using R3;

namespace Corvane.Meta.Quests;

/// <summary>
/// One long chain of quests that leads through the game. The player has one of them at a time, and a chest for each chapter.
/// Where he is on the chain opens other parts of the game.
/// </summary>
public sealed class CareerQuestController(
    QuestsConfig config,
    QuestEngine engine,
    QuestRecords records,
    QuestsData data,
    BattleResultsData battles,
    GameEventsController events) : IStartStep
{
    /// <summary>The quest behind which passes and daily quests open.</summary>
    public const int OpensQuests = 1004;

    /// <summary>The end of the first chapter. Until then, the battle tab shows the way.</summary>
    public const int EndsGuidance = 1006;

    private const string Placement = "career_quests";

    public IReadOnlyList<CareerChapter> Chapters { get; } = [.. CareerChapter.Read(config)];

    /// <summary>None before the first battle, and none after the last chapter.</summary>
    public CareerChapter? ActiveChapter { get; private set; }

    public Quest? ActiveMainQuest { get; private set; }

    /// <summary>None when only the chest is left.</summary>
    public Quest? ActiveSubQuest { get; private set; }

    /// <summary>The career begins with the first battle.</summary>
    public bool IsAccess => battles.CommonCompletedBattles.Value > 0;

    /// <summary>Whoever wins his first battle gets to know the ranks first.</summary>
    public bool IsShowCareerItemUiInBattleScreen { get; private set; }

    ETurn IStartStep.Turn => ETurn.Last;

    public void Start()
    {
        battles.CommonCompletedBattles.Subscribe(_ =>
        {
            if (IsAccess && ActiveChapter is null) GoOn();
        });
        IsShowCareerItemUiInBattleScreen = IsAccess;
        events.OnEndBattle.Listen(battle => IsShowCareerItemUiInBattleScreen |= !battle.IsWon);
        events.OnClickCancelLoadBattleScene.Listen(() => IsShowCareerItemUiInBattleScreen |= IsAccess);
        events.OnInitializedRatingScreen.Listen(() => IsShowCareerItemUiInBattleScreen |= battles.CommonWinsCount.Value > 1);
    }

    /// <summary>Whether the player is past a quest.</summary>
    public bool IsCompleted(int careerQuestId) => PlaceOf(careerQuestId) is > 0 and var place && place <= PlaceOf(data.LastCompletedCareerId);

    /// <summary>How many quests he has before him until this one is done.</summary>
    public int GetRemainingQuestCountToComplete(int careerQuestId) => Math.Max(0, PlaceOf(careerQuestId) - PlaceOf(data.LastCompletedCareerId));

    public int GetQuestCountToComplete(int careerQuestId) => PlaceOf(careerQuestId);

    /// <summary>How many of a chapter's quests are behind the player.</summary>
    public int CountDone(CareerChapter chapter) => chapter.Subs.Count(quest => IsCompleted(quest.Id));

    public Receipt Claim(Quest quest) => quest != ActiveSubQuest && quest != ActiveMainQuest ? Receipt.None : engine.Claim(quest, Placement, () =>
    {
        data.LastCompletedCareerId = quest.Config.Id;
        GoOn();
    });

    private IEnumerable<QuestConfig> Chain => Chapters.SelectMany(static chapter => chapter.Subs.Append(chapter.Main));

    private int PlaceOf(int id) => Chain.Select(static (quest, i) => (quest.Id, Place: i + 1)).FirstOrDefault(quest => quest.Id == id).Place;

    /// <summary>Finds everything out from the last quest that was claimed, so that no saved state can stop the chain.</summary>
    private void GoOn()
    {
        // Where an update has taken his chapter away, he goes on behind it: ids rise along the chain.
        data.LastCompletedCareerId = Chain.LastOrDefault(quest => quest.Id <= data.LastCompletedCareerId)?.Id ?? -1;
        ActiveMainQuest?.StopListening();
        ActiveSubQuest?.StopListening();
        ActiveChapter = Chapters.FirstOrDefault(chapter => !IsCompleted(chapter.Main.Id));
        var sub = ActiveChapter?.Subs.FirstOrDefault(quest => !IsCompleted(quest.Id));
        data.CareerMainQuestProgress = Keep(data.CareerMainQuestProgress, ActiveChapter?.Main);
        data.CareerSubQuestProgress = Keep(data.CareerSubQuestProgress, sub);

        ActiveMainQuest = ActiveChapter is null ? null : engine.Open(ActiveChapter.Main, data.CareerMainQuestProgress!, Math.Max(1, ActiveChapter.Subs.Count));
        if (ActiveMainQuest is { Record: var main })
            (main.Progress1, main.RewardState) = (CountDone(ActiveChapter!), sub is null ? EGiftState.Open : EGiftState.Close);
        ActiveSubQuest = sub is null ? null : engine.Open(sub, data.CareerSubQuestProgress!);
        ActiveSubQuest?.Listen();
        ActiveSubQuest?.CountWhatIsDone();
        engine.Save();
    }

    /// <summary>One that was taken, but didn't lead on, comes again: nobody may be stuck behind it.</summary>
    private QuestProgressData? Keep(QuestProgressData? saved, QuestConfig? quest) =>
        quest is null ? null : saved is { RewardState: not EGiftState.Got } && saved.ConfigId == quest.Id ? saved : records.Create(quest);
}
