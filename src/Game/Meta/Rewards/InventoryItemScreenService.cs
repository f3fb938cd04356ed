using Corvane.Data;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Rewards.Sources;
using Corvane.Services.Analytics;
using Corvane.Ui;

namespace Corvane.Meta.Rewards;

/// <summary>Opens the screens that belong to items: received rewards, opened chests, and the info about an item.</summary>
public sealed class InventoryItemScreenService(
    Screens screens, InventoryItemsService items, IEnumerable<IItemScreen> ownScreens, ArrivingRewards arriving, CanvasVfx vfx, Waits waits, Errors errors)
{
    /// <summary>
    /// Shows received rewards. Must be called in the frame that pays them: until their pictures have flown to the counters, the counters leave them
    /// out.
    /// </summary>
    /// <param name="title">The headline. If null, it only says that a reward was received.</param>
    /// <param name="chests">The chests that the rewards come from, opened first, each on a screen of its own.</param>
    /// <returns>
    /// <see cref="ClosingResult.IncreaseRewardWithAds"/> if the player took the short break of the offer; the caller then pays more. Otherwise, how
    /// the screen was closed.
    /// </returns>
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
            // The increased reward is shown by another call, and its pictures fly then.
            if (answer == ClosingResult.IncreaseRewardWithAds) arriving.Land(rewards);
            else errors.Forget(nameof(FlyHome), FlyHome(rewards));
        }
    }

    /// <summary>Lets rewards fly to their counters. The popup that paid them closes first, since it may cover the counters.</summary>
    private async Task FlyHome(IReadOnlyList<InventoryItem> rewards)
    {
        await waits.NextFrame();
        vfx.EmitHome(rewards);
    }

    /// <summary>Shows received rewards. If the player takes the short break of the offer, the extra rewards are paid and shown, too.</summary>
    public async Task ShowReceived(IReadOnlyList<InventoryItem> received, RewardOffer? offer, params IEnumerable<ChestData> chests)
    {
        if (await OpenRewardScreen(received, offer, chests: chests) != ClosingResult.IncreaseRewardWithAds) return;
        offer!.Earned?.Invoke();
        items.ApplyReward(Multiply(offer.Factor - 1), offer.Placement.AnalyticsName());
        await OpenRewardScreen(Multiply(offer.Factor));

        List<InventoryItem> Multiply(int factor) => [.. received.Select(item => new InventoryItem(item) { Count = item.Count * factor })];
    }

    /// <summary>Shows how a chest is opened. Its contents have to be paid already.</summary>
    public Task ShowChest(ChestData chest) => screens.ShowScreenOnMainLayer<ChestScreen>(screen => screen.Initialize(chest));

    /// <summary>Opens the info of an item without waiting until it is closed.</summary>
    /// <inheritdoc cref="TryOpenInventoryItemInfoScreen"/>
    public void Explain(InventoryItem item, int? rating = null, int? chestRank = null) =>
        errors.Forget($"About {item}", TryOpenInventoryItemInfoScreen(item, rating, chestRank));

    /// <summary>Opens the info of an item, or of several in one popup.</summary>
    public void ExplainAll(IReadOnlyList<InventoryItem> items)
    {
        if (items is [var single]) Explain(single);
        else screens.Open<InfoRewardsScreen>(screen => screen.Initialize(items));
    }

    /// <summary>Opens the info of an item, usually because it was tapped. Does nothing for items without an info screen.</summary>
    /// <param name="rating">
    /// The rating at which the player gets the item, which decides the contents of a chest. If null, his present rank does.
    /// </param>
    /// <param name="chestRank">The rank that decides the contents of a chest, if it isn't the player's own.</param>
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
