using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Economy;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards.Sources;

/// <summary>Finds out where the player can get an item: as places that he can go to, or as a sentence.</summary>
public sealed class ItemSources(
    Func<IEnumerable<IItemSource>> findSources,
    DescriptorCardSource cardSources,
    CardUpgrades upgrades,
    InventoryItemsService items,
    ItemCards cards,
    GameConfig config,
    SceneLoader scenes,
    Screens screens,
    LocalizationManager texts)
{
    /// <summary>The most places that are offered at once.</summary>
    private const int Most = 4;

    private AvatarsConfig Avatars => config.Get<AvatarsConfig>();

    /// <summary>
    /// Returns the places where the player can get the item now, the best one first. If he can buy it somewhere, returns only that place.
    /// </summary>
    public IReadOnlyList<ItemPlace> FindPlaces(InventoryItem wanted)
    {
        // The buttons lead through the menu, so there are none in a battle. Cards that aren't unlocked yet can't be received anywhere.
        if (scenes.Current != EScene.Menu || cards.CardOf(wanted) is { } card && upgrades.GetState(card).Blocked) return [];
        var any = wanted.InventoryType == EInventoryType.EquipmentPiece
            ? new InventoryItem(wanted.InventoryType, 1, (int)EPieceEquipmentType.Random)
            : cards.AnyOf(wanted);
        ItemPlace[] places =
        [
            .. findSources().OrderBy(static source => source.Order)
                .Select(source => source.FindPlaces().Where(place => Fit(place) > 0).MaxBy(Fit))
                .OfType<ItemPlace>(),
        ];
        return Array.Find(places, static place => place.IsForSale) is { } shop ? [shop] : [.. places.Take(Most)];

        int Fit(ItemPlace place) =>
            place.Goods.Select(goods => goods.SameTypeAndSubtype(wanted) ? 2 : goods.SameTypeAndSubtype(any) ? 1 : 0).DefaultIfEmpty().Max();
    }

    /// <summary>Returns a sentence that says how to get the item.</summary>
    public string Describe(InventoryItem item)
    {
        if (cards.CardOf(item) is { } card) return cardSources.Describe(card, upgrades.GetState(card));
        var text = texts.GetLocalization(item.InventoryType switch
        {
            EInventoryType.Avatar => Avatars.GetAvatarConfig(item.SubType).DescriptionBlockKey,
            EInventoryType.AvatarFrame => Avatars.GetFrameConfig(item.SubType).DescriptionBlockKey,
            EInventoryType.Emoji => config.Get<EmojisConfig>().GetConfigById(item.SubType)?.DescriptionText ?? "",
            _ => GameConstantsWord.GetSourceKey(item.InventoryType, item.SubType),
        });
        if (item.InventoryType == EInventoryType.Avatar && Avatars.GetAvatarConfig(item.SubType).IsAssociatedByCharacter)
            return text.Replace("{Tower}", texts.GetLocalization(config.TowersConfig.GetConfigByTowerId(item.SubType).NameKey));
        return findSources().Select(source => source.OccasionOf(item)).FirstOrDefault(static occasion => occasion is not null) is { } occasion
            ? $"{text}\n{occasion}"
            : text;
    }

    /// <summary>Opens a popup that says how much of the price the player lacks and where he can get more.</summary>
    /// <param name="price">The whole price, not only the missing part.</param>
    public Task Offer(InventoryItem price) => screens.ShowScreenOnMainLayer<NotEnoughResourcesScreen>(
        screen => screen.Initialize(new(price) { Count = price.Count - items.CountOf(price) }));
}
