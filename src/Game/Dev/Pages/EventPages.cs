/*
 * Holds the developer pages for timed events: tournament, race, week of quests, challenge quest
 * and test site. Their buttons call the debug methods or the event's own controller. The
 * tournament and the race share PlacesOf, which turns a table of rivals into editable lines. Where
 * stored state is reset, the controller is brought up to date afterwards.
 */
using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.TestSite;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Week;
using Corvane.Meta.TestSite;

namespace Corvane.Dev.Pages;

/// <summary>
/// The lines are made from the places found when composing, so "Look again" is needed to list a
/// changed table.
/// </summary>
[DevPage(EDevGroup.DATA, "Tournament")]
public sealed class TournamentPage(DebugMethodsMetaGameEvents events) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("Rivals gain", events.ForceRecalculateTournament), ("End it", events.ForceEndTournament), ("Look again", Recompose)),
        .. PlacesOf(events.Tournament, events),
    ];

    /// <summary>
    /// Points are read from the place itself but written through SetPoints, which also receives the
    /// place.
    /// </summary>
    internal static IEnumerable<SceneObject> PlacesOf(PlaceSaveData[] places, DebugMethodsMetaGameEvents events) =>
        places.Select(place => Lines.Number(
            place.IsUser ? "The player" : place.Nickname, () => place.Points, points => events.SetPoints(place, points), most: 100_000));
}

[DevPage(EDevGroup.DATA, "Race of champions")]
public sealed class RacePage(DebugMethodsMetaGameEvents events) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Buttons(("Rivals gain", events.ForceRecalculateRace), ("Begin anew", events.ClearSaveRaceOfChampions), ("Look again", Recompose)),
        .. TournamentPage.PlacesOf(events.Race, events),
    ];
}

[DevPage(EDevGroup.DATA, "Week of quests")]
public sealed class WeekPage(MetaGameQuestController week, DebugMethodsMetaGameEvents events) : DevPage
{
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Note(() => $"Open: {week.IsAccessible}, runs: {week.IsActive}, joined: {week.IsParticipates}, done: {week.IsCompleted}"),
        Lines.Note(() => $"Starts in {week.BeforeActivityStartTime:d\\.hh\\:mm\\:ss}, ends in {week.BeforeActivityEndTime:d\\.hh\\:mm\\:ss}"),
        Lines.Buttons(("End and begin anew", events.RestartQuestEvent), ("Finish all quests", Finish)),
    ];

    /// <summary>
    /// Adds the whole target, whatever is done already: a quest at 3 of 10 gets 10 more, which
    /// covers the missing 7.
    /// </summary>
    private void Finish()
    {
        // The loop runs over a copy, so a change of the list during Add can't break it.
        foreach (var quest in week.Quests.ToArray()) quest.Add(quest.Target);
    }
}

[DevPage(EDevGroup.DATA, "Challenge quest")]
public sealed class ChallengePage(ChallengeQuestController challenge, DebugMethodsMetaGameEvents events) : DevPage
{
    /// <summary>
    /// Without a quest, "Done" does nothing, as the null check skips the whole call.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
        [Lines.Buttons(2, ("Done", () => challenge.Quest?.Add(challenge.Quest.Target)), ("Another one", Draw), ("Exchanges are back", events.ForgetRerolls))];

    /// <summary>
    /// The new quest is drawn first, then the controller catches up with it.
    /// </summary>
    private void Draw()
    {
        events.RegenerateChallenge();
        challenge.BringUpToDate();
    }
}

[DevPage(EDevGroup.DATA, "Test site")]
public sealed class TestSitePage(DevSettings settings, TestSiteTicketsService tickets, TestSitePlayerData player, TestSiteActivityController activity) : DevPage
{
    /// <summary>
    /// Null leaves the opening or the mode to the calendar. Tickets change by a difference: going
    /// from 5 to 2 spends 3, and going from 5 to 8 spends -3.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Choice(3, () => settings.TestSiteIsOpen, isOpen => settings.TestSiteIsOpen = isOpen,
        [
            ("By the calendar", null),
            ("Open", true),
            ("Closed", false),
        ]),
        Lines.Choice(4, () => settings.TestSiteMode, mode => settings.TestSiteMode = mode,
            Enum.GetValues<ETestSiteMode>().Select(static mode => ($"{mode}", (ETestSiteMode?)mode)).Prepend(("By the week", null))),
        Lines.Number("Tickets", () => tickets.Count, count => tickets.Spend(tickets.Count - count), most: 1000),
        Lines.Buttons(("Begin the week anew", Begin)),
    ];

    private void Begin()
    {
        // The date must be cleared before the update, which would otherwise run with the old one.
        player.LastReInitializeData = default;
        activity.BringUpToDate();
    }
}
