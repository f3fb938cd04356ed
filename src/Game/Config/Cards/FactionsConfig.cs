using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>The name and picture of a faction.</summary>
public sealed record FactionConfig(EFactionType Type, string NameKey, string DescriptionKey = "", string? Icon = null);

/// <summary>The name, description and picture of a rule that helps the faction of the week.</summary>
public sealed record FactionModificationConfig(EFactionModificatorType Type, string Icon, string NameKey, string DescriptionKey);

/// <summary>The factions that towers belong to. Each week favours one of them, by a rule that changes every week, too.</summary>
[Table("factions")]
public sealed class FactionsConfig
{
    /// <summary>The Monday with which the first week begins.</summary>
    public required DateTime SourceDateTime { get; init; }

    /// <summary>The rank from which the menu shows factions.</summary>
    public required int RankAccessNumber { get; init; }

    public required IReadOnlyList<FactionConfig> FactionConfigs { get; init; }

    public required IReadOnlyList<FactionModificationConfig> FactionModificationConfigs { get; init; }

    /// <summary>The favoured faction of each week, from <see cref="SourceDateTime"/> on. For later weeks, it is drawn.</summary>
    public required IReadOnlyList<EFactionType> FakeRandomFaction { get; init; }

    /// <summary>The rule of each week, from <see cref="SourceDateTime"/> on. For later weeks, it is drawn.</summary>
    public required IReadOnlyList<EFactionModificatorType> FakeRandomFactionModification { get; init; }

    public FactionConfig GetFactionData(EFactionType type) => FactionConfigs.First(faction => faction.Type == type);

    public FactionModificationConfig GetModificationTypeData(EFactionModificatorType type) =>
        FactionModificationConfigs.First(modification => modification.Type == type);
}
