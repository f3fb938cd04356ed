using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop.Trading;

namespace Corvane.Dev.Methods;

/// <summary>What developers do to the clock and to the player's progress.</summary>
public sealed class DebugMethodsData(
    DateTimeService dateTime,
    TimeProvider clock,
    PlayerRatingData rating,
    RatingScreenStateData gifts,
    BattleResultsData battles,
    RatingGifts ratings,
    PlayerRank rank,
    RatingConfig config,
    ShopStateData shop,
    Trader trader,
    LocalStorage storage)
{
    public DateTime Now => dateTime.Now;

    public void ChangeDateTime(TimeSpan way) => dateTime.ChangeDateTimeDiff(way);

    /// <summary>Back to the device's own time.</summary>
    public void ResetDatetime() => dateTime.ChangeDateTimeDiff(clock.GetLocalNow().DateTime - dateTime.Now);

    /// <summary>The next day begins in a minute.</summary>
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
            // The gifts beyond close again, so that they can be reached anew.
            if (isBack) gifts.Clear();
            ratings.OpenReached();
            storage.Save(rating);
        }
    }

    /// <summary>All gifts that the player's rank has reached can be taken anew.</summary>
    public void ClearGifts()
    {
        gifts.Clear();
        ratings.OpenReached();
    }

    /// <summary>The trader comes at once, and no gems were ever bought.</summary>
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
}
