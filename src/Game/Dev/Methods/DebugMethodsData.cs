using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Tutorial;

namespace Corvane.Dev.Methods;

/// <summary>Changes the clock and the player's progress, for the developer panel.</summary>
public sealed class DebugMethodsData(
    DateTimeService dateTime,
    TimeProvider clock,
    PlayerRatingData rating,
    RatingScreenStateData gifts,
    BattleResultsData battles,
    DeckStateData decks,
    RatingGifts ratings,
    NewRanks newRanks,
    PlayerRank rank,
    RatingConfig config,
    InventoryItemsService items,
    ShopStateData shop,
    Trader trader,
    TutorialController tutorial,
    GameEventsController events,
    LocalStorage storage)
{
    /// <summary>More than there are easy rivals for beginners.</summary>
    private const int EntryLevels = 6;

    public DateTime Now => dateTime.Now;

    /// <summary>Moves the game's clock by this time, backwards if it is negative.</summary>
    public void ChangeDateTime(TimeSpan way) => dateTime.ChangeDateTimeDiff(way);

    /// <summary>Sets the clock back to the device's own time.</summary>
    public void ResetDatetime() => dateTime.ChangeDateTimeDiff(clock.GetLocalNow().DateTime - dateTime.Now);

    /// <summary>Sets the clock to one minute before midnight.</summary>
    public void SetupPreNewDayOfWeek() => dateTime.ChangeDateTimeDiff(dateTime.Today.AddDays(1).AddMinutes(-1) - dateTime.Now);

    public IEnumerable<RatingPositionData> Ranks => config.RatingData;

    public int Rank => rank.CurrentRank;

    public int Rating
    {
        get => rating.RatingPoints.Value;
        set
        {
            var isBack = value < rating.RatingPoints.Value;
            rating.RatingPoints.Value = rating.MaxRatingPoints.Value = value;
            // With a lower rating, all gifts are closed first, so that they can be reached anew.
            if (isBack) gifts.Clear();
            ratings.OpenReached();
            storage.Save(rating);
        }
    }

    /// <summary>Forgets which gifts the player has taken, so that he can take all that his rating has reached again.</summary>
    public void ClearGifts()
    {
        gifts.Clear();
        ratings.OpenReached();
    }

    /// <summary>Gives the player all gifts that his rating has reached. No page celebrates his new ranks then.</summary>
    public void TakeGifts()
    {
        items.PipelineApplyReward(ratings.TakeUnclaimed(), "");
        newRanks.MarkSeen();
    }

    /// <summary>Resets the shop: the trader has new goods at once, and no gems were ever bought.</summary>
    public void ClearShopState()
    {
        shop.LastUtcTimeRegeneratedItems = shop.LastRegenerateFreeAccums = default;
        (shop.LastGemPurchaseDate, shop.LastGemPurchaseKey) = (0, "");
        storage.Save(shop);
        trader.BringUpToDate();
        shop.Changed.Raise();
    }

    public int BattlesPlayed
    {
        get => battles.CommonCompletedBattles.Value;
        set
        {
            battles.PVPCompletedBattles = Math.Max(0, battles.PVPCompletedBattles + value - BattlesPlayed);
            battles.OnLoaded();
            storage.Save(battles);
        }
    }

    /// <summary>Counts a won battle against a rival, and tells quests, tournaments and offers about it.</summary>
    public void CountWin()
    {
        battles.ProcessBattleFinish(EBattleMode.Pvp, default, EBattleResultType.WON);
        storage.Save(battles);
        events.OnEndBattle.Raise(new(EBattleResultType.WON, EBattleMode.Pvp, decks.CurrentDeck.TowerIds, Damage: 0, WavesCount: 1, LastHearts: 1));
    }

    /// <summary>Ends the tutorial. The next rival is one for players who know the game.</summary>
    public void SkipTutorial()
    {
        tutorial.Finish();
        battles.CompletedEntryLevels.Value = EntryLevels;
        storage.Save(battles);
    }
}
