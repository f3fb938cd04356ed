using Corvane.Meta.Passes;
using Corvane.Data;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Quests;

/// <summary>
/// Draws the quests of the day, one for each group, and those of the season, some more each Monday and Thursday. It works on what is
/// saved; asked twice, it changes nothing.
/// </summary>
public sealed class QuestLoader(
    QuestsConfig config,
    QuestEngine engine,
    QuestRecords records,
    QuestsData data,
    BattlePassData pass,
    SeasonCalendar seasons,
    PlayerRank ratings,
    DateTimeService clock,
    Random random)
{
    /// <summary>A short break, and done.</summary>
    public const int BreakQuest = 97;

    /// <summary>There is always one that leads to a chest.</summary>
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
            // A half-full chest may be filled another day.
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

    /// <summary>Another quest of the same group if there is one, else any of the day.</summary>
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

    /// <summary>Each of a newcomer's quests comes once, as soon as his rank allows it and he can do it.</summary>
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
        // A newcomer's own quests stand for the last groups.
        var entering = data.SavedQuests.Count(record => config.GetQuestByID(record.ConfigId)!.Tag == EnteringTag);
        var groups = config.DayGroupTags.SkipLast(entering).ToArray();
        for (var i = groups.Length - 1; i >= 0; i--)
        {
            QuestConfig[] left = [.. FindReplacements(EQuestSectionType.Day)];
            QuestConfig[] ofGroup = [.. left.Where(quest => quest.Tag == groups[i])];
            // The last group's belongs to the golden side, but a break is for everybody.
            if (random.RandomElement(ofGroup.Length > 0 ? ofGroup : left) is { } chosen)
                data.SavedQuests.Add(records.Create(chosen, isPremium: i == groups.Length - 1 && chosen.Id != BreakQuest));
        }
        // Last: whatever fails above is made up for when the day is looked at again.
        data.LastFillDayQuest = clock.Now;
    }

    /// <summary>Each half week brings its own, but nobody has more than twelve at once. One that finds no room comes with the next.</summary>
    private void FillSeasonQuests()
    {
        // A clock that was ahead may have brought him into a season that is yet to come.
        if (pass.CurrentBPSeason.Value > seasons.Number) return;
        var day = DayOfSeason;
        var halfWeek = HalfWeekOf(day);
        if (data.SeasonQuestGeneratedLastDayIndex >= 0 && HalfWeekOf(data.SeasonQuestGeneratedLastDayIndex) == halfWeek) return;

        var room = MostSeasonQuests - data.SavedQuests.Count(record => SectionOf(record) == EQuestSectionType.Week);
        for (; room > 0 && data.SeasonPoolPackIndex <= halfWeek; data.SeasonPoolPackIndex++)
        {
            var fresh = FindNew(EQuestSectionType.Week).Where(quest => quest.DayKey == data.SeasonPoolPackIndex).ToLookup(static quest => quest.Premium);
            // Whoever can't open the golden ones would soon see nothing else.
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
