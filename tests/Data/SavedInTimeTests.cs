/*
 * Each case starts from a veteran's game in its own folder, to which the constructor adds gear,
 * currencies and cards before it saves everything and counts the badges. A test then takes one
 * kind of reward or calls one function from Goods. Check asks SavedState for changes that were not
 * saved, and compares the badges with the counts that their Changed events have kept up to date.
 * The test of rewards also starts a second game from the same folder, to compare what the player
 * owns.
 */
using Autofac;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Collection.Talents;
using Corvane.Meta.Dna;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Equipment;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.TestSite;
using Corvane.Tests.Playing;
using Corvane.Ui.Items;
using Xunit;

namespace Corvane.Tests.Data;

/// <summary>
/// Claims and buys everything, and checks that the game saves all changes in the same frame. Otherwise, a crash would let the player claim a reward
/// twice, or lose what he has paid for. All badges have to follow at once, too.
/// </summary>
public sealed class SavedInTimeTests : IDisposable
{
    /// <summary>What a player can pay for, by name. The function buys it, and returns whether that worked.</summary>
    private static readonly Dictionary<string, Func<StartedGame, bool>> Goods = new()
    {
        ["level of a tower"] = static game => game.Get<CardUpgrades>().TryUpgrade(game.Get<TowersConfig>().GetConfigByTowerId(21)),
        ["level for notes"] = static game => game.Get<CardUpgrades>().TryUpgradeWithNotes(game.Get<TowersConfig>().GetConfigByTowerId(21)),
        ["level of a hero"] = static game => game.Get<CardUpgrades>().TryUpgrade(game.Get<HeroesConfig>().GetConfigByHeroId(1)),
        ["talent"] = static game => game.Get<TalentSections>().TryOpen(1, forGems: false),
        ["experiment"] = static game => game.Get<DnaController>().TryExperiment() is not null,
        ["new gear"] = static game => game.Get<Workshop>().TryBuild(EPieceEquipmentType.Weapon, 1).Count > 0,
        ["level of gear"] = static game => game.Get<Workshop>().TryUpgrade(game.Get<EquipmentsStateData>().States[0], 2),
        ["merged gear"] = static game =>
            game.Get<Workshop>().TryMerge(game.Get<EquipmentsStateData>().States[1], game.Get<EquipmentsStateData>().States[2]) is not null,
        ["pieces of gear"] = static game => game.Get<Workshop>().TryDismantle(game.Get<EquipmentsStateData>().States[0]) is not null,
        ["card of the trader"] = static game => game.Get<PurchaseService>().Buy(game.Get<Trader>().GetProducts()[0]).IsDone,
        ["golden pass"] = static game => game.Get<PurchaseService>().Buy(game.Get<BattlePassController>().PremiumDeals[0]).IsDone,
        ["golden champions pass"] = static game => game.Get<PurchaseService>().Buy(game.Get<ChampionsBattlePassController>().PremiumDeals[0]).IsDone,
        ["golden crit road"] = static game => game.Get<PurchaseService>().Buy(game.Get<CritRewardsService>().PassDeal).IsDone,
        ["tester pass"] = static game => game.Get<PurchaseService>().Buy(game.Get<TestSitePass>().PassDeal).IsDone,
    };

    /// <summary>
    /// Stays the same for the whole case, so that a game started later reads the save of the one
    /// before.
    /// </summary>
    private readonly string _folder = TestFolder.Create();

    /// <summary>What each badge shows.</summary>
    private readonly Dictionary<INews, (int Ready, int New, int ForBreak)> _badges;

    /// <summary>
    /// The test of rewards replaces the game, and Dispose closes the one that is in this field at
    /// the end.
    /// </summary>
    private StartedGame _game;

    public SavedInTimeTests()
    {
        _game = new(_folder);
        Veteran.Play(_game);
        _game.Get<CharactersStateData>().FindById(21).Level = 5;
        // Goods picks gear by its index in States, up to States[2] for merging, so at least three
        // pieces have to be there.
        foreach (var level in new[] { 1, 5, 5 }) _game.Get<EquipmentController>().AddState(EEquipmentType.Pistol, level);
        // Pays for the entries in Goods. The ids have to match them: cards of tower 21, cards of
        // hero 1 and pieces for a weapon.
        _game.Get<InventoryItemsService>().ApplyReward(
            [
                new(EInventoryType.SoftCurrency, 100_000), new(EInventoryType.HardCurrency, 10_000), new(ECustomCurrency.TalentToken, 100),
                new(ECustomCurrency.XDna, 1), new(ECustomCurrency.SurvivalNote, 5), new(EInventoryType.CharacterCard, 500, 21),
                new(EInventoryType.HeroCard, 500, 1), new(EInventoryType.EquipmentPiece, 500, (int)EPieceEquipmentType.Weapon),
            ],
            "test");
        // Saves the preparation, so that Check finds only what the tested action has left unsaved.
        _game.Get<DataSaver>().SaveAllData();
        _badges = _game.Get<IEnumerable<INews>>().ToDictionary(static news => news, Count);
        // Counts again only when the badge reports a change. A badge that changes silently keeps
        // its old numbers here, and that is how Check finds it.
        foreach (var news in _badges.Keys) news.Changed.Listen(() => _badges[news] = Count(news));
    }

    public static TheoryData<string> Rewards => [.. Veteran.Kinds];

    public static TheoryData<string> Purchases => [.. Goods.Keys];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Rewards))]
    public void What_was_taken_is_the_players_and_does_not_wait_again(string kind)
    {
        // TakeAll returns the kinds that it has taken. If the veteran had nothing of this kind
        // waiting, the test would fail here instead of passing idly.
        Assert.Equal([kind], Veteran.TakeAll(_game, kind));
        // Has to come before the restart, while this game still holds the changes that may be
        // unsaved.
        Check();
        var owned = Wealth.Of(_game);
        _game.Dispose();
        _game = new(_folder);
        Assert.Equal("", Wealth.Difference(owned, Wealth.Of(_game)));
        // A reward that is offered again after the restart was paid out without being marked as
        // taken in the save.
        Assert.Empty(Veteran.TakeAll(_game, kind));
    }

    [Theory]
    [MemberData(nameof(Purchases))]
    public void What_was_paid_for_is_the_players(string good)
    {
        // A purchase that fails changes nothing, and Check alone would then pass.
        Assert.True(Goods[good](_game));
        Check();
    }

    private static (int Ready, int New, int ForBreak) Count(INews news) => (news.Ready, news.New, news.ForBreak);

    /// <summary>
    /// If a badge was last counted as (1, 0, 0) and now shows (0, 0, 0) without having raised
    /// Changed, it is reported as old.
    /// </summary>
    private void Check()
    {
        Faults.MustBeNone(SavedState.FindForgotten(_game.Get<ILifetimeScope>()));
        Faults.MustBeNone(
            _badges.Where(static badge => badge.Value != Count(badge.Key)).Select(static badge => $"The badge of {badge.Key.GetType().Name} is old"));
    }
}
