using Corvane.Battle;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Factions;

/// <summary>
/// Knows which faction and which rule are valid this week. Everything is computed from the clock, so the week also changes while the game is running.
/// </summary>
public sealed class FactionController(FactionsConfig config, PlayerRank ratings, UIData ui, DateTimeService clock, LocalStorage storage, DevSettings settings)
    : IUpToDate
{
    private const int DaysInWeek = 7;

    /// <summary>Raised when a new week has begun, or the player has seen this week's draw.</summary>
    public Signal Changed { get; } = new();

    public EFactionType CurrentFactionType => settings.Faction ?? Draw(config.FakeRandomFaction);

    public EFactionModificatorType CurrentFactionModificatorType => settings.FactionModificator ?? Draw(config.FakeRandomFactionModification);

    /// <summary>Whether the menu shows the factions to the player. Unlocked by his rank, and kept if he falls below it.</summary>
    public bool IsAccessible => Math.Max(ratings.CurrentRank, ratings.MaxRank) >= config.RankAccessNumber;

    /// <summary>Whether this week's rule favours towers of the faction.</summary>
    public bool IsFavoured(EFactionType faction) => IsAccessible && faction == CurrentFactionType;

    /// <summary>Returns the faction and rule for a battle. Null on the first rank, and in co-op if the rule would harm the partner.</summary>
    public WeekFaction? ForBattle(EBattleMode mode) =>
        ratings.CurrentRank > 1 && (mode != EBattleMode.Coop || CurrentFactionModificatorType != EFactionModificatorType.DirtyTrick)
            ? new(CurrentFactionType, CurrentFactionModificatorType)
            : null;

    /// <summary>What the week has drawn, for views that have to follow it.</summary>
    public (DateTime End, EFactionType Faction, EFactionModificatorType Rule) Now => (End, CurrentFactionType, CurrentFactionModificatorType);

    /// <summary>When the week ends.</summary>
    public DateTime End => config.SourceDateTime.AddDays((Week(clock.Now) + 1) * DaysInWeek);

    /// <summary>Whether the player hasn't seen this week's draw yet.</summary>
    public bool IsReadyForceOpenScreen =>
        ui.FactionFakeGenerationOpenedTime.Value is var ticks && (ticks < 0 || Week(DateTimeService.Read(ticks)) != Week(clock.Now));

    /// <summary>Notes that the player has seen this week's draw.</summary>
    public void MarkSeen()
    {
        ui.FactionFakeGenerationOpenedTime.Value = clock.Now.Ticks;
        storage.Save(ui);
        Changed.Raise();
    }

    public void BringUpToDate() => Changed.Raise();

    /// <summary>Returns the number of the week that contains the date.</summary>
    private int Week(DateTime date) => (int)Math.Floor((date - config.SourceDateTime).TotalDays / DaysInWeek);

    /// <summary>
    /// Returns the entry for this week. For weeks after the end of the table, an entry is drawn with the week's number as seed, so that it stays the
    /// same all week.
    /// </summary>
    private T Draw<T>(IReadOnlyList<T> weeks) where T : struct
    {
        if (weeks.Count == 0) return default;
        var week = Week(clock.Now);
        return week >= 0 && week < weeks.Count ? weeks[week] : weeks[new Random(week).Next(weeks.Count)];
    }
}
