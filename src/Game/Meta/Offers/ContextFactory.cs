using Corvane.Config.Cards;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Offers;

/// <summary>
/// Creates the <see cref="IContext"/> of a new offer: the tower or hero that it is about, or the rewards that it will pay. Also tells which offers
/// the player has a use for.
/// </summary>
public sealed class ContextFactory(
    OffersStorageIndexData data,
    CharactersStateData towerStates,
    HeroesStateData heroStates,
    TowersConfig towers,
    HeroesConfig heroes,
    RatingConfig rating,
    CardUpgrades upgrades,
    PlayerRank ranks,
    DateTimeService clock,
    Random random)
{
    /// <summary>
    /// The levels of towers for which <see cref="EOfferKind.RemainingOneCard"/> sells the last missing card. Each has a pack of its own.
    /// </summary>
    public static readonly int[] OneCardLevels = [7, 8, 9];

    private const int MiningDays = 30;

    /// <summary>The ids of towers that are never sold as <see cref="EOfferKind.LegendaryHot"/>, because the weekly summon has them.</summary>
    private static readonly int[] NeverHot = [17, 27];

    /// <summary>The daily rewards of a mine, one entry a day. Each is a tenth of its main reward.</summary>
    public static IReadOnlyList<InventoryItem> CalculateMiningReward(InventoryItem mainReward) =>
        [.. Enumerable.Repeat(new InventoryItem(mainReward) { Count = (int)MathF.Round(mainReward.Count * 0.1f) }, MiningDays)];

    /// <summary>
    /// Whether the offer has something for the player now. Some offers about a card can run several times at once, each about another card.
    /// </summary>
    public bool CanCreate(OfferFullData offer) => offer.Kind switch
    {
        EOfferKind.LegendaryHot or EOfferKind.NewHero or EOfferKind.InstantHeroUpgrade or EOfferKind.FastStart => GetCandidates(offer).Any(),
        EOfferKind.RemainingOneCard => !IsIdle(offer) && GetCandidates(offer).Count() >= OneCardLevels.Length,
        EOfferKind.LegendaryChoice => !IsIdle(offer) && GetCandidates(offer).Any(),
        _ => !IsIdle(offer) && !IsUseless(offer, null),
    };

    /// <summary>Creates the context of a new offer. What it is about is chosen at random, from what fits the player.</summary>
    public IContext Create(OfferFullData offer)
    {
        var (candidates, main, time) = (GetCandidates(offer).ToArray(), offer.Packs[0].Rewards is [var first, ..] ? first : null, clock.Now.Ticks);
        return offer.Kind switch
        {
            EOfferKind.LegendaryHot => new LegendaryHotContext(random.RandomElement(candidates)),
            EOfferKind.NewHero => new NewHeroRarityContext(random.RandomElement(candidates)),
            EOfferKind.InstantHeroUpgrade => new InstantHeroUpgradeContext(random.RandomElement(candidates)),
            EOfferKind.FastStart => new FastStartContext(random.RandomElement(candidates)),
            EOfferKind.RemainingOneCard => new RemainingOneCardContext(time, ChooseShort(candidates)),
            EOfferKind.Mine => new DelayedRewardContext(time,
                [.. CalculateMiningReward(main!).Select((reward, day) => new DelayedReward(clock.Today.AddDays(day + 1).Ticks, reward))]),
            EOfferKind.MoneyBox => new CrystalMoneyBoxContext(time, new(offer.Id, Half(main!), Half(main!))),
            EOfferKind.Labyrinth => new RewardsStateContext(time, new(new int[offer.Packs.Count])),
            _ => new DefaultContext(),
        };
    }

    /// <summary>The ids of the towers or heroes that the offer can be about now. Empty for offers that aren't about a card.</summary>
    public IEnumerable<int> GetCandidates(OfferFullData offer) => offer.Kind switch
    {
        EOfferKind.LegendaryHot => towers.GetReceivable(towerStates, offer.Rarity).Where(static tower => !tower.Found).Select(static tower => tower.Id)
            .Except(NeverHot).Except(Shown<LegendaryHotContext>(offer, static context => context.TowerId)),
        EOfferKind.LegendaryChoice => towers.GetReceivable(towerStates, offer.Rarity).Select(static tower => tower.Id).Where(id => !IsCompleteTower(id)),
        EOfferKind.FastStart => towers.GetReceivable(towerStates, offer.Rarity).Where(tower => tower.Found
            && tower.Level <= towers.GetOpenLevel(offer.Rarity)
            && GetMissingCards(tower) > 0)
            .Select(static tower => tower.Id).Except(Shown<FastStartContext>(offer, static context => context.TowerId)),
        EOfferKind.RemainingOneCard => towers.GetReceivable(towerStates, offer.Rarity)
            .Where(tower => tower.Found && OneCardLevels.Contains(tower.Level) && GetMissingCards(tower) == 1)
            .Select(static tower => tower.Id),
        EOfferKind.NewHero => heroes.Heroes
            .Where(hero => hero.RarityType == offer.Rarity && heroes.CanRandomHeroInRewards(hero.Id) && !heroStates.FindById(hero.Id).Found
                    && rating.GetNumberRankUnblockHero(hero.Id) is >= 0 and var rank && rank <= ranks.CurrentRank)
                .Select(static hero => hero.Id)
            .Except(Shown<NewHeroRarityContext>(offer, static context => context.HeroId)),
        EOfferKind.InstantHeroUpgrade =>
            heroes.Heroes.Where(hero => hero.RarityType == offer.Rarity && heroStates.FindById(hero.Id) is { Found: true, Level: <= 1 } state
                    && state.Cards < heroes.GetLevelDataForNextLevel(state.Level, hero.RarityType).CardsCount)
                .Select(static hero => hero.Id).Except(Shown<InstantHeroUpgradeContext>(offer, static context => context.HeroId)),
        _ => [],
    };

    /// <summary>Whether the player has no use for the offer any more, for example because its tower has reached the last level.</summary>
    public bool IsUseless(OfferFullData offer, IContext? context) => context switch
    {
        LegendaryHotContext { TowerId: var tower } => IsCompleteTower(tower),
        FastStartContext { TowerId: var tower } => IsCompleteTower(tower),
        RemainingOneCardContext { Items: var items } => items.All(item => item.IsGot || !IsOneCardShort(item.InventoryItem.SubType)),
        NewHeroRarityContext { HeroId: var hero } => IsCompleteHero(hero),
        InstantHeroUpgradeContext { HeroId: var hero } => IsCompleteHero(hero),
        _ => offer.Kind switch
        {
            EOfferKind.LegendaryChoice => !GetCandidates(offer).Any(),
            EOfferKind.Pack => offer.Packs[0].Rewards is [var main, ..] && !upgrades.CanUse(main),
            _ => false,
        },
    };

    /// <summary>
    /// The pack for the level that the tower has now, with cards of that tower. The player may have upgraded it since the offer came.
    /// </summary>
    public OfferPack GetPackFor(InventoryItem card, IReadOnlyList<OfferPack> packs) =>
        packs[Math.Clamp(towerStates.FindById(card.SubType).Level - OneCardLevels[0], 0, packs.Count - 1)].For(EInventoryType.CharacterCard, card.SubType);

    private static InventoryItem Half(InventoryItem item) => new(item) { Count = item.Count / 2 };

    private OneCardReward[] ChooseShort(int[] candidates)
    {
        random.Shuffle(candidates);
        return [.. candidates.Take(OneCardLevels.Length).Select(static tower => new OneCardReward(new(EInventoryType.CharacterCard, 1, tower), false))];
    }

    private bool IsIdle(OfferFullData offer) => data.IdleOffers.Exists(idle => idle.Id == offer.Id);

    private int GetMissingCards(CharacterState tower) =>
        towers.GetLevelDataForNextLevel(tower.Level, towers.GetConfigByTowerId(tower.Id).RarityType).CardsCount - tower.Cards;

    private bool IsOneCardShort(int tower) => !IsCompleteTower(tower) && GetMissingCards(towerStates.FindById(tower)) == 1;

    private bool IsCompleteTower(int id) => upgrades.IsComplete(towers.GetConfigByTowerId(id));

    private bool IsCompleteHero(int id) => upgrades.IsComplete(heroes.GetConfigByHeroId(id));

    /// <summary>The ids of the cards that must not be offered again yet: an offer about them runs now, or ended too short a while ago.</summary>
    private IEnumerable<int> Shown<T>(OfferFullData offer, Func<T, int> getId)
        where T : class, IContext =>
        data.IdleOffers.Select(static idle => idle.Context)
            .Concat(data.DisplayedOffersByMoments.Where(moment => offer.ContextRecurringHours == 0
                || !clock.IsBack(DateTimeService.Read(moment.DisplayedAt), clock.Now, TimeSpan.FromHours(offer.ContextRecurringHours + offer.DurationHours)))
                    .Select(static moment => moment.Context))
            .OfType<T>().Select(getId);
}
