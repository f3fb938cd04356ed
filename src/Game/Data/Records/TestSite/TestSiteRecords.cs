using System.Text.Json.Serialization;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records.TestSite;

[Saved("test_site_player_data")]
public sealed class TestSitePlayerData : ISaveData
{
    public ReactiveProperty<int> TesterTokens { get; } = new();

    public ReactiveProperty<int> TestSiteTickets { get; } = new();

    /// <summary>Points of the period; they reach the levels of the pass.</summary>
    public ReactiveProperty<int> TestSitePoints { get; } = new();

    public bool HasPassUnlocked { get; set; }

    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastReInitializeData { get; set; }

    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime NextRestoreTicketsDate { get; set; }

    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime NextAdsRestoreTicketsDateUtc { get; set; }

    public int GotAdsTicketCount { get; set; }

    public void OnLoaded() => TestSitePoints.Value = Math.Clamp(TestSitePoints.Value, 0, BattlePassRecord.MostPoints);

    public void Reset()
    {
        TestSitePoints.Value = 0;
        HasPassUnlocked = false;
    }
}

[Saved("test_site_pass_data")]
public sealed class TestSitePassData : ISaveData
{
    /// <summary>Nothing until the period's levels are made.</summary>
    public TestSiteLevelData[]? Levels { get; set; }

    public int ClaimedChestsCount { get; set; }

    /// <summary>The chest count at the last legendary card, which keeps the next ones from following at once.</summary>
    public int LastClaimedChestWithLegendaryHeroIndex { get; set; }

    public int LastClaimedChestWithLegendaryCharacterIndex { get; set; }

    public bool HasGotLegendaryHeroFromChest { get; set; }

    public bool HasGotLegendaryCharacterFromChest { get; set; }

    public void Reset()
    {
        Levels = null;
        ClaimedChestsCount = 0;
        LastClaimedChestWithLegendaryHeroIndex = 0;
        LastClaimedChestWithLegendaryCharacterIndex = 0;
        HasGotLegendaryHeroFromChest = false;
        HasGotLegendaryCharacterFromChest = false;
    }
}

public sealed class TestSiteLevelData
{
    public bool HasPremiumClaimed { get; set; }

    [JsonPropertyName("HasStandartClaimed")]
    public bool HasStandardClaimed { get; set; }
}

[Saved("test_site_shop_data")]
public sealed class TestSiteShopData : ISaveData
{
    public bool HasPassViewed { get; set; }

    public Dictionary<string, TestSiteShopMoneyItemData> MoneyItems { get; set; } = [];

    public void Reset()
    {
        HasPassViewed = false;
        MoneyItems.Clear();
    }
}

public sealed class TestSiteShopMoneyItemData
{
    public string ProductName { get; set; } = "";

    public int Left { get; set; }

    public bool HasViewed { get; set; }
}
