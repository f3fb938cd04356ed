namespace Corvane.Data;

/// <summary>Checks what kind an item is.</summary>
public static class InventoryItemExtensions
{
    /// <summary>Whether a tap on the item opens the popup that explains currencies.</summary>
    public static bool HasInfoCurrencyScreen(this InventoryItem item) => item.InventoryType
        is EInventoryType.SoftCurrency or EInventoryType.HardCurrency or EInventoryType.BPPoint or EInventoryType.CustomCurrency
        or EInventoryType.Avatar or EInventoryType.AvatarFrame or EInventoryType.Emoji
        or EInventoryType.TesterToken or EInventoryType.TestSiteTicket or EInventoryType.Medal;

    /// <summary>Whether the item is an avatar, a frame or an emoji. The player gets each only once.</summary>
    public static bool IsUnique(this InventoryItem item) =>
        item.InventoryType is EInventoryType.Avatar or EInventoryType.AvatarFrame or EInventoryType.Emoji;

    public static bool IsCurrency(this InventoryItem item, ECustomCurrency currency) =>
        item.InventoryType == EInventoryType.CustomCurrency && item.SubType == (int)currency;
}
