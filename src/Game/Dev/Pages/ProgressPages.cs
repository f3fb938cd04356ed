/*
 * Holds the developer pages for quests, the pass, factions, the tutorial and the language. They
 * work on the game's own controllers and saved records. Where a record is changed directly, it is
 * then either saved through LocalStorage or followed by an update of its controller. The quest
 * page composes itself anew after a change, because its list has a fixed number of rows.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Meta.Passes;
using Corvane.Meta.Quests;
using Corvane.Meta.Tutorial;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

[DevPage(EDevGroup.DATA, "Quests")]
public sealed class QuestsPage(
    DebugQuestsSave saved, CareerQuestController career, QuestController days, QuestLoader loader, QuestsData data) : DevPage
{
    /// <summary>
    /// The row count is taken here, while the text is read by the delegate; a longer list needs a
    /// new Compose.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("Next career quest", GoOn), ("Another day's quests", DrawDay), ("Another season's", DrawSeason)),
        Lines.Note(() => string.Join('\n', saved.Items), saved.Items.Count()),
    ];

    private void GoOn()
    {
        // A sub-quest goes before the main quest. With neither active, nothing happens.
        if ((career.ActiveSubQuest ?? career.ActiveMainQuest) is not { } quest) return;
        // The target is filled before the claim, so the quest is claimed with its progress added.
        quest.Add(quest.Target);
        career.Claim(quest);
        Recompose();
    }

    private void DrawDay()
    {
        // Clearing the date of the last draw makes the update below find no draw for today.
        data.LastFillDayQuest = default;
        days.BringUpToDate();
        Recompose();
    }

    private void DrawSeason()
    {
        // The old season quests have to go before the update, so that it runs without them.
        loader.RemoveSeasonQuests();
        days.BringUpToDate();
        Recompose();
    }
}

[DevPage(EDevGroup.DATA, "Pass")]
public sealed class PassPage(
    SeasonCalendar seasons, DateTimeService dateTime, QuestController quests, BPPointsBufferController reserve, BattlePassData pass, LocalStorage storage)
    : DevPage
{
    /// <summary>
    /// A season starts where the one before it ends, hence Number - 1. The day counts whole days
    /// passed: 2 days and 23 hours give 2, and the first day is 0. The reserve changes by a
    /// difference, so going from 50 to 30 adds -20.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => $"Season {seasons.Number}, {seasons.EndOf(seasons.Number - 1):dd/MM/yy HH:mm} to {seasons.EndTime:dd/MM/yy HH:mm}"),
        Lines.Note(() => $"Day {(dateTime.Now - seasons.EndOf(seasons.Number - 1)).Days}, new quests on {quests.NextSeasonQuests:dd/MM/yy}"),
        Lines.Number("Points in reserve", () => reserve.Points, points => reserve.AddBP(points - reserve.Points), most: 200),
        Lines.Buttons(("All rewards wait again", Forget)),
    ];

    /// <summary>
    /// Sets the marks of both reward rows to 0 in place, so the lists keep their length, and then
    /// saves the record.
    /// </summary>
    private void Forget()
    {
        foreach (var taken in new[] { pass.BPStandardRewardTaken, pass.BPPremiumRewardTaken })
            for (var i = 0; i < taken.Count; i++) taken[i] = 0;
        storage.Save(pass);
    }
}

[DevPage(EDevGroup.DATA, "Factions")]
public sealed class FactionsPage(DevSettings settings, UIData ui, LocalStorage storage) : DevPage
{
    /// <summary>
    /// Null in either setting leaves the faction or its rule to the week.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Heading("Of the week"),
        Lines.Choice(4, () => settings.Faction, faction => settings.Faction = faction,
            Enum.GetValues<EFactionType>().Select(static faction => ($"{faction}", (EFactionType?)faction)).Prepend(("By the week", null))),
        Lines.Heading("Its rule"),
        Lines.Choice(3, () => settings.FactionModificator, rule => settings.FactionModificator = rule,
            Enum.GetValues<EFactionModificatorType>().Select(static rule => ($"{rule}", (EFactionModificatorType?)rule)).Prepend(("By the week", null))),
        Lines.Buttons(("The draw is new", Forget)),
    ];

    private void Forget()
    {
        ui.FactionFakeGenerationOpenedTime.Value = -1;
        storage.Save(ui);
    }
}

/// <summary>
/// Shows the current step while the tutorial is active, and can skip the rest of it.
/// </summary>
[DevPage(EDevGroup.APP, "Tutorial")]
public sealed class TutorialPage(TutorialController tutorial, DebugMethodsData data) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => tutorial.IsActive ? $"The player is at {tutorial.Step}" : "The player knows the game"),
        Lines.Buttons(("Skip it", data.SkipTutorial)),
    ];
}

/// <summary>The developer page that chooses the language. The menu begins anew each time.</summary>
[DevPage(EDevGroup.APP, "Language", Order = 1)]
public sealed class LanguagePage(LocalizationManager texts) : DevPage
{
    /// <summary>
    /// False sorts before true, so English comes last; the sort is stable and the other languages
    /// keep their order.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
        [Lines.Choice(6, () => texts.Current.Id, texts.SetLanguage, texts.Languages
            .Select(static language => ($"{language.Id}", language.Id))
            .OrderBy(static language => language.Id == ELanguage.English))];
}
