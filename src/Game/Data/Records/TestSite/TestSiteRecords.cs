using System.Text.Json.Serialization;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records.TestSite;

/// <summary>A record of the save: the player's tickets, tokens and points at the test site.</summary>
[Saved("test_site_player_data")]
public sealed class TestSitePlayerData : ISaveData
{
    public ReactiveProperty<int> TesterTokens { get; } = new();

    public ReactiveProperty<int> TestSiteTickets { get; } = new();

    /// <summary>The points that the player has won since the test site's pass last began anew. They open the levels of the pass.</summary>
    public ReactiveProperty<int> TestSitePoints { get; } = new();

    /// <summary>Whether the player can claim the golden rewards of the pass.</summary>
    public bool HasPassUnlocked { get; set; }

    /// <summary>When the test site's pass last began anew.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime LastReInitializeData { get; set; }

    /// <summary>When the next daily tickets come.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime NextRestoreTicketsDate { get; set; }

    /// <summary>When <see cref="GotAdsTicketCount"/> goes back to 0.</summary>
    [JsonConverter(typeof(InvariantDateConverter))]
    public DateTime NextAdsRestoreTicketsDateUtc { get; set; }

    /// <summary>How many times today the player has got tickets for a short break.</summary>
    public int GotAdsTicketCount { get; set; }

    public void OnLoaded() => TestSitePoints.Value = Math.Clamp(TestSitePoints.Value, 0, BattlePassRecord.MostPoints);

    public void Reset()
    {
        TestSitePoints.Value = 0;
        HasPassUnlocked = false;
    }
}

/// <summary>A record of the save: the rewards that the player has claimed from the test site's pass.</summary>
[Saved("test_site_pass_data")]
public sealed class TestSitePassData : ISaveData
{
    /// <summary>The claimed rewards of each level. Null until the pass begins.</summary>
    public TestSiteLevelData[]? Levels { get; set; }

    /// <summary>How many chests the player has claimed after the last level.</summary>
    public int ClaimedChestsCount { get; set; }

    /// <summary>The index of the last chest after the pass's levels that held cards of a legendary hero. The next few chests hold none.</summary>
    public int LastClaimedChestWithLegendaryHeroIndex { get; set; }

    /// <summary>The index of the last chest after the pass's levels that held cards of a legendary tower. The next few chests hold none.</summary>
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

/// <summary>Which rewards of a level of the test site's pass the player has claimed.</summary>
public sealed class TestSiteLevelData
{
    public bool HasPremiumClaimed { get; set; }

    [JsonPropertyName("HasStandartClaimed")]
    public bool HasStandardClaimed { get; set; }
}

/// <summary>A record of the save: what the player has seen in the test site's shop.</summary>
[Saved("test_site_shop_data")]
public sealed class TestSiteShopData : ISaveData
{
    public bool HasPassViewed { get; set; }

    /// <summary>What the shop sells, by the name of the product.</summary>
    public Dictionary<string, TestSiteShopMoneyItemData> MoneyItems { get; set; } = [];

    public void Reset()
    {
        HasPassViewed = false;
        MoneyItems.Clear();
    }
}

/// <summary>What the player has seen of a product in the test site's shop.</summary>
public sealed class TestSiteShopMoneyItemData
{
    public string ProductName { get; set; } = "";

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public int Left { get; set; }

    public bool HasViewed { get; set; }
}
