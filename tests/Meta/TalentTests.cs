/*
 * Buys and picks the talents of one tower through the screens, as a player does. The tests set the
 * level of the card first and then call Open, because the talents tab shows what that level
 * allows. Pick reads about a talent by tapping its name, and Buy pays with gold and closes the
 * popup that follows. Money and the user built for a battle show the result.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Collection.Talents;
using Corvane.Meta.Economy;
using Corvane.Meta.Players;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;
using static Corvane.Data.EInventoryType;

namespace Corvane.Tests.Meta;

public sealed class TalentTests : IDisposable
{
    private const int Tower = TowerIds.Boy;

    private readonly Player _player = Player.InMenu();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_section_is_bought_for_all_decks_and_chosen_for_one()
    {
        // Enough gold, and one token too few.
        var price = _player.Get<GameConfig>().TalentsConfig.GetPrice(6)!;
        _player.Get<CharactersStateData>().FindById(Tower).Level = 6;
        // The first section costs 490 gold and 9 tokens, so 8 tokens are one too few. The tap must
        // lead to a popup and leave both amounts as they are.
        Give([new(SoftCurrency, 5000), new(CustomCurrency, 8, (int)ECustomCurrency.TalentToken)]);
        Open();
        _player.Tap("For gold");
        _player.Wait(1);
        _player.Tap("Close");
        _player.Wait(0.6f);
        Assert.Equal((5000, 8), Money());
        Assert.Empty(_player.Get<PlayersDataBuilder>().CreateUser().Talents);

        // One token completes the 9 for the first section and the rest is the price of the second.
        // After both purchases, exactly none may be left.
        Give([new(CustomCurrency, 1 + price.TalentToken.Count, (int)ECustomCurrency.TalentToken)]);
        Buy();
        Assert.All(_player.Get<DeckStateData>().Decks, static deck => Assert.Equal(["1_1_1"], deck.TalentIds));
        // Who has read about the second talent of a section gets that one, but only in his present deck.
        Pick("1_2_2");
        Buy();
        Assert.Equal((5000 - 490 - price.SoftCurrency.Count, 0), Money());
        // The user for a battle is built from the current deck, so this shows what would really be
        // played.
        Assert.Equal(["1_1_1", "1_2_2"], _player.Get<PlayersDataBuilder>().CreateUser().Talents);

        // Changing between the talents of a section that is open takes a tap only, with no
        // purchase in between.
        Pick("1_2_1");
        Assert.Equal(["1_1_1", "1_2_1"], _player.Get<PlayersDataBuilder>().CreateUser().Talents);
        Pick("1_2_2");
        _player.Get<DeckStateData>().CurrentDeckIndex = 3;
        // The fourth deck wasn't the current one when 1_2_2 was picked. It still has 1_2_1, the
        // first talent of the section, from the purchase.
        Assert.Equal(["1_1_1", "1_2_1"], _player.Get<PlayersDataBuilder>().CreateUser().Talents);
        // The third section only opens at a higher level of the card.
        Assert.False(_player.Sees("For gold"));
    }

    [Fact]
    public void Nobody_is_asked_to_pay_for_another_talent_than_the_one_he_reads_about()
    {
        _player.Get<CharactersStateData>().FindById(Tower).Level = 3;
        Open();
        Assert.True(_player.Sees("For gems"));
        // At level 3, only the first section can be bought. Reading about a talent of the second
        // one must hide the button, or the player would pay for the first section while looking at
        // the second.
        Pick("1_2_2");
        Assert.False(_player.Sees("For gems"));
        Pick("1_1_1");
        Assert.True(_player.Sees("For gems"));
    }

    [Fact]
    public void A_card_shows_the_price_of_its_next_talents_at_once()
    {
        // Level 6 with no section opened means that a purchase is possible from the start. The
        // price must be there without a tap on a talent.
        var card = _player.Get<CharactersStateData>().FindById(Tower);
        (card.Level, card.LastOpenedTalentSectionIndex) = (6, 0);
        Open();
        Assert.True(_player.Sees("For gems"));
    }

    [Fact]
    public void Who_lacks_gems_for_talents_is_led_to_them_and_back()
    {
        _player.Get<CharactersStateData>().FindById(Tower).Level = 3;
        Open();
        foreach (var step in new[] { "For gems", "TO THE SHOP", "BACK" })
        {
            _player.Tap(step);
            _player.Wait(2);
        }
        // CanTap asks for more than Sees: after the way back, the button must also be within
        // reach.
        Assert.True(_player.CanTap("For gems"));
    }

    private void Pick(string talent) => _player.Tap(_player.Get<Corvane.Ui.Texts.LocalizationManager>().GetLocalization($"Talents/{talent}_NAME"));

    private void Buy()
    {
        _player.Tap("For gold");
        _player.Wait(0.5f);
        // The first tap of a double tap skips the entrance. The second one doesn't close the popup unread.
        foreach (var pause in new[] { 0.1f, 0.6f })
        {
            // The two taps are 0.1 seconds apart. After the second, 0.6 seconds are enough for the
            // popup to close if it took that tap as a farewell, and the check below would notice.
            _player.Tap(500, 1850);
            _player.Wait(pause);
        }
        Assert.Contains(_player.Open, static screen => screen is TalentsOpenScreen);
        // This third tap does close the popup, so the next Pick or Buy finds the talents again.
        _player.Tap(500, 1850);
        _player.Wait(0.6f);
    }

    private void Open()
    {
        _player.Tap(nameof(CardsScreen));
        _player.Wait(1);
        _player.Get<Screens>().ShowScreenOnMainLayer<CharacterScreen>(
            screen => screen.Initialize(_player.Get<GameConfig>().TowersConfig.GetConfigByTowerId(Tower)));
        // The tab can only be tapped once the screen has come in.
        _player.Wait(1.2f);
        _player.Tap("Talents tab");
        _player.Wait(0.3f);
    }

    private void Give(InventoryItem[] items) => _player.Get<InventoryItemsService>().ApplyReward(items, "test");

    private (int Gold, int Tokens) Money() =>
        (_player.Get<PlayerCurrencyData>().SoftCurrency.Value, _player.Get<CurrencyService>().GetCurrencyCount(ECustomCurrency.TalentToken));
}
