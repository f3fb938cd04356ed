using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Economy.Purchases;
using R3;

namespace Corvane.Meta.Quests;

/// <summary>
/// Manages the career: one long chain of quests, split into chapters, of which the player does one at a time. Progress in the career unlocks other
/// parts of the game.
/// </summary>
public sealed class CareerQuestController(
    QuestsConfig config,
    QuestEngine engine,
    QuestRecordFactory records,
    QuestsData data,
    BattleResultsData battles,
    GameEventsController events) : IStartStep
{
    /// <summary>The id of the career quest that unlocks the pass, the daily quests and the season quests.</summary>
    public const int OpensQuests = 1004;

    /// <summary>The id of the final quest of the first chapter. Until it is claimed, the battle tab shows the active career quest.</summary>
    public const int EndsGuidance = 1006;

    private const string Placement = "career_quests";

    public IReadOnlyList<CareerChapter> Chapters { get; } = [.. CareerChapter.Read(config)];

    /// <summary>The chapter that the player is in. Null before the first battle and after the last chapter.</summary>
    public CareerChapter? ActiveChapter { get; private set; }

    /// <summary>The final quest of the active chapter, which pays its chest.</summary>
    public Quest? ActiveMainQuest { get; private set; }

    /// <summary>The quest that the player has to do now. Null if only the chapter's chest is left to claim, or if no chapter is active.</summary>
    public Quest? ActiveSubQuest { get; private set; }

    /// <summary>Whether the career has started. It starts when the player has finished the first battle.</summary>
    public bool IsAccess => battles.CommonCompletedBattles.Value > 0;

    /// <summary>
    /// Whether the battle tab may show the active career quest. After the first win, it is hidden until the player has seen the rating screen.
    /// </summary>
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

    /// <summary>Whether the player has claimed the reward of a career quest. False if there is no such quest.</summary>
    public bool IsCompleted(int careerQuestId) => PlaceOf(careerQuestId) is > 0 and var place && place <= PlaceOf(data.LastCompletedCareerId);

    /// <summary>The number of quests that the player still has to claim to complete this one, itself included. 0 if it is completed.</summary>
    public int GetRemainingQuestCountToComplete(int careerQuestId) => Math.Max(0, PlaceOf(careerQuestId) - PlaceOf(data.LastCompletedCareerId));

    /// <summary>The number of career quests from the very first to this one, itself included.</summary>
    public int GetQuestCountToComplete(int careerQuestId) => PlaceOf(careerQuestId);

    /// <summary>The number of completed quests in a chapter, without its final quest.</summary>
    public int CountDone(CareerChapter chapter) => chapter.Subs.Count(quest => IsCompleted(quest.Id));

    public Receipt Claim(Quest quest) => quest != ActiveSubQuest && quest != ActiveMainQuest ? Receipt.None : engine.Claim(quest, Placement, () =>
    {
        data.LastCompletedCareerId = quest.Config.Id;
        GoOn();
    });

    private IEnumerable<QuestConfig> Chain => Chapters.SelectMany(static chapter => chapter.Subs.Append(chapter.Main));

    private int PlaceOf(int id) => Chain.Select(static (quest, i) => (quest.Id, Place: i + 1)).FirstOrDefault(quest => quest.Id == id).Place;

    /// <summary>
    /// Activates the quest and the chapter that follow the last claimed quest. Only the id of that quest decides, so that no other saved state can
    /// block the career.
    /// </summary>
    private void GoOn()
    {
        // If an update has removed the last claimed quest, the nearest one before it counts instead: ids rise along the chain.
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

    /// <summary>
    /// Returns the saved record if it belongs to the quest and its reward is not yet claimed, otherwise a new record. So a quest that was marked as
    /// claimed without activating the next one can be done again.
    /// </summary>
    private QuestProgressData? Keep(QuestProgressData? saved, QuestConfig? quest) =>
        quest is null ? null : saved is { RewardState: not EGiftState.Got } && saved.ConfigId == quest.Id ? saved : records.Create(quest);
}
