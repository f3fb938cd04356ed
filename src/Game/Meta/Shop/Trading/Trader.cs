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

/// <summary>Comes every few hours with a gift and five packs of cards, and again when the player calls him.</summary>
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

    private static readonly TimeSpan Stay = TimeSpan.FromHours(4);

    private int _trades;

    /// <summary>He has brought other goods.</summary>
    public Signal Came { get; } = new();

    public DateTime NextVisit => clock.GetReturn(LastVisit, Stay);

    /// <summary>How often he can still be called today.</summary>
    public int CallsLeft => Math.Max(0, CallsADay - data.RefreshTimeInDay);

    public int PremiumCallsLeft => premium.Active ? premiumData.PremiumStatusFreeShopRefreshTries : 0;

    public bool HasGift => data.SelectedGift.State == EStateProductType.Sale;

    /// <summary>The player knows that they are free.</summary>
    public bool HasEverGiven => data.GotShopFreeReward;

    /// <summary>The first gift of all can't be doubled.</summary>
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

    /// <summary>Until the answer is disposed of, the goods stay on the table.</summary>
    public IDisposable Trade()
    {
        _trades++;
        return new OpenTrade(this);
    }

    /// <summary>For a break, or for nothing without breaks.</summary>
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

    /// <param name="count">Writes down that he was called, once his goods are drawn.</param>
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
        // Once in his life, each player finds a legend here.
        var isFirstLegend = !data.ShowedLegendary && rank > 1;
        data.ShowedLegendary |= isFirstLegend;
        var product = config.GetRandomProductByRank(
            rank, isFirstLegend ? new HashSet<ERarityType> { ERarityType.Legendary } : Candidates.Select(static tower => tower.RarityType).ToHashSet(), random);
        var tower = DrawTower(product.RarityType, taken);
        // Count and price follow the tower that is there in the end.
        if (tower.RarityType != product.RarityType) product = config.GetRandomProductByRank(rank, new HashSet<ERarityType> { tower.RarityType }, random);
        return new()
        {
            TowerId = tower.Id,
            Selected = new() { RarityType = tower.RarityType, Count = product.Count, Cost = config.CostPerCharacterCard[tower.RarityType] * product.Count },
        };
    }

    private List<TowerConfig> Candidates => [.. towers.GetReceivable(characters).Select(state => towers.GetConfigByTowerId(state.Id))];

    /// <summary>One of the rarity or the next lower one; never the same twice, as long as the player has enough.</summary>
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
