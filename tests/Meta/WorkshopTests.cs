/*
 * Builds, upgrades, merges and dismantles hero gear in a StartedGame and checks what that does to
 * items, pieces, soft currency and the decks that wear the gear. Give supplies the means through
 * the inventory, Workshop spends them, and Record and Decks show the outcome. One test does
 * thousands of random actions and then reopens the game on the same folder to compare what was
 * saved; the others follow single prices and rules.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection;
using Corvane.Meta.Economy;
using Corvane.Meta.Equipment;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class WorkshopTests : IDisposable
{
    /// <summary>
    /// The random test picks from these with Next(4), so a further kind needs that number raised
    /// too.
    /// </summary>
    private static readonly EPieceEquipmentType[] Kinds =
        [EPieceEquipmentType.Gadget, EPieceEquipmentType.Weapon, EPieceEquipmentType.Helmet, EPieceEquipmentType.Backpack];

    private readonly string _folder = TestFolder.Create();
    /// <summary>
    /// Replaced when a test reopens the game. The properties below ask it anew each time, so they
    /// follow to the new one, and Dispose closes whichever is current.
    /// </summary>
    private StartedGame _game;

    public WorkshopTests() => _game = new(_folder);

    private Workshop Workshop => _game.Get<Workshop>();

    private EquipmentsStateData Record => _game.Get<EquipmentsStateData>();

    private DeckStateData Decks => _game.Get<DeckStateData>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_collection_tells_when_an_item_can_be_built()
    {
        var (news, told) = (_game.Get<CollectionNews>(), 0);
        // told changes only when the news reports a change, so the 1 below proves that it was
        // announced. A backpack costs 1000 soft currency and 100 pieces, so the currency alone
        // isn't enough.
        news.Changed.Listen(() => told = news.CountUpgrades(EDeckTabType.Hero));
        Give(EInventoryType.SoftCurrency, 1000);
        Assert.Equal(0, told);
        Give(EInventoryType.EquipmentPiece, 100, (int)EPieceEquipmentType.Backpack);
        Assert.Equal(1, told);
    }

    [Theory]
    [InlineData(20, 0)] // of another rarity
    [InlineData(3, 1)]
    public void The_collection_calls_for_a_merge_only_if_there_is_one(int level, int calls)
    {
        _game.Get<EquipmentController>().AddState(EEquipmentType.Pistol, 5);
        _game.Get<EquipmentController>().AddState(EEquipmentType.Pistol, level);
        // Levels 3 and 5 share a rarity, and the pair counts as one call, not one for each pistol.
        Assert.Equal(calls, _game.Get<CollectionNews>().CountUpgrades(EDeckTabType.Hero));
    }

    [Fact]
    public void Whatever_is_done_nothing_is_free_lost_or_doubled()
    {
        var random = new Random(7);
        foreach (var kind in Kinds) Give(EInventoryType.EquipmentPiece, 40_000, (int)kind);
        Give(EInventoryType.SoftCurrency, 900_000);
        for (var i = 0; i < 4000; i++)
        {
            var item = Record.States.Count > 0 ? Record.States[random.Next(Record.States.Count)] : null;
            // Without items only 0 can be drawn, which builds. The other cases can therefore rely
            // on item not being null.
            switch (random.Next(item is null ? 1 : 6))
            {
                case 0: Workshop.TryBuild(Kinds[random.Next(4)], random.Next(4)); break;
                // Dismantles only above 60 items, so that the stock can grow; otherwise this draw
                // does nothing.
                case 1 when Record.States.Count > 60: Workshop.TryDismantle(item!); break;
                // Both may be the same item, which must not be merged with itself into something
                // new.
                case 2: Workshop.TryMerge(item!, Record.States[random.Next(Record.States.Count)]); break;
                case 3: Decks.ChangeCurrentDeckEquipment(EquipmentHelper.GetPieceType(item!.EquipmentType), random.Next(3) == 0 ? null : item.Id); break;
                case 4: Decks.CurrentDeckIndex = random.Next(DeckStateData.DecksCount); break;
                // Asks for the highest level that can be reached or for one beyond it, which must
                // not drive the currency or pieces below zero.
                case 5: Workshop.TryUpgrade(item!, Workshop.GetMaxUpgradeLevel(item!) + random.Next(2)); break;
            }
            // Merging whenever possible brings items to high levels. First throws if there is no
            // partner, so this also checks that both forms of CanMerge agree.
            if (Record.States.Find(Workshop.CanMerge) is { } ready) Workshop.TryMerge(ready, Record.States.First(other => Workshop.CanMerge(ready, other)));

            Assert.All(Kinds, kind => Assert.True(Record.Pieces[kind] >= 0));
            Assert.True(_game.Get<PlayerCurrencyData>().SoftCurrency.Value >= 0);
        }

        Assert.Equal(Record.States.Count, Record.States.Select(item => item.Id).Distinct().Count());
        // Shows that the random run got far enough to test higher levels too.
        Assert.Contains(Record.States, item => item.Level > 15);
        Assert.All(Record.States, item =>
        {
            // An item has one effect more than the number of its rarity, and None is among them.
            // At rarity 0, None is thus the only one.
            Assert.Equal((int)EquipmentHelper.GetRarityType(item.Level) + 1, item.EffectsOnFactions.Count);
            Assert.Contains(EFactionType.None, item.EffectsOnFactions);
        });
        // FindById must still find each worn item, so gear that was merged or dismantled can't
        // stay in a deck.
        foreach (var (kind, id) in Decks.Equipments.SelectMany(worn => worn).Where(slot => slot.Value is not null))
            Assert.Equal(kind, EquipmentHelper.GetPieceType(Record.FindById(id!.Value)!.EquipmentType));

        var before = Describe();
        _game.Dispose();
        _game = new(_folder);
        Assert.Equal(before, Describe());
    }

    [Fact]
    public void What_is_built_costs_its_price_and_gives_pieces_when_it_is_taken_apart()
    {
        Give(EInventoryType.SoftCurrency, 5000);
        Give(EInventoryType.EquipmentPiece, 500, (int)EPieceEquipmentType.Backpack);
        var before = Wealth.Of(_game);
        var built = Workshop.TryBuild(EPieceEquipmentType.Backpack, 3);
        var after = Wealth.Of(_game);
        // Three backpacks at 1000 gold and 100 pieces each.
        Assert.Equal("gold -3000, equipment +3, Backpack pieces -300", Wealth.Difference(before, after));
        Decks.ChangeCurrentDeckEquipment(EPieceEquipmentType.Backpack, built[0].Id);
        var pieces = Workshop.TryDismantle(built[0])!;
        Assert.Null(Decks.CurrentEquipments()[EPieceEquipmentType.Backpack]);
        // Measured from after the build: dismantling returns pieces but no gold.
        Assert.Equal($"equipment -1, Backpack pieces +{pieces.Count}", Wealth.Difference(after, Wealth.Of(_game)));
        Assert.False(Workshop.TryUpgrade(built[0], 2));
    }

    [Fact]
    public void Several_levels_at_once_cost_as_much_as_one_by_one()
    {
        Give(EInventoryType.EquipmentPiece, 200, (int)EPieceEquipmentType.Weapon);
        Give(EInventoryType.SoftCurrency, 2000);
        var controller = _game.Get<EquipmentController>();
        var (single, whole) = (controller.AddState(EEquipmentType.Knife, 1), controller.AddState(EEquipmentType.Knife, 1));

        for (var level = 2; level <= 5; level++) Assert.True(Workshop.TryUpgrade(single, level));
        var half = (Record.Pieces[EPieceEquipmentType.Weapon], _game.Get<PlayerCurrencyData>().SoftCurrency.Value);
        Assert.True(Workshop.TryUpgrade(whole, Workshop.GetMaxUpgradeLevel(whole)));

        // half is what the first knife left over, so the second must take the same again. If the
        // first took 40 of 200 pieces, half is 160 and 120 must remain.
        Assert.Equal(
            (200 - 2 * (200 - half.Item1), 2000 - 2 * (2000 - half.Value)),
            (Record.Pieces[EPieceEquipmentType.Weapon], _game.Get<PlayerCurrencyData>().SoftCurrency.Value));
        // At the last level of a rarity, only a merge leads on. The decks that wore one of the two then wear the merged gear.
        Assert.False(Workshop.TryUpgrade(whole, 6));
        Decks.ChangeCurrentDeckEquipment(EPieceEquipmentType.Weapon, single.Id);
        Decks.CurrentDeckIndex = 2;
        Decks.ChangeCurrentDeckEquipment(EPieceEquipmentType.Weapon, whole.Id);
        var merged = Workshop.TryMerge(single, whole)!;
        Assert.Equal(6, merged.Level);
        Assert.Null(Workshop.TryMerge(single, whole));
        // The first and third decks wore one knife each, and both now point to the merged one.
        Assert.Equal([merged.Id, null, merged.Id, null, null], Decks.Equipments.Select(worn => worn[EPieceEquipmentType.Weapon]));
    }

    private void Give(EInventoryType type, int count, int subType = 0) => _game.Get<InventoryItemsService>().ApplyReward([new(type, count, subType)], "test");

    /// <summary>
    /// Whatever the comparison after reopening should cover has to be listed here.
    /// </summary>
    private string Describe() => string.Join('\n',
        Record.States.Select(item => $"{item.Id} {item.EquipmentType} {item.Level} {item.FactionSet} {string.Join(',', item.EffectsOnFactions)}")
            .Concat(Decks.Equipments.Select(worn => string.Join(' ', worn)))
            .Concat(Kinds.Select(kind => $"{kind} {Record.Pieces[kind]}")));
}
