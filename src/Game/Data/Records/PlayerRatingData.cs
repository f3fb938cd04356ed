using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>A record of the save: the player's rating, and what belongs to its season.</summary>
[Saved("player_rating_data")]
public sealed class PlayerRatingData : ISaveData
{
    public ReactiveProperty<int> RatingPoints { get; } = new();

    /// <summary>The best rating that the player has had this season.</summary>
    public ReactiveProperty<int> MaxRatingPoints { get; } = new();

    /// <summary>The best rating of the last season, until the player has got the chest for it; −1 for none.</summary>
    public ReactiveProperty<int> GoneSeasonMaxRating { get; } = new(-1);

    /// <summary>The index of the step with which the player's newest rank begins, until he has seen that he reached it; 0 for none.</summary>
    public int NewRank { get; set; }

    /// <summary>
    /// How much rating the player has won today, less what he has lost. If it exceeds the limit of his bot, he meets a very strong rival.
    /// </summary>
    [JsonPropertyName("RatingPointsLimit")]
    public ReactiveProperty<int> LimitRatingPoints { get; } = new();

    /// <summary>The big prizes of chips that chests have given this season, by the id of the chest.</summary>
    [JsonPropertyName("SeasonChestDatas")]
    public Dictionary<int, ChipPrizes> SeasonPrizes { get; private set; } = [];

    /// <summary>
    /// The rating that a defeat costs, as a number below 0. It is set when a battle begins, and set to 0 when it ends. If it is still there
    /// at the next start, the player has left the battle, which then counts as a defeat.
    /// </summary>
    public ReactiveProperty<int> RatingOnLoanForLose { get; } = new();

    /// <summary>The mode of the battle for which <see cref="RatingOnLoanForLose"/> was set.</summary>
    public EBattleMode ModeOnLoan { get; set; } = EBattleMode.Pvp;

    /// <summary>The rating that battles have cost because the player has left them, as a number below 0, until he was told; 0 for none.</summary>
    public int CostOfLeaving { get; set; }

    /// <summary>Whether the last rival was a very strong one, because the player had won too much rating that day.</summary>
    [JsonIgnore]
    public bool WasOverRatingLimitLastBattle { get; set; }

    /// <summary>Returns the prizes that a chest has given this season, and adds an entry for the chest if there is none.</summary>
    public ChipPrizes GetSeasonPrizes(int chest)
    {
        if (!SeasonPrizes.TryGetValue(chest, out var prizes)) SeasonPrizes[chest] = prizes = new();
        return prizes;
    }

    /// <summary>How often one type of chest has given its big prizes of chips this season.</summary>
    public sealed class ChipPrizes
    {
        public int MaxClaimedCount { get; set; }

        public int MidClaimedCount { get; set; }

        /// <summary>Whether the chest can't give its greatest prize again this season.</summary>
        [JsonIgnore]
        public bool MaxIsFinished => MaxClaimedCount > 0;

        /// <summary>Whether the chest can't give its middle prize again this season.</summary>
        [JsonIgnore]
        public bool MidIsFinished => MidClaimedCount > 1;
    }
}
