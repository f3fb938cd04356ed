using Corvane.Data;

namespace Corvane.Config.Coop;

/// <summary>The surprises of co-op: each changes the rules of a round, for better or worse.</summary>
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

/// <summary>How the player sees the surprises and chapters of co-op.</summary>
/// <param name="BuffUIConfigs">The surprises that help the players.</param>
/// <param name="DebuffUIConfigs">The surprises that make the battle harder.</param>
public sealed record CoopUIConfig(
    IReadOnlyList<CoopBuffUIConfig> BuffUIConfigs,
    IReadOnlyList<CoopBuffUIConfig> DebuffUIConfigs,
    IReadOnlyList<CoopChapterUIConfig> ChapterUIConfigs)
{
    public CoopBuffUIConfig? GetModificationConfig(PowerupKind kind) => BuffUIConfigs.Concat(DebuffUIConfigs).FirstOrDefault(config => config.Kind == kind);

    public CoopChapterUIConfig? GetChapterUIConfig(int number) => ChapterUIConfigs.FirstOrDefault(chapter => chapter.Number == number);
}

/// <summary>The picture, title and description of a surprise.</summary>
public sealed record CoopBuffUIConfig(PowerupKind Kind, string Icon, string Title, string Description);

/// <summary>How the player sees a chapter of co-op.</summary>
public sealed record CoopChapterUIConfig(int Number, string NameKey, string Ribbon, ELocationType Location);
