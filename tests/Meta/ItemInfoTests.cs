/*
 * Opens the page that explains an item, through InventoryItemScreenService, and checks which texts
 * the player can read there. Each test starts its own game in the menu and waits a second after
 * opening a page before it looks at the texts. The first test goes through all of Items in a
 * single game, so it has to close each page before it opens the next.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Platform;
using Corvane.Meta.Rewards;
using Corvane.Tests.Playing;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class ItemInfoTests
{
    /// <summary>Kinds of items, each with a text that a new player reads on the page about it.</summary>
    private static readonly (InventoryItem Item, string Sees)[] Items =
    [
        (new(EInventoryType.CharacterCardRarity, 1, (int)ERarityType.Legendary), "Sheriff"),
        (new(EInventoryType.HeroCardRarity, 1, (int)ERarityType.Legendary), "Sister Storm"),
        (new(EInventoryType.EquipmentPiece, 5, (int)EPieceEquipmentType.Weapon), "Pocket Knife"),
        (new(EInventoryType.CustomCurrency, 1, (int)ECustomCurrency.XDna), "DNA SAMPLES"),
        (new(EInventoryType.Chest, 1, 6), "WINNER'S CHEST"),
        (new(EInventoryType.Equipment, 10, (int)EEquipmentType.Knife), "POCKET KNIFE"),
        (new(EInventoryType.CharacterCard, 5, TowerIds.Boy), "SQUIRT"),
        (new(EInventoryType.Emoji, 1, 9), "A reward of the golden pass\nBackyard Heroes"),
        (new(EInventoryType.AvatarFrame, 1, 122), "A reward at the end of a season\nVeteran I"),
        (new(EInventoryType.GoldenTicket, 1), "GOLDEN TICKETS"),
    ];

    [Fact]
    public void Whatever_can_be_got_can_be_looked_at()
    {
        using var player = Player.InMenu();
        var screens = player.Get<InventoryItemScreenService>();
        foreach (var (item, name) in Items)
        {
            // The returned task is completed when the page has closed. Waiting for it below keeps
            // the texts of one item from being found on the page of the next.
            var closed = screens.TryOpenInventoryItemInfoScreen(item);
            player.Wait(1);
            Assert.True(player.Sees(name), $"{item}: {string.Join(" | ", player.Texts)}");
            // A brace in a visible text would be a placeholder that nobody has filled in.
            Assert.DoesNotContain(player.Texts, static text => text.Contains('{'));
            player.Loop.KeyDown(Key.Escape);
            player.WaitUntil(() => closed.IsCompleted);
        }
    }

    /// <summary>The page about a random card lists the towers that it can bring. A player must not pay for one that he can't get yet.</summary>
    [Fact]
    public void Only_what_the_rank_has_opened_is_shown_as_a_prize()
    {
        using var player = Player.InMenu();
        // Set before the page opens, so that the page and the expected list are built from the
        // same progress.
        player.Get<PlayerRatingData>().MaxRatingPoints.Value = 800;
        player.Get<InventoryItemScreenService>().TryOpenInventoryItemInfoScreen(new(EInventoryType.CharacterCardRarity, 1, (int)ERarityType.Legendary));
        player.Wait(1);
        var (towers, texts) = (player.Get<TowersConfig>(), player.Get<LocalizationManager>());
        var open = towers.GetReceivable(player.Get<CharactersStateData>(), ERarityType.Legendary).Select(static tower => tower.Id).ToArray();
        // Goes through all towers and keeps those whose translated name is on the page, so one too
        // many fails as well as one too few. The order is compared too, so GetReceivable has to
        // keep the order of Towers.
        Assert.Equal(open, towers.Towers.Where(tower => player.Sees(texts.GetLocalization(tower.NameKey))).Select(static tower => tower.Id));
        // Without the lower bound, an empty page would match an empty list.
        Assert.InRange(open.Length, 1, 6);
    }

    [Fact]
    public void A_piece_of_gear_in_a_list_shows_what_it_does()
    {
        using var player = Player.InMenu();
        player.Get<InventoryItemScreenService>().TryOpenInventoryItemInfoScreen(new(EInventoryType.EquipmentPiece, 5, (int)EPieceEquipmentType.Gadget));
        player.Wait(1);
        // Leads from the page about gadget parts, which lists the pieces, to the page of a single
        // piece.
        player.Tap("Spotter Drone");
        player.Wait(1);
        Assert.True(player.Sees("SPOTTER DRONE"));
        // It is not the player's: he can neither wear nor raise it.
        Assert.False(player.Sees("UPGRADE"));
    }
}
