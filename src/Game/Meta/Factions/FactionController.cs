using Corvane.Battle;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Factions;

/// <summary>Knows the week's faction and rule. It asks the clock each time, so a running game turns at midnight on Monday, too.</summary>
public sealed class FactionController(FactionsConfig config, PlayerRank ratings, UIData ui, DateTimeService clock, LocalStorage storage, DevSettings settings)
    : IUpToDate
{
    private const int DaysInWeek = 7;

    /// <summary>Another week has begun, or the player has seen its draw.</summary>
    public Signal Changed { get; } = new();

    public EFactionType CurrentFactionType => settings.Faction ?? Draw(config.FakeRandomFaction);

    public EFactionModificatorType CurrentFactionModificatorType => settings.FactionModificator ?? Draw(config.FakeRandomFactionModification);

    /// <summary>Whether the menu shows factions to this player. Whoever was open once stays so.</summary>
    public bool IsAccessible => Math.Max(ratings.CurrentRank, ratings.MaxRank) >= config.RankAccessNumber;

    /// <summary>Whether the week helps towers of this faction.</summary>
    public bool IsFavoured(EFactionType faction) => IsAccessible && faction == CurrentFactionType;

    /// <summary>What the next battle is fought under. A newcomer has enough to learn, and nobody plays a dirty trick on his partner.</summary>
    public WeekFaction? ForBattle(EBattleMode mode) =>
        ratings.CurrentRank > 1 && (mode != EBattleMode.Coop || CurrentFactionModificatorType != EFactionModificatorType.DirtyTrick)
            ? new(CurrentFactionType, CurrentFactionModificatorType)
            : null;

    /// <summary>Then the next ones come.</summary>
    public DateTime End => config.SourceDateTime.AddDays((Week(clock.Now) + 1) * DaysInWeek);

    /// <summary>The week's draw has not been seen yet.</summary>
    public bool IsReadyForceOpenScreen =>
        ui.FactionFakeGenerationOpenedTime.Value is var ticks && (ticks < 0 || Week(DateTimeService.Read(ticks)) != Week(clock.Now));

    /// <summary>The player is looking at the draw.</summary>
    public void MarkSeen()
    {
        ui.FactionFakeGenerationOpenedTime.Value = clock.Now.Ticks;
        storage.Save(ui);
        Changed.Raise();
    }

    public void BringUpToDate() => Changed.Raise();

    private int Week(DateTime date) => (int)Math.Floor((date - config.SourceDateTime).TotalDays / DaysInWeek);

    /// <summary>Past the end of the table, the week itself draws: the same for every start of the game.</summary>
    private T Draw<T>(IReadOnlyList<T> weeks) where T : struct
    {
        if (weeks.Count == 0) return default;
        var week = Week(clock.Now);
        return week >= 0 && week < weeks.Count ? weeks[week] : weeks[new Random(week).Next(weeks.Count)];
    }
}
