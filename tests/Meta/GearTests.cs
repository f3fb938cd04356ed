/*
 * Checks the whole life of a piece of gear by tapping through the heroes' screen and the
 * workbench: building, wearing, upgrading, merging and taking off, and what happens when gold or
 * parts are lacking. The tests share the helpers OpenHeroes and Tap, and compare the screens with
 * the gear record and with what each deck wears. A new player is started for each test, and what
 * he needs is given to him directly.
 */
using Corvane.Meta.Equipment.Popups;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection;
using Corvane.Meta.Economy;
using Corvane.Meta.Players;
using Corvane.Tests.Playing;
using Corvane.Ui.Texts;
using Xunit;
using static Corvane.Data.EInventoryType;

namespace Corvane.Tests.Meta;

/// <summary>Builds, wears, upgrades and merges gear by mouse, as a player does who has never had any.</summary>
public sealed class GearTests : IDisposable
{
    private readonly Player _player = Player.InMenu();

    private EquipmentsStateData Record => _player.Get<EquipmentsStateData>();

    /// <summary>
    /// One dictionary per deck, from the kind of gear to the id of the piece worn, or null where
    /// the slot is empty.
    /// </summary>
    private Dictionary<EPieceEquipmentType, int?>[] Worn => _player.Get<DeckStateData>().Equipments;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Who_lacks_gold_is_led_to_it_and_back_to_his_gear_or_his_workbench()
    {
        var gear = _player.Get<EquipmentController>().AddState(EEquipmentType.Knife, 1);
        // With 200 parts of each kind, gold is the only thing missing, so both "Upgrade" and "Go"
        // must offer the way to the shop.
        _player.Get<InventoryItemsService>().ApplyReward(
            [.. Enum.GetValues<EPieceEquipmentType>().Select(static kind => new InventoryItem(EquipmentPiece, 200, (int)kind))], "test");
        OpenHeroes();
        Tap("Weapon slot");
        Tap($"{gear.EquipmentType} {gear.Id}");
        // The first tap on the empty slot offered the gear to choose from. Now that the knife is
        // worn, the same slot opens the knife itself.
        Tap("Weapon slot");
        GoToShopAndBack("Upgrade");
        Assert.Contains(_player.Open, static screen => screen is EquipmentScreen);

        Tap("Close");
        Tap("WORKBENCH");
        Tap("Helmet parts");
        GoToShopAndBack("Go");
        Assert.Contains(_player.Open, static screen => screen is EquipmentCollectionScreen);

        void GoToShopAndBack(string button)
        {
            Tap(button, 2);
            Tap("TO THE SHOP", 2);
            // Both screens have to be closed in the shop. Otherwise the checks after "BACK" would
            // pass even if nothing had been reopened.
            Assert.DoesNotContain(_player.Open, static screen => screen is EquipmentScreen or EquipmentCollectionScreen);
            Tap("BACK", 3);
        }
    }

    [Fact]
    public void Who_lacks_parts_reads_how_many_and_what_brings_them()
    {
        var gear = _player.Get<EquipmentController>().AddState(EEquipmentType.Knife, 1);
        OpenHeroes();
        Tap("Weapon slot");
        Tap($"{gear.EquipmentType} {gear.Id}");
        Tap("Weapon slot");
        Tap("Upgrade", 2);
        Assert.True(_player.Sees("NOT ENOUGH") && _player.Texts.Any(static text => text.Contains("gear parts")));
        _player.Tap("Close");
        _player.Wait(1);
        Tap("Close");

        Tap("WORKBENCH");
        Tap("Helmet parts");
        Tap("Go", 2);
        // Building takes 100 parts and the player has none.
        Assert.True(_player.Sees("100 MISSING"));
    }

    [Fact]
    public void Built_worn_raised_merged_and_taken_off()
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(SoftCurrency, 1100), new(EquipmentPiece, 110, (int)EPieceEquipmentType.Helmet)], "test");
        OpenHeroes();

        // Nothing to wear yet: the way leads to the workbench.
        Tap("Helmet slot");
        Tap("First answer");
        // If the player hesitates, the list scrolls to the workbench and a finger points at it.
        _player.WaitUntil(() => _player.PointedAt?.Name == "Workbench");
        Tap("Helmet slot");
        Tap("Second answer");
        Tap("Helmet parts");
        Tap("Go", 3);
        // Building has cost 1000 of the 1100 gold and 100 of the 110 parts, which leaves the 100
        // and 10 checked below.
        var built = Assert.Single(Record.States);
        Assert.Equal((100, 10), (_player.Get<PlayerCurrencyData>().SoftCurrency.Value, Record.Pieces[EPieceEquipmentType.Helmet]));
        _player.Tap(500, 1850);
        _player.Wait(1);
        // This button doesn't have to appear, so it is tapped only when it is there.
        if (_player.Sees("OK")) Tap("OK");
        Tap("×");

        Tap("Helmet slot");
        Tap($"{built.EquipmentType} {built.Id}");
        Assert.Equal(built.Id, Worn[0][EPieceEquipmentType.Helmet]);
        Tap("Helmet slot");
        Tap("Upgrade", 4);
        Assert.Equal(2, built.Level);
        _player.Tap(500, 1850);
        _player.Wait(1);
        Tap("Close");

        // At the last level of a rarity, only a merge with a second piece of gear leads on.
        built.Level = 5;
        var second = _player.Get<EquipmentController>().AddState(built.EquipmentType, 1);
        Tap("Deck 2");
        Tap("Deck 1");
        Tap("Helmet slot");
        Tap("Merge", 2);
        Tap($"{second.EquipmentType} {second.Id}");
        Tap("Merge", 4);
        _player.Tap(500, 1850);
        _player.Wait(1);
        Tap("×");
        // One of the two pieces is gone and the other has level 6. The deck must hold the id of
        // the one that is left, or it would wear gear that no longer exists.
        var merged = Assert.Single(Record.States);
        Assert.Equal((6, merged.Id), (merged.Level, Worn[0][EPieceEquipmentType.Helmet]));

        // Worn in two decks, taken off in one.
        Tap("Deck 3");
        Tap("Helmet slot");
        Tap($"{merged.EquipmentType} {merged.Id}");
        Tap("Deck 1");
        Tap("Helmet slot");
        Tap("Select");
        // Deck 3, at index 2, still wears the helmet, while Deck 1 has lost it. Deck 1 is the one
        // selected, so the user data built below contains no gear.
        Assert.Equal([null, null, merged.Id, null, null], Worn.Select(static deck => deck[EPieceEquipmentType.Helmet]));
        Assert.Empty(_player.Get<PlayersDataBuilder>().CreateUser().Equipments);
    }

    [Fact]
    public void What_weakens_the_rival_promises_nothing_to_ones_own_towers()
    {
        var texts = _player.Get<LocalizationManager>();
        // Holds in both directions: a description that speaks of the rival needs gear that hinders
        // him, and gear that hinders him needs such a description. This rests on the wording of
        // the loaded texts.
        Assert.All(_player.Get<EquipmentsConfig>().Items, gear => Assert.Equal(
            texts.GetLocalization(gear.DescriptionKey).Contains("rival", StringComparison.Ordinal), EquipmentHelper.HindersRival(gear.EquipmentType)));
    }

    private void OpenHeroes()
    {
        Tap(nameof(CardsScreen));
        Tap("SWAP", 2);
    }

    /// <summary>
    /// The wait lets the screen settle before the next tap or check; steps with a longer show pass
    /// a higher value.
    /// </summary>
    private void Tap(string what, float wait = 1.2f)
    {
        _player.Tap(what);
        _player.Wait(wait);
    }
}
