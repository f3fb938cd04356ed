using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Services.Analytics;
using R3;

namespace Corvane.Meta.Economy.Items;

/// <summary>Keeps the count of a currency or of points, and logs each change.</summary>
internal sealed class CountHolder(
    ISaveData record, ReactiveProperty<int> count, AnalyticsHelper analytics, string eventName) : ItemHolder(record)
{
    /// <summary>The lowest possible count. Unlike money, points of a pass can be taken away without checking that there are enough.</summary>
    public int Least { get; init; } = int.MinValue;

    /// <summary>Called after something was added, with the amount and the placement.</summary>
    public Action<int, string>? Added { get; init; }

    public override int Count(InventoryItem item) => count.Value;

    public override void Add(InventoryItem item, string placement)
    {
        Change(item.Count, placement);
        Added?.Invoke(item.Count, placement);
    }

    public override void Spend(InventoryItem item, string placement) => Change(-item.Count, placement);

    private void Change(int change, string placement)
    {
        count.Value = (int)Math.Clamp((long)count.Value + change, Least, int.MaxValue);
        analytics.LogCurrency(eventName, change, count.Value, placement);
    }
}

/// <summary>Keeps the currencies except gold and gems, such as chips.</summary>
internal sealed class CustomCurrencies(PlayerCurrencyData record, CurrencyService currencies) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => currencies.GetCurrencyCount((ECustomCurrency)item.SubType);

    public override void Add(InventoryItem item, string placement) =>
        currencies.ChangeCount((ECustomCurrency)item.SubType, item.Count, placement);

    public override void Spend(InventoryItem item, string placement) =>
        currencies.ChangeCount((ECustomCurrency)item.SubType, -item.Count, placement);
}

/// <summary>Changes the player's rating, which can't fall below its floors.</summary>
internal sealed class Rating(PlayerRatingData record, RatingPointService rating) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => record.RatingPoints.Value;

    public override void Add(InventoryItem item, string placement) => rating.ApplyRatingReward(item.Count);

    public override void Spend(InventoryItem item, string placement) => rating.ApplyRatingReward(-item.Count);
}
