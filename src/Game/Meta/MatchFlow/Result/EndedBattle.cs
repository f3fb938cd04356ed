using Corvane.Data;
using Corvane.Data.Events;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>What is told about a battle after its end, and what was done about it since.</summary>
/// <param name="rewards">Paid already.</param>
/// <param name="towersOnField">How many of them stood on his board in the end.</param>
/// <param name="waves">Those completed, in co-op.</param>
public sealed class EndedBattle(
    BattleResultData battle, IReadOnlyList<BattleReward> rewards, int hero, int towersOnField, int waves = 0)
{
    public EBattleResultType Result => battle.Result;

    public IReadOnlyList<BattleReward> Rewards { get; } = rewards;

    /// <summary>The player's towers.</summary>
    public IReadOnlyList<int> Deck => battle.Deck;

    public int HeroId { get; } = hero;

    public int TowersOnField { get; } = towersOnField;

    public int Waves { get; } = waves;

    public bool Won => battle.IsWon;

    public bool IsPaid => battle.IsPaid;

    public int FirstPaidWave => BattleResultData.GetFirstPaidWave(battle.BattleMode);

    public bool IsPaidInFull => battle.IsPaidInFull;

    /// <summary>Less than 0 after most defeats.</summary>
    public int RatingChange { get; } = rewards.SelectMany(static reward => reward.RewardItems)
        .Where(static item => item.InventoryType == EInventoryType.RatingPoints).Sum(static item => item.Count);

    public int LostRating => Math.Max(0, -RatingChange);

    /// <summary>The lost rating came back.</summary>
    public bool IsRatingSaved { get; set; }

    public bool IsSavedByPremium { get; set; }

    /// <summary>Offered for a short break. However often the player looks at it, its content stays.</summary>
    public ChestData? Chest { get; set; }

    public bool OffersChest => Chest is not null;

    public bool TookChest { get; set; }

    /// <summary>Gold that is offered for a short break; 0 without such an offer.</summary>
    public int CoopBonus { get; set; }

    /// <summary>On his way to the menu the player was asked whether he wants what is offered. Once is enough.</summary>
    public bool WasAsked { get; set; }

    /// <summary>The player has seen what the battle brought, line after line.</summary>
    public bool WasShown { get; set; }

    public PremiumHint? Premium { get; set; }

    /// <summary>For beginners.</summary>
    public BattleAdvice? Advice { get; set; }
}
