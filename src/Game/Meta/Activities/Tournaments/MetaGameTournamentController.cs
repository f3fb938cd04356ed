using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>One kind of tournament. The kinds take turns, a day each. When the player joins, he has an hour of his own.</summary>
public abstract class MetaGameTournamentController : IMetaGameActivityController
{
    /// <summary>The day on which the first kind had its first turn.</summary>
    private static readonly DateTime Root = new(2024, 2, 15);

    public required TournamentTable Table { get; init; }

    public required MetaGameActivityData Data { protected get; init; }

    public required MetaGameActivitiesConfig Activities { private get; init; }

    public required PlayerRank Ranks { private get; init; }

    public required DateTimeService Clock { private get; init; }

    public required LocalStorage Storage { private get; init; }

    public Signal Changed => Table.Changed;

    public abstract JoinData JoinData { get; }

    public ISaveData Record => Data;

    /// <summary>The settings of this kind of tournament.</summary>
    public MetaGameTournamentActivityConfig Tournament => Activities.Tournaments[Turn];

    MetaGameActivityConfig IMetaGameActivityController.Config => Tournament;

    public Type MainScreenType => typeof(MetaGameTournamentActivityScreen);

    public int Ready => 0;

    public int New => 0;

    public bool IsAccessible => Ranks.MaxRank >= Tournament.RankAccess;

    public bool IsActive => DaysUntilTurn == 0 && !IsAnotherRunning;

    public bool IsParticipates => Table.IsRunning && Table.Joined == Tournament;

    /// <summary>Whether the player has already had his one hour of today.</summary>
    public bool IsCompleted => !Table.IsRunning && (Table.Start.Date == Clock.Today
        ? Table.Joined == Tournament
        : IsActive && !Clock.IsBack(Table.Start.Date, Clock.Today, TimeSpan.FromDays(1)));

    /// <summary>When this kind of tournament opens the next time.</summary>
    public DateTime NextStart => IsAnotherRunning && Table.End > NextDay ? Table.End : NextDay;

    public string? NoteKey => IsCompleted ? null : IsParticipates ? "Events/HOUR_HAS_BEGUN" : "Events/HOUR_BEGINS";

    public IReadOnlyList<InventoryItem> FirstPrize => Ranks.LeaveOutMedals(Tournament.GetRewards(place: 0, Ranks.MaxRank));

    /// <summary>Zero, because a player who joins late still has his full hour, also over midnight.</summary>
    public TimeSpan LeastTime => TimeSpan.Zero;

    public TimeSpan BeforeActivityStartTime => NextStart - Clock.Now;

    public TimeSpan BeforeActivityEndTime => Clock.Today.AddDays(DaysUntilTurn + 1) - Clock.Now;

    public TimeSpan BeforeParticipatesEndTime => IsParticipates ? Table.End - Clock.Now : TimeSpan.Zero;

    /// <summary>The id of this kind of tournament in the table of activities.</summary>
    protected abstract string ConfigId { get; }

    private int Turn => Activities.Tournaments.Index().First(tournament => tournament.Item.Id == ConfigId).Index;

    /// <summary>
    /// Whether the player is still in a tournament of another kind, because his hour goes on over midnight. This one opens only after it.
    /// </summary>
    private bool IsAnotherRunning => Table.IsRunning && Table.Joined != Tournament;

    private DateTime NextDay => Clock.Today.AddDays(IsActive ? Activities.Tournaments.Count : DaysUntilTurn);

    private int DaysUntilTurn
    {
        get
        {
            var count = Activities.Tournaments.Count;
            return ((Turn - (Clock.Today - Root).Days) % count + count) % count;
        }
    }

    public void BringUpToDate()
    {
        Table.BringUpToDate();
        if (!IsActive || !JoinData.Renew(Clock.Today)) return;
        Storage.Save(Data);
        Changed.Raise();
    }
}

/// <summary>The tournament in which the hearts count that are left after each battle.</summary>
public sealed class MetaGameHeartController : MetaGameTournamentController
{
    public override JoinData JoinData => Data.TournamentSaveData.HeartJoinData;

    protected override string ConfigId => "heart";
}

/// <summary>The tournament in which victories count.</summary>
public sealed class MetaGameHillController : MetaGameTournamentController
{
    public override JoinData JoinData => Data.TournamentSaveData.HillJoinData;

    protected override string ConfigId => "hill";
}

/// <summary>The tournament in which the waves of won battles count.</summary>
public sealed class MetaGameHorizonController : MetaGameTournamentController
{
    public override JoinData JoinData => Data.TournamentSaveData.HorizonJoinData;

    protected override string ConfigId => "horizon";
}
