using Corvane.Config;

namespace Corvane.Meta.Activities;

/// <summary>What the hub shows of an activity that comes and goes.</summary>
/// <param name="ShowPriority">The highest invites first.</param>
/// <param name="RankAccess">The rank that opens it.</param>
public sealed record MetaGameActivityConfig(
    string Id,
    int ShowPriority,
    int RankAccess,
    string ActiveCardSprite,
    string InactiveCardSprite,
    string NameLocalizationKey,
    string HeaderScreenKey,
    string DescriptionScreenKey,
    string TransitionButtonKey);

[Table("activities", typeof(MetaGameActivityConfig[]))]
public sealed class MetaGameActivitiesConfig(MetaGameActivityConfig[] activities)
{
    public IReadOnlyList<MetaGameActivityConfig> Activities => activities;
}
