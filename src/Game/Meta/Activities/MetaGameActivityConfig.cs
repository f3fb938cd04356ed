using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Activities.Week;

namespace Corvane.Meta.Activities;

/// <summary>An event that comes and goes, as the hub and its invitation show it.</summary>
public class MetaGameActivityConfig
{
    public required string Id { get; init; }

    /// <summary>The highest invites first.</summary>
    public int ShowPriority { get; init; }

    /// <summary>The rank that opens it.</summary>
    [Limits(1)]
    public required int RankAccess { get; init; }

    public required string Picture { get; init; }

    /// <summary>What introduces it to a newcomer: its title, what it is, and what counts.</summary>
    public required IReadOnlyList<string> Info { get; init; }

    /// <summary>It gets the whole width of the events tab.</summary>
    public bool IsLarge { get; init; }

    public required string NameLocalizationKey { get; init; }

    public required string HeaderScreenKey { get; init; }

    public required string DescriptionScreenKey { get; init; }

    public required string TransitionButtonKey { get; init; }
}

[Table("activities")]
public sealed class MetaGameActivitiesConfig
{
    public required MetaGameQuestActivityConfig Quest { get; init; }

    /// <summary>They take turns in this order, one a day.</summary>
    public required IReadOnlyList<MetaGameTournamentActivityConfig> Tournaments { get; init; }

    public required MetaGameRaceOfChampionsConfig RaceOfChampions { get; init; }

    public required ChallengeQuestActivityConfig ChallengeQuest { get; init; }

    public required MetaGameActivityConfig TestSite { get; init; }
}
