using Corvane.Data;

namespace Corvane.Config.Coop;

/// <summary>The surprises of a co-op round.</summary>
public enum PowerupKind
{
    None = 0,
    BurstOfMana = 1,
    WildGrowth = 2,
    AllTogether = 3,
    MoreExpensive = 4,
    Fatigue = 5,
    Failure = 6,
    Laziness = 7,
    Tax = 8,
    Unteachables = 9,
    ManaEmission = 10,
    Deposit = 11,
    Guidance = 12,
    Weakness = 13,
    SportsZombies = 14,
    UnstoppableZombies = 15,
    SluggishZombies = 16,
}

public sealed record CoopUIConfig(
    IReadOnlyList<CoopBuffUIConfig> BuffUIConfigs,
    IReadOnlyList<CoopBuffUIConfig> DebuffUIConfigs,
    IReadOnlyList<CoopChapterUIConfig> ChapterUIConfigs)
{
    public CoopBuffUIConfig? GetModificationConfig(PowerupKind kind) => BuffUIConfigs.Concat(DebuffUIConfigs).FirstOrDefault(config => config.Kind == kind);

    public CoopChapterUIConfig? GetChapterUIConfig(int number) => ChapterUIConfigs.FirstOrDefault(chapter => chapter.Number == number);
}

/// <summary>The card of a surprise.</summary>
public sealed record CoopBuffUIConfig(PowerupKind Kind, string Icon, string Title, string Description);

public sealed record CoopChapterUIConfig(int Number, string NameKey, string Ribbon, ELocationType Location);
