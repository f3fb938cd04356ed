using Corvane.Data;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Rewards.Sources;
using Corvane.Services.Analytics;
using Corvane.Ui;

namespace Corvane.Meta.Rewards;

/// <summary>Knows which screen belongs to an item.</summary>
public sealed class InventoryItemScreenService(
    Screens screens, InventoryItemsService items, IEnumerable<IItemScreen> ownScreens, ArrivingRewards arriving, CanvasVfx vfx, Errors errors)
{
    /// <summary>
    /// Shows what the player has received, in the frame that has paid it. Then it flies to where it is counted, and counts when it lands.
    /// </summary>
    /// <param name="title">What it comes from, if the player can't know.</param>
    /// <param name="chests">Where it comes from: the player opens them first.</param>
    /// <returns><see cref="ClosingResult.IncreaseRewardWithAds"/> when he earned what the offer promises.</returns>
    public async Task<ClosingResult> OpenRewardScreen(
        IReadOnlyList<InventoryItem> rewards, RewardOffer? offer = null, string? title = null, params IEnumerable<ChestData> chests)
    {
        var answer = ClosingResult.Close;
        arriving.Hold(rewards);
        try
        {
            foreach (var chest in chests) await ShowChest(chest);
            answer = await (rewards is [var single]
                ? screens.ShowScreenOnMainLayer<GotRewardScreen>(screen => screen.Initialize(single, offer, title))
                : screens.ShowScreenOnMainLayer<GotMultiRewardScreen>(screen => screen.Initialize(rewards, offer, title)));
            return answer;
        }
        finally
        {
            // What he gets once more is shown once more.
            if (answer == ClosingResult.IncreaseRewardWithAds) arriving.Land(rewards);
            else vfx.EmitHome(rewards);
        }
    }

    /// <summary>Shows what the player has received, and pays it again when he earns that with a break.</summary>
    public async Task ShowReceived(IReadOnlyList<InventoryItem> received, RewardOffer? offer, params IEnumerable<ChestData> chests)
    {
        if (await OpenRewardScreen(received, offer, chests: chests) != ClosingResult.IncreaseRewardWithAds) return;
        offer!.Earned?.Invoke();
        items.ApplyReward(Multiply(offer.Factor - 1), offer.Placement.AnalyticsName());
        await OpenRewardScreen(Multiply(offer.Factor));

        List<InventoryItem> Multiply(int factor) => [.. received.Select(item => new InventoryItem(item) { Count = item.Count * factor })];
    }

    /// <summary>The opening alone.</summary>
    public Task ShowChest(ChestData chest) => screens.ShowScreenOnMainLayer<ChestScreen>(screen => screen.Initialize(chest));

    /// <summary>For whoever doesn't wait until the player has read it.</summary>
    /// <inheritdoc cref="TryOpenInventoryItemInfoScreen"/>
    public void Explain(InventoryItem item, int? rating = null, int? chestRank = null) =>
        errors.Forget($"About {item}", TryOpenInventoryItemInfoScreen(item, rating, chestRank));

    /// <summary>Explains all that comes together.</summary>
    public void ExplainAll(IReadOnlyList<InventoryItem> items)
    {
        if (items is [var single]) Explain(single);
        else screens.Open<InfoRewardsScreen>(screen => screen.Initialize(items));
    }

    /// <summary>Explains an item that the player has tapped. Some explain themselves, and nothing opens.</summary>
    /// <param name="rating">The rating at which he gets it.</param>
    /// <param name="chestRank">The rank of a chest that doesn't follow the player's own.</param>
    public Task TryOpenInventoryItemInfoScreen(InventoryItem item, int? rating = null, int? chestRank = null) => item.InventoryType switch
    {
        EInventoryType.Chest => screens.ShowScreenOnMainLayer<InfoChestScreen>(screen => screen.Initialize(item.SubType, rating, chestRank)),
        EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity or EInventoryType.EquipmentPiece =>
            screens.ShowScreenOnMainLayer<InfoRandomCardItemScreen>(screen => screen.Initialize(item)),
        _ when item.IsCurrency(ECustomCurrency.XDna) => screens.ShowScreenOnMainLayer<InfoCurrencySourcePopup>(screen => screen.Initialize(item)),
        _ when item.HasInfoCurrencyScreen() => screens.ShowScreenOnMainLayer<InfoCurrencyScreen>(screen => screen.Initialize(item)),
        _ => ownScreens.Select(feature => feature.TryOpen(item, screens)).FirstOrDefault(static opened => opened is not null) ?? Task.CompletedTask,
    };
}
