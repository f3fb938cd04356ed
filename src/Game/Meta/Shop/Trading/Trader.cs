using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Shop.Trading;

/// <summary>The trader in the shop. He brings a gift and five packs of cards every few hours, and also when the player calls him.</summary>
public sealed class Trader(
    RandomProductConfig config,
    TowersConfig towers,
    CharactersStateData characters,
    PlayerRank ranks,
    ShopStateData data,
    PremiumStatusController premium,
    PremiumStatusData premiumData,
    DateTimeService clock,
    LocalStorage storage,
    Random random) : IUpToDate
{
    public const int CallsADay = 3, Products = 5;

    /// <summary>After how much time he brings new goods.</summary>
    private static readonly TimeSpan Stay = TimeSpan.FromHours(4);

    /// <summary>How many popups are open in which the player trades. While there are any, the goods aren't replaced.</summary>
    private int _trades;

    /// <summary>Raised when the trader has brought new goods.</summary>
    public Signal Came { get; } = new();

    public DateTime NextVisit => clock.GetReturn(LastVisit, Stay);

    /// <summary>How many more times the player can call him today for a short break.</summary>
    public int CallsLeft => Math.Max(0, CallsADay - data.RefreshTimeInDay);

    /// <summary>How many more times the player can call him today for free, with the premium status.</summary>
    public int PremiumCallsLeft => premium.Active ? premiumData.PremiumStatusFreeShopRefreshTries : 0;

    /// <summary>Whether the player can still take the trader's present gift.</summary>
    public bool HasGift => data.SelectedGift.State == EStateProductType.Sale;

    /// <summary>Whether the player has ever taken a gift. If not, the shop points it out to him.</summary>
    public bool HasEverGiven => data.GotShopFreeReward;

    /// <summary>Whether the gift that was just taken can be doubled for a short break. The player's very first one can't.</summary>
    public bool CanDoubleGift { get; private set; }

    DateTime IUpToDate.Next => NextVisit;

    public void BringUpToDate()
    {
        if (clock.IsBack(data.LastGameDayRefreshShop, clock.CalendarDay))
        {
            (data.LastGameDayRefreshShop, data.RefreshTimeInDay) = (clock.CalendarDay, 0);
            storage.Save(data);
        }
        if (_trades > 0) return;
        if (clock.IsBack(LastVisit, clock.Now, Stay)) BringGoods();
    }

    /// <summary>Keeps the present goods until the returned object is disposed, so that they don't change while the player looks at them.</summary>
    public IDisposable HoldGoods()
    {
        _trades++;
        return new OpenTrade(this);
    }

    /// <summary>
    /// Replaces the goods and counts the call. The caller has to let the player take his short break before. Returns false if no call is left.
    /// </summary>
    public bool TryCall()
    {
        if (CallsLeft < 1 || _trades > 0) return false;
        BringGoods(() =>
        {
            data.RefreshTimeInDay++;
            data.LastUtcTimeAdsRefresh = clock.UtcNow;
        });
        return true;
    }

    /// <summary>Replaces the goods with one of the free calls of the premium status. Returns false if none is left.</summary>
    public bool TryCallWithPremium()
    {
        if (PremiumCallsLeft < 1 || _trades > 0) return false;
        BringGoods(() =>
        {
            premiumData.PremiumStatusFreeShopRefreshTries--;
            storage.Save(premiumData);
        });
        return true;
    }

    public Deal GetGift()
    {
        var gift = data.SelectedGift;
        return new(
            "store", new InventoryItem(gift.Selected.InventoryType, gift.Selected.Count, gift.TowerId > 0 ? gift.TowerId : gift.Selected.InventorySubType))
        {
            IsLeft = () => data.SelectedGift == gift && gift.State == EStateProductType.Sale,
            Grant = () =>
            {
                (CanDoubleGift, data.GotShopFreeReward) = (data.GotShopFreeReward, true);
                Take(gift);
            },
        };
    }

    public IReadOnlyList<Deal> GetProducts() => [.. (data.SelectedProducts ?? []).Select(product => new Deal(
        "store", new InventoryItem(EInventoryType.CharacterCard, product.Selected.Count, product.TowerId))
    {
        Price = new(EInventoryType.SoftCurrency, product.Selected.Cost),
        IsLeft = () => data.SelectedProducts!.Contains(product) && product.State == EStateProductType.Sale,
        Grant = () => Take(product),
    })];

    private DateTime LastVisit => clock.ToLocal(data.LastUtcTimeRegeneratedItems);

    private void Take<T>(ShopStateProduct<T> product)
        where T : new()
    {
        product.State = EStateProductType.Bought;
        data.Changed.Raise();
        storage.Save(data);
    }

    /// <summary>Draws new goods and saves them.</summary>
    /// <param name="count">Counts a call of the player, after the goods were drawn. Null if the trader comes by himself.</param>
    private void BringGoods(Action? count = null)
    {
        var (rank, taken) = (ranks.MaxRank, new HashSet<int>());
        var gift = config.GetRandomGiftByRank(rank, random);
        var tower = gift.InventoryType == EInventoryType.CharacterCard ? DrawTower(ERarityType.Common, taken).Id : 0;
        var products = Enumerable.Range(0, Products).Select(_ => DrawProduct(rank, taken)).ToList();
        count?.Invoke();
        data.SetSelectedGift(new()
        {
            Selected = new() { InventoryType = gift.InventoryType, Count = gift.Count, InventorySubType = gift.SubType }, TowerId = tower,
        });
        data.SetSelectedProducts(products);
        data.LastUtcTimeRegeneratedItems = clock.UtcNow;
        storage.Save(data);
        Came.Raise();
    }

    private ShopStateProduct<ItemCellProduct> DrawProduct(int rank, HashSet<int> taken)
    {
        // The first product after the first rank is always legendary, once for each player.
        var isFirstLegend = !data.ShowedLegendary && rank > 1;
        data.ShowedLegendary |= isFirstLegend;
        var product = config.GetRandomProductByRank(
            rank, isFirstLegend ? new HashSet<ERarityType> { ERarityType.Legendary } : Candidates.Select(static tower => tower.RarityType).ToHashSet(), random);
        var tower = DrawTower(product.RarityType, taken);
        // If the player can't receive towers of that rarity, another one was drawn, and count and price have to fit it.
        if (tower.RarityType != product.RarityType) product = config.GetRandomProductByRank(rank, new HashSet<ERarityType> { tower.RarityType }, random);
        return new()
        {
            TowerId = tower.Id,
            Selected = new() { RarityType = tower.RarityType, Count = product.Count, Cost = config.CostPerCharacterCard[tower.RarityType] * product.Count },
        };
    }

    /// <summary>The towers whose cards the player can receive.</summary>
    private List<TowerConfig> Candidates => [.. towers.GetReceivable(characters).Select(state => towers.GetConfigByTowerId(state.Id))];

    /// <summary>
    /// Draws a tower of the rarity, or of the next lower one if there is none. Towers in <paramref name="taken"/> are avoided as long as there are
    /// others.
    /// </summary>
    private TowerConfig DrawTower(ERarityType rarity, HashSet<int> taken)
    {
        var free = Candidates.Where(tower => !taken.Contains(tower.Id)).ToList();
        if (free.Count == 0) free = Candidates;
        var found = free.Where(tower => tower.RarityType <= rarity).GroupBy(static tower => tower.RarityType).MaxBy(static group => group.Key);
        var drawn = random.RandomElement(found?.ToList() ?? free)!;
        taken.Add(drawn.Id);
        return drawn;
    }

    private sealed class OpenTrade(Trader trader) : IDisposable
    {
        private bool _isOver;

        public void Dispose()
        {
            if (_isOver) return;
            _isOver = true;
            trader._trades--;
            trader.BringUpToDate();
        }
    }
}
