using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.Equipment.Popups;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Premium;
using Corvane.Ui;

namespace Corvane.Meta.Rewards;

/// <summary>Knows which screen belongs to an item.</summary>
public sealed class InventoryItemScreenService(Screens screens, GameConfig config, EquipmentsStateData equipments, InventoryItemsService items, CanvasVfx vfx)
{
    /// <summary>Shows what the player has received. Then money flies to where it is counted.</summary>
    /// <param name="flies">Unless the opener lets it fly himself.</param>
    /// <returns><see cref="ClosingResult.IncreaseRewardWithAds"/> when he earned what the offer promises.</returns>
    public async Task<ClosingResult> OpenRewardScreen(IReadOnlyList<InventoryItem> rewards, RewardOffer? offer = null, bool flies = true)
    {
        var answer = await (rewards is [var single]
            ? screens.ShowScreenOnMainLayer<GotRewardScreen>(screen => screen.Initialize(single, offer))
            : screens.ShowScreenOnMainLayer<GotMultiRewardScreen>(screen => screen.Initialize(rewards, offer)));
        if (flies && answer != ClosingResult.IncreaseRewardWithAds) vfx.EmitHome(rewards);
        return answer;
    }

    /// <summary>Lets the player open a chest that was paid before, and then shows all that he has received with it.</summary>
    public async Task<ClosingResult> OpenChest(ChestData chest, IReadOnlyList<InventoryItem> rewards, RewardOffer? offer = null, bool flies = true)
    {
        await ShowChest(chest);
        return await OpenRewardScreen(rewards, offer, flies);
    }

    /// <summary>Shows what the player has received, and pays it again when he earns that with a break.</summary>
    /// <param name="placement">Where the second payment comes from.</param>
    public async Task ShowReceived(IReadOnlyList<InventoryItem> received, RewardOffer? offer, string placement, ChestData? chest = null, bool flies = true)
    {
        var answer = chest is null ? await OpenRewardScreen(received, offer, flies) : await OpenChest(chest, received, offer, flies);
        if (answer != ClosingResult.IncreaseRewardWithAds) return;
        items.ApplyReward(Multiply(offer!.Factor - 1), placement);
        await OpenRewardScreen(Multiply(offer.Factor), flies: flies);

        List<InventoryItem> Multiply(int factor) => [.. received.Select(item => new InventoryItem(item) { Count = item.Count * factor })];
    }

    /// <summary>The opening alone.</summary>
    public Task ShowChest(ChestData chest) => screens.ShowScreenOnMainLayer<ChestScreen>(screen => screen.Initialize(chest));

    /// <summary>Explains an item that the player has tapped. Some explain themselves, and nothing opens.</summary>
    /// <param name="rating">The rating at which he gets it.</param>
    /// <param name="chestRank">The rank of a chest that doesn't follow the player's own.</param>
    public Task TryOpenInventoryItemInfoScreen(InventoryItem item, int? rating = null, int? chestRank = null) => item.InventoryType switch
    {
        EInventoryType.Chest => screens.ShowScreenOnMainLayer<InfoChestScreen>(screen => screen.Initialize(item.SubType, rating, chestRank)),
        EInventoryType.HeroCard => TryOpenCardScreen(item),
        EInventoryType.PremiumStatus => screens.ShowScreenOnMainLayer<PremiumStatusInfoScreen>(),
        _ when item.IsCurrency(ECustomCurrency.XDna) => screens.ShowScreenOnMainLayer<InfoCurrencySourcePopup>(screen => screen.Initialize(item)),
        _ when item.IsHasRandomCardInfoScreen() => screens.ShowScreenOnMainLayer<InfoRandomCardItemScreen>(screen => screen.Initialize(item)),
        _ when item.HasInfoCurrencyScreen() => screens.ShowScreenOnMainLayer<InfoCurrencyScreen>(screen => screen.Initialize(item)),
        _ => Task.CompletedTask,
    };

    /// <summary>Explains all that comes together.</summary>
    public Task OpenInventoryItemsInfoScreen(IReadOnlyList<InventoryItem> items) => items is [var single]
        ? TryOpenInventoryItemInfoScreen(single)
        : screens.ShowScreenOnMainLayer<InfoRewardsScreen>(screen => screen.Initialize(items));

    /// <summary>Shows a tower, a hero or a piece of gear, only to look at.</summary>
    public Task TryOpenCardScreen(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard =>
            screens.ShowScreenOnMainLayer<CharacterScreen>(screen => screen.Initialize(config.TowersConfig.GetConfigByTowerId(item.SubType), openAsPreview: true)),
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard =>
            screens.ShowScreenOnMainLayer<HeroScreen>(screen => screen.Initialize(config.HeroesConfig.GetConfigByHeroId(item.SubType), openAsPreview: true)),
        EInventoryType.Equipment => screens.ShowScreenOnMainLayer<EquipmentScreen>(screen =>
            screen.Initialize(equipments.CreatePreview((EEquipmentType)item.SubType, Math.Max(1, item.Count)), EquipmentScreen.EOpenType.AsPreview)),
        _ => Task.CompletedTask,
    };
}
