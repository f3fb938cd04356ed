/*
 * Checks that saves in older forms are carried over into today's records. Each test writes a
 * save.json by hand and then starts a game on that folder, which loads and converts it. The file
 * has to be there before the game starts.
 */
using System.Text.Json;
using Corvane.Data.Records;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

/// <summary>Loads a small example of each older form of the save.</summary>
public sealed class MigrationTests
{
    private readonly string _folder = TestFolder.Create();

    /// <summary>
    /// Broken values must not stop the others. In a list of avatars the unreadable entry is
    /// dropped, while in a deck it becomes 0, so the towers after it keep their places. A number
    /// that can't be read is only logged.
    /// </summary>
    [Fact]
    public void Values_that_had_keys_of_their_own_move_into_the_records_once()
    {
        Write(new()
        {
            ["ver"] = "0.9.1",
            ["inited"] = "1",
            ["account_id"] = "0b386363-1111-2222-3333-444444444444",
            ["soft_currency"] = "1234",
            ["custom_currency"] = "20,4",
            ["chip_currency"] = "50",
            ["music_enable_key"] = "0",
            ["launch_date"] = new DateTime(2024, 5, 6, 7, 8, 9, DateTimeKind.Utc).ToBinary().ToString(),
            ["avatars_ids"] = "3,x,5",
            ["user_deck"] = "21,x,5",
            ["completed_battles"] = "17",
            ["rating_points"] = "no number",
        });
        using (var game = new StartedGame(_folder))
        {
            Assert.Equal("0b386363", game.Get<PlayerAccountData>().ShortAccountId);
            Assert.False(game.Get<ApplicationSettingsData>().MusicEnable.Value);
            Assert.Equal(2024, game.Get<ApplicationLaunchData>().FirstLaunchDate.Year);
            Assert.Equal([3, 5], game.Get<InventoryItemsData>().AvatarsIds.Take(2));
            Assert.Equal([21, 0, 5], game.Get<PvpPlayersData>().UserDeck.Value);
            Assert.Equal(17, game.Get<BattleResultsData>().CommonCompletedBattles.Value);
            Assert.Contains(game.Log.Lines, static line => line.Contains("Unable to migrate rating_points"));
            Assert.Equal(1234, game.Get<PlayerCurrencyData>().SoftCurrency.Value);
            // The chips move into the first custom currency: 20 + 50 = 70.
            Assert.Equal([70, 4], game.Get<PlayerCurrencyData>().CustomCurrency.Take(2));
            game.Get<PlayerCurrencyData>().SoftCurrency.Value = 9;
            game.Get<Corvane.Data.Saves.LocalStorage>().Save(game.Get<PlayerCurrencyData>());
        }
        // The second start must not convert again. The old soft currency would bring back 1234 in
        // place of 9, and adding the chips once more would make 120 out of 70.
        using (var game = new StartedGame(_folder))
            Assert.Equal((9, 70), (game.Get<PlayerCurrencyData>().SoftCurrency.Value, game.Get<PlayerCurrencyData>().CustomCurrency[0]));
    }

    [Fact]
    public void Decks_without_talents_get_room_for_them()
    {
        // The record is JSON text inside a JSON string. Ind counts from 0, so 1 picks the second
        // deck, and the last deck is null to show that a missing one does no harm.
        Write(new() { ["deck_state"] = """{"Ind":1,"Decks":[[21,3,5,6,1],[1,3,5,6,21],[21,3,5,6,1],null]}""" });
        using var game = new StartedGame(_folder);
        var decks = game.Get<DeckStateData>();
        Assert.Equal([1, 3, 5, 6, 21], decks.CurrentDeck.TowerIds);
        Assert.Equal(DeckStateData.DecksCount, decks.Decks.Length);
    }

    private void Write(Dictionary<string, string> values) => File.WriteAllText(Path.Combine(_folder, "save.json"), JsonSerializer.Serialize(values));
}
