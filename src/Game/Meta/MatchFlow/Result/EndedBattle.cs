using Corvane.Data;
using Corvane.Data.Events;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>The state of an ended battle for the pages that follow it: its result, the offers, and which of them the player has taken.</summary>
/// <param name="rewards">The rewards, which are already paid.</param>
/// <param name="towersOnField">How many towers were on the player's board in the end.</param>
/// <param name="waves">The number of completed waves in a co-op battle.</param>
/// <param name="hero">The id of the player's hero.</param>
public sealed class EndedBattle(
    BattleResultData battle, IReadOnlyList<BattleReward> rewards, int hero, int towersOnField, int waves = 0)
{
    public EBattleResultType Result => battle.Result;

    public IReadOnlyList<BattleReward> Rewards { get; } = rewards;

    /// <summary>The ids of the player's towers.</summary>
    public IReadOnlyList<int> Deck => battle.Deck;

    public int HeroId { get; } = hero;

    public int TowersOnField { get; } = towersOnField;

    public int Waves { get; } = waves;

    public bool Won => battle.IsWon;

    /// <summary>
    /// Whether the battle brings rewards: if it was won, the partner has left, or the player has reached <see cref="FirstPaidWave"/>.
    /// </summary>
    public bool IsPaid => battle.IsPaid;

    /// <summary>The wave that the player has to reach to get rewards for a defeat.</summary>
    public int FirstPaidWave => BattleResultData.GetFirstPaidWave(battle.BattleMode);

    /// <summary>Whether the battle also brings the extras that the player got for a short break. Not if he gave up.</summary>
    public bool IsPaidInFull => battle.IsPaidInFull;

    /// <summary>How much rating the battle has changed in total. Usually negative after a defeat.</summary>
    public int RatingChange { get; } = rewards.SelectMany(static reward => reward.RewardItems)
        .Where(static item => item.InventoryType == EInventoryType.RatingPoints).Sum(static item => item.Count);

    /// <summary>How much rating the battle has cost. 0 if none.</summary>
    public int LostRating => Math.Max(0, -RatingChange);

    /// <summary>Whether the lost rating was given back.</summary>
    public bool IsRatingSaved { get; set; }

    /// <summary>Whether the premium status gave back the lost rating.</summary>
    public bool IsSavedByPremium { get; set; }

    /// <summary>The chest that is offered for a short break. Drawn once, so that its contents stay the same. Null if there is no offer.</summary>
    public ChestData? Chest { get; set; }

    public bool OffersChest => Chest is not null;

    /// <summary>Whether the player has taken the offered chest.</summary>
    public bool TookChest { get; set; }

    /// <summary>The gold that is offered for a short break. 0 if there is no offer.</summary>
    public int CoopBonus { get; set; }

    /// <summary>Whether the player has already seen the result page. Its entrance animation then isn't played again.</summary>
    public bool WasShown { get; set; }

    /// <summary>What the premium status would have brought. Null if there is nothing to say.</summary>
    public PremiumHint? Premium { get; set; }

    /// <summary>The tip that a beginner gets after the battle. Null if there is none.</summary>
    public BattleAdvice? Advice { get; set; }
}
