using Corvane.Data;

namespace Corvane.Config.Cards;

public sealed record FactionConfig(EFactionType Type, string NameKey, string DescriptionKey = "", string? Icon = null);

public sealed record FactionModificationConfig(EFactionModificatorType Type, string Icon, string NameKey, string DescriptionKey);

/// <summary>Each week favours one faction and changes one rule for it.</summary>
[Table("factions")]
public sealed class FactionsConfig
{
    /// <summary>The Monday of the first week.</summary>
    public required DateTime SourceDateTime { get; init; }

    public required int RankAccessNumber { get; init; }

    public required IReadOnlyList<FactionConfig> FactionConfigs { get; init; }

    public required IReadOnlyList<FactionModificationConfig> FactionModificationConfigs { get; init; }

    /// <summary>The faction of each week.</summary>
    public required IReadOnlyList<EFactionType> FakeRandomFaction { get; init; }

    /// <summary>The changed rule of each week.</summary>
    public required IReadOnlyList<EFactionModificatorType> FakeRandomFactionModification { get; init; }

    public FactionConfig GetFactionData(EFactionType type) => FactionConfigs.First(faction => faction.Type == type);

    public FactionModificationConfig GetModificationTypeData(EFactionModificatorType type) =>
        FactionModificationConfigs.First(modification => modification.Type == type);
}
