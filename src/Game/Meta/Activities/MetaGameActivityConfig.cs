using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Activities.Week;

namespace Corvane.Meta.Activities;

/// <summary>The settings that all activities have in common: who can take part, and what the events tab and the invitation show.</summary>
public class MetaGameActivityConfig
{
    public required string Id { get; init; }

    /// <summary>If there are several activities to which the player can be invited, he is invited to the one with the highest number.</summary>
    public int ShowPriority { get; init; }

    /// <summary>The rank from which on the player can take part.</summary>
    [Limits(1)]
    public required int RankAccess { get; init; }

    public required string Picture { get; init; }

    /// <summary>The keys of the texts that explain the activity to a new player: its title, what it is, and what counts.</summary>
    public required IReadOnlyList<string> Info { get; init; }

    /// <summary>Whether the activity has a large card above all others on the events tab.</summary>
    public bool IsLarge { get; init; }

    public required string NameLocalizationKey { get; init; }

    /// <summary>The key of the title of the activity's invitation.</summary>
    public required string HeaderScreenKey { get; init; }

    /// <summary>The key of the text in the activity's invitation.</summary>
    public required string DescriptionScreenKey { get; init; }

    /// <summary>The key of the text on the button of the activity's invitation.</summary>
    public required string TransitionButtonKey { get; init; }
}

/// <summary>The table of all activities.</summary>
[Table("activities")]
public sealed class MetaGameActivitiesConfig
{
    public required MetaGameQuestActivityConfig Quest { get; init; }

    /// <summary>The kinds of tournaments. They take turns in this order, a day each.</summary>
    public required IReadOnlyList<MetaGameTournamentActivityConfig> Tournaments { get; init; }

    public required MetaGameRaceOfChampionsConfig RaceOfChampions { get; init; }

    public required ChallengeQuestActivityConfig ChallengeQuest { get; init; }

    public required MetaGameActivityConfig TestSite { get; init; }
}
