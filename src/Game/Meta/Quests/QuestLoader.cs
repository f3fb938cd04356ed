using Corvane.Meta.Passes;
using Corvane.Data;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Quests;

/// <summary>
/// Draws new quests for the player: daily ones, one for each group, and season ones each Monday and Thursday. It only changes the saved records.
/// <see cref="Fill"/> can be called at any time and adds only what is missing.
/// </summary>
public sealed class QuestLoader(
    QuestsConfig config,
    QuestEngine engine,
    QuestRecordFactory records,
    QuestsData data,
    BattlePassData pass,
    SeasonCalendar seasons,
    PlayerRank ratings,
    DateTimeService clock,
    Random random)
{
    /// <summary>The id of the daily quest that is completed by a short break.</summary>
    public const int BreakQuest = 97;

    /// <summary>The id of the daily quest that pays a chest. It comes every day, and is the only one that keeps its progress overnight.</summary>
    public const int ChestQuest = 98;

    private const string EnteringTag = "Entering";
    private const int MostSeasonQuests = 12, MostPremium = 3, DaysOfWeek = 7, FirstDayOfSecondHalf = 3;

    public DateTime NextHalfWeek => new[] { DayOfWeek.Monday, DayOfWeek.Thursday }.Min(day => clock.Today.LastOf(day)).AddDays(DaysOfWeek);

    private int Rank => ratings.MaxRank;

    private int DayOfSeason => (clock.Today - seasons.EndOf(seasons.Number - 1)).Days;

    public void Fill()
    {
        if (!data.DidInitializeEntering) (data.EnteringQuests, data.DidInitializeEntering) = ([.. config.EnteringQuests], true);
        var isNewDay = clock.IsBack(data.LastFillDayQuest.Date, clock.Today, TimeSpan.FromDays(1));
        if (isNewDay)
        {
            data.Refreshed.Clear();
            // The chest quest keeps its progress for the next day.
            data.SavedQuests.RemoveAll(record => SectionOf(record) == EQuestSectionType.Day && record.ConfigId != ChestQuest);
        }
        FillEnteringDays();
        if (isNewDay) FillDay();
        FillSeasonQuests();
    }

    public void RemoveSeasonQuests()
    {
        data.SavedQuests.RemoveAll(record => SectionOf(record) == EQuestSectionType.Week);
        (data.SeasonPoolPackIndex, data.SeasonQuestGeneratedLastDayIndex) = (0, -1);
    }

    public bool HasReplacement(QuestConfig quest) => FindReplacements(quest.SectionType).Any();

    /// <summary>Replaces a quest by a random new one, of the same group if possible. Returns false if there is no other quest.</summary>
    public bool Replace(QuestProgressData record)
    {
        var old = config.GetQuestByID(record.ConfigId)!;
        var others = FindReplacements(old.SectionType).ToArray();
        QuestConfig[] similar = [.. others.Where(quest => quest.Tag == old.Tag)];
        if (random.RandomElement(similar.Length > 0 ? similar : others) is not { } chosen) return false;
        data.SavedQuests[data.SavedQuests.IndexOf(record)] = records.Create(chosen);
        data.Refreshed.Add(chosen.Id);
        return true;
    }

    private EQuestSectionType? SectionOf(QuestProgressData record) => config.GetQuestByID(record.ConfigId)?.SectionType;

    private bool IsHeld(QuestConfig quest) => data.SavedQuests.Exists(record => record.ConfigId == quest.Id);

    private IEnumerable<QuestConfig> FindNew(EQuestSectionType section) =>
        config.Of(section).Where(quest => quest.Id != ChestQuest && quest.IsForRank(Rank) && !IsHeld(quest) && engine.CanBeDone(quest));

    private IEnumerable<QuestConfig> FindReplacements(EQuestSectionType section) => FindNew(section).Where(static quest => quest.Tag != EnteringTag);

    /// <summary>Adds the quests for new players, each once, as soon as the player has the rank for it and is able to complete it.</summary>
    private void FillEnteringDays()
    {
        foreach (var entry in data.EnteringQuests.ToArray())
        {
            if (config.GetQuestByID(entry.QuestId) is not { SectionType: EQuestSectionType.Day } quest || !quest.IsForRank(Rank) || !engine.CanBeDone(quest))
                continue;
            data.EnteringQuests.Remove(entry);
            if (!IsHeld(quest)) data.SavedQuests.Add(records.Create(quest, entry.IsPremium));
        }
    }

    private void FillDay()
    {
        if (config.GetQuestByID(ChestQuest) is { } chest && !IsHeld(chest)) data.SavedQuests.Add(records.Create(chest));
        // Each quest for new players replaces one of the last groups.
        var entering = data.SavedQuests.Count(record => config.GetQuestByID(record.ConfigId)!.Tag == EnteringTag);
        var groups = config.DayGroupTags.SkipLast(entering).ToArray();
        for (var i = groups.Length - 1; i >= 0; i--)
        {
            QuestConfig[] left = [.. FindReplacements(EQuestSectionType.Day)];
            QuestConfig[] ofGroup = [.. left.Where(quest => quest.Tag == groups[i])];
            // The quest of the last group needs the golden side of the pass, unless it is the break quest.
            if (random.RandomElement(ofGroup.Length > 0 ? ofGroup : left) is { } chosen)
                data.SavedQuests.Add(records.Create(chosen, isPremium: i == groups.Length - 1 && chosen.Id != BreakQuest));
        }
        // Set last: if something above throws, the next call draws the day again.
        data.LastFillDayQuest = clock.Now;
    }

    /// <summary>
    /// Adds the season quests of each half week that has begun, up to twelve at once. If the list is full, they are added in the next half week.
    /// </summary>
    private void FillSeasonQuests()
    {
        // If the clock was once ahead, the saved season may lie in the future.
        if (pass.CurrentBPSeason.Value > seasons.Number) return;
        var day = DayOfSeason;
        var halfWeek = HalfWeekOf(day);
        if (data.SeasonQuestGeneratedLastDayIndex >= 0 && HalfWeekOf(data.SeasonQuestGeneratedLastDayIndex) == halfWeek) return;

        var room = MostSeasonQuests - data.SavedQuests.Count(record => SectionOf(record) == EQuestSectionType.Week);
        for (; room > 0 && data.SeasonPoolPackIndex <= halfWeek; data.SeasonPoolPackIndex++)
        {
            var fresh = FindNew(EQuestSectionType.Week).Where(quest => quest.DayKey == data.SeasonPoolPackIndex).ToLookup(static quest => quest.Premium);
            // Limited, because players without the golden side of the pass can't claim golden quests, which would soon fill the list.
            var golden = pass.IsPremiumBP.Value
                ? room
                : MostPremium - data.SavedQuests.Count(record => record.IsPremium && SectionOf(record) == EQuestSectionType.Week);
            foreach (var quest in fresh[true].Take(golden).Concat(fresh[false]).Take(room))
            {
                data.SavedQuests.Add(records.Create(quest, quest.Premium));
                room--;
            }
        }
        data.SeasonQuestGeneratedLastDayIndex = day;
    }

    private static int HalfWeekOf(int day) => day / DaysOfWeek * 2 + (day % DaysOfWeek >= FirstDayOfSecondHalf ? 1 : 0);
}
