using System.Text.Json;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Data.Records.Quests;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Tests.Playing;
using R3;
using Xunit;

namespace Corvane.Tests.Data;

public sealed class SavedRecordsTests : IDisposable
{
    private readonly string _folder = TestFolder.Create();
    private readonly TestLog _log = new();
    private readonly KeyValueStore _store;
    private readonly LocalStorage _storage;

    public SavedRecordsTests()
    {
        _store = new(Path.Combine(_folder, "save.json"), _log);
        _storage = new(_store, new(_store, new()), _log);
    }

    public void Dispose() => _store.Dispose();

    [Fact]
    public void Every_record_comes_back_from_the_file_as_it_went_in()
    {
        foreach (var type in SavedRecords.Types)
        {
            var record = Create(type);
            var key = SavedRecords.KeyOf(record);
            Save(record);
            using var defaults = JsonDocument.Parse(_store.GetString(key));
            var example = Path.Combine(AppContext.BaseDirectory, "Data", "Saved", key + ".json");
            Assert.True(File.Exists(example), $"tests/Data/Saved/{key}.json has to show the record with no value at its default. Those are "
                + $"{_store.GetString(key)}");
            var text = File.ReadAllText(example).TrimEnd();

            _store.SetString(key, text);
            _storage.Load(record);
            Save(record);

            var saved = _store.GetString(key);
            var kept = SavedState.Read(key, saved);
            var lost = SavedState.Read(key, text).Where(value => kept.GetValueOrDefault(value.Key) != value.Value).Select(static value => value.Key).ToArray();
            Assert.True(
                lost.Length == 0, $"What players have in {string.Join(", ", lost)} is lost. A renamed property keeps its old name in [JsonPropertyName].");
            Assert.Equal(text, saved);
            using var values = JsonDocument.Parse(saved);
            Assert.All(defaults.RootElement.EnumerateObject(), field =>
                Assert.NotEqual(field.Value.GetRawText(), values.RootElement.GetProperty(field.Name).GetRawText()));
        }
    }

    [Theory]
    [InlineData("""{"RatingPoints":"many","MaxRatingPoints":200,"RatingPointsLimit":null,"RatingOnLoanForLose":-20}""")]
    [InlineData("""{"RatingPoints":[],"MaxRatingPoints":200,"SeasonChestDatas":null,"RatingOnLoanForLose":-20}""")]
    public void A_damaged_key_costs_only_itself_and_the_old_text_is_kept(string text)
    {
        _store.SetString("player_rating_data", text);
        var rating = new PlayerRatingData();
        _storage.Load(rating);

        Assert.Equal((0, 200, -20), (rating.RatingPoints.Value, rating.MaxRatingPoints.Value, rating.RatingOnLoanForLose.Value));
        Assert.Empty(rating.SeasonPrizes);
        Assert.Equal(text, _store.GetString("player_rating_data.bak"));
    }

    [Fact]
    public void A_damaged_thing_in_a_list_costs_only_itself()
    {
        _store.SetString("chars_state", """{"States":[null,{"Id":"many"},{"Id":5,"Level":3,"Found":true}]}""");
        var towers = new CharactersStateData();
        _storage.Load(towers);
        Assert.Equal(3, towers.FindById(5).Level);

        _store.SetString("coop_player_data", """{"Chapters":[null,{"Number":1,"Stages":[null,{"Number":2,"StagePlayedCount":7}]}]}""");
        var coop = new CoopPlayerData();
        _storage.Load(coop);
        Assert.Equal(7, coop.GetOrAddStage(1, 2).StagePlayedCount);

        _store.SetString("purchases", """{"Counts":{"GemPack1":null,"GemPack3":{"Day":700},"GemPack2":{"Day":700,"Count":1}}}""");
        var purchases = new PurchasesData();
        _storage.Load(purchases);
        Assert.Equal("GemPack2", Assert.Single(purchases.Counts).Key);
        Assert.True(_storage.HasLost(purchases, nameof(purchases.Counts)));

        _store.SetString("shop_state", """{"SelectedGift":{"Selected":null},"SelectedProducts":[{"Selected":null},{"Selected":{"Cost":5}}]}""");
        var shop = new ShopStateData();
        _storage.Load(shop);
        Assert.NotNull(shop.SelectedGift.Selected);
        Assert.Equal(5, Assert.Single(shop.SelectedProducts!).Selected.Cost);

        // One wrong letter in its name, and nobody knows whether it was taken: then it was.
        _store.SetString("player_crit_rewards_data", """{"ClaimData":[{"HasPremiumClaimed":false,"HasStandaxtClaimed":true}]}""");
        var crit = new PlayerCritRewardsData();
        _storage.Load(crit);
        Assert.Equal((false, true), (crit.ClaimData![0].HasPremiumClaimed, crit.ClaimData[0].HasStandardClaimed));
    }

    [Theory]
    [InlineData(SavedRecords.Form - 1, false)]
    [InlineData(SavedRecords.Form, true)]
    public void What_an_older_game_did_not_have_is_not_lost(int form, bool isLost)
    {
        foreach (var key in new[] { "purchases", "shop_state" }) _store.SetString(key, "{}");
        _store.SetInt(SavedRecords.FormKey, form);
        var purchases = new PurchasesData();
        _storage.Load(purchases);
        Assert.Equal(isLost, _storage.HasLost(purchases));
    }

    [Fact]
    public void A_letter_of_an_unknown_kind_is_never_made()
    {
        _store.SetString("mailbox", """{"MailRecords":[{"$type":"System.IO.FileInfo, System","Id":"a"}],"MailPopupRequest":true}""");
        var mailBox = new MailBoxData();
        _storage.Load(mailBox);

        Assert.Empty(mailBox.MailRecords);
        Assert.True(mailBox.MailPopupRequest);
    }

    [Fact]
    public void Loading_again_keeps_the_subscribers()
    {
        var currency = new PlayerCurrencyData();
        var seen = new List<int>();
        using var _ = currency.SoftCurrency.Subscribe(seen.Add);
        _store.SetString("player_currency_data", """{"SoftCurrency":120}""");

        _storage.Load(currency);

        Assert.Equal([0, 120], seen);
    }

    [Fact]
    public void Bosses_come_in_turn()
    {
        var quests = new QuestsData();
        var random = new Random(1);
        var drawn = Enumerable.Range(0, 30).Select(_ => quests.GetRandomBossId([5, 7, 9], random)).ToList();

        Assert.Equal([5, 7, 9], drawn.Take(3).Order());
        Assert.All(drawn.Zip(drawn.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Theory]
    [InlineData(EBattleMode.Pvp, EBattleResultType.WON, 1, 1)]
    [InlineData(EBattleMode.ChallengeTower, EBattleResultType.WON, 1, 1)]
    [InlineData(EBattleMode.TestSite, EBattleResultType.LOSE, 0, 1)]
    [InlineData(EBattleMode.Coop, EBattleResultType.GIVEUP, 0, 1)]
    public void Counted_battles_stay_counted_after_a_restart(EBattleMode mode, EBattleResultType result, int wins, int battles)
    {
        var results = new BattleResultsData();
        results.ProcessBattleFinish(mode, ETestSiteMode.ClonesWar, result);
        Save(results);
        var reloaded = new BattleResultsData();
        _storage.Load(reloaded);

        Assert.Equal((wins, battles), (results.CommonWinsCount.Value, results.CommonCompletedBattles.Value));
        Assert.Equal((wins, battles), (reloaded.CommonWinsCount.Value, reloaded.CommonCompletedBattles.Value));
    }

    [Fact]
    public void A_record_is_written_as_it_is_at_the_end_of_the_frame()
    {
        var currency = new PlayerCurrencyData();
        _storage.Save(currency);
        currency.SoftCurrency.Value = 7;
        Assert.False(_store.Has("player_currency_data"));

        _storage.Write();
        Assert.Contains("\"SoftCurrency\":7", _store.GetString("player_currency_data"), StringComparison.Ordinal);

        _storage.Save(currency);
        _storage.ClearAllData();
        _storage.Save(currency);
        _storage.ForceSave();
        Assert.Empty(_store.Keys);
    }

    private void Save(ISaveData record)
    {
        _storage.Save(record);
        _storage.Write();
    }

    private static ISaveData Create(Type type) => (ISaveData)Activator.CreateInstance(type)!;
}
