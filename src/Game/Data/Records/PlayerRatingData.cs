using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

[Saved("player_rating_data")]
public sealed class PlayerRatingData : ISaveData
{
    public ReactiveProperty<int> RatingPoints { get; } = new();

    /// <summary>The highest rating of the season.</summary>
    public ReactiveProperty<int> MaxRatingPoints { get; } = new();

    /// <summary>The highest rating of the season that ended, until its finale was shown; −1 for none.</summary>
    public ReactiveProperty<int> GoneSeasonMaxRating { get; } = new(-1);

    /// <summary>The step of the track with the newest rank, until the player was shown it; 0 for none.</summary>
    public int NewRank { get; set; }

    /// <summary>Rating won today, which the choice of an opponent looks at.</summary>
    [JsonPropertyName("RatingPointsLimit")]
    public ReactiveProperty<int> LimitRatingPoints { get; } = new();

    /// <summary>By type of chest.</summary>
    [JsonPropertyName("SeasonChestDatas")]
    public Dictionary<int, ChipPrizes> SeasonPrizes { get; private set; } = [];

    /// <summary>
    /// What a defeat costs, noted when a battle begins (0 or below). Still there at the next start: the battle was left.
    /// </summary>
    public ReactiveProperty<int> RatingOnLoanForLose { get; } = new();

    /// <summary>The mode of the battle that the loan was taken for.</summary>
    public EBattleMode ModeOnLoan { get; set; } = EBattleMode.Pvp;

    [JsonIgnore]
    public bool WasOverRatingLimitLastBattle { get; set; }

    /// <summary>The season's entry of a chest type, made when there is none.</summary>
    public ChipPrizes GetSeasonPrizes(int chest)
    {
        if (!SeasonPrizes.TryGetValue(chest, out var prizes)) SeasonPrizes[chest] = prizes = new();
        return prizes;
    }

    /// <summary>The big chip prizes that one type of chest gave this season.</summary>
    public sealed class ChipPrizes
    {
        public int MaxClaimedCount { get; set; }

        public int MidClaimedCount { get; set; }

        [JsonIgnore]
        public bool MaxIsFinished => MaxClaimedCount > 0;

        [JsonIgnore]
        public bool MidIsFinished => MidClaimedCount > 1;
    }
}
