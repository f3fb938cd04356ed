/*
 * Sends records through LocalStorage into a KeyValueStore and back, and checks what survives:
 * complete examples, damaged text, subscribers and battle counters. LocalStorage.Save only marks a
 * record, and its text reaches the store with Write, so the helper Save calls both. Tests that
 * need a damaged file or an older copy build their own store in a new folder, and the others share
 * _store and _storage. One test only concerns the order in which QuestsData draws bosses.
 */
using System.Text.Json;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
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

    /// <summary>Loads and saves an example of each record. None of its values is a default, so each value that gets lost is noticed.</summary>
    [Fact]
    public void What_players_have_comes_back_from_the_file_as_it_went_in() => Faults.MustBeNone(SavedRecords.Types.SelectMany(type =>
    {
        var record = Create(type);
        var key = SavedRecords.KeyOf(record);
        var example = ReadExample(key);
        // The example goes into the store as if an earlier game had saved it. Saving the loaded
        // record then overwrites it under the same key, so the store holds only what the record
        // was able to keep.
        _store.SetString(key, example);
        _storage.Load(record);
        Save(record);
        var kept = SavedState.Read(key, _store.GetString(key));
        // Looks only for values of the example that are missing or different afterwards. Values
        // that the record adds on saving are no loss and are ignored.
        return SavedState.Read(key, example).Where(value => kept.GetValueOrDefault(value.Key) != value.Value)
            .Select(static value => $"{value.Key} is lost. A renamed property keeps its old name in [JsonPropertyName].");
    }));

    /// <summary>
    /// The first three cases are JSON that breaks off, a word where a number belongs, and null in
    /// place of a property's value.
    /// </summary>
    [Theory]
    [InlineData("player_rating_data", "{")]
    [InlineData("player_rating_data", """{"RatingPoints":"many","MaxRatingPoints":200}""")]
    [InlineData("player_rating_data", """{"MaxRatingPoints":200,"SeasonChestDatas":null}""")]
    // A save must not be able to create an object of any type by naming it.
    [InlineData("mailbox", """{"MailRecords":[{"$type":"System.IO.FileInfo, System","Id":"a"}],"MailPopupRequest":true}""")]
    public void A_record_that_cannot_be_read_comes_from_the_file_before_else_it_begins_anew(string key, string damage)
    {
        var type = SavedRecords.Types.First(type => SavedRecords.KeyOf(Create(type)) == key);
        // Saves an untouched record first, so that fresh holds the text of a record that begins
        // anew.
        Save(Create(type));
        var (before, fresh) = (ReadExample(key), _store.GetString(key));

        // With a good older file, its values come back. With damage in both files, the record
        // begins anew. Either way the unreadable text is kept under the key with ".bak".
        Assert.Equal((before, damage), Load(before));
        Assert.Equal((fresh, damage), Load(damage));

        (string Now, string Kept) Load(string older)
        {
            // Each call has its own folder, so the good older file of the first call cannot help
            // the second one.
            var file = Path.Combine(TestFolder.Create(), "save.json");
            foreach (var (path, text) in new[] { (file, damage), (file + ".old", older) })
                File.WriteAllText(path, JsonSerializer.Serialize(new Dictionary<string, string> { [key] = text }));
            using var store = new KeyValueStore(file, _log);
            var (storage, record) = (new LocalStorage(store, new(store, new()), _log), Create(type));
            storage.Load(record);
            storage.Save(record);
            storage.Write();
            return (store.GetString(key), store.GetString(key + ".bak"));
        }
    }

    [Fact]
    public void Loading_again_keeps_the_subscribers()
    {
        var currency = new PlayerCurrencyData();
        var seen = new List<int>();
        using var _ = currency.SoftCurrency.Subscribe(seen.Add);
        _store.SetString("player_currency_data", """{"SoftCurrency":120}""");

        _storage.Load(currency);

        // Subscribing delivers the current 0 at once, and loading delivers 120. If Load replaced
        // the property instead of setting its value, the list would end after 0.
        Assert.Equal([0, 120], seen);
    }

    [Fact]
    public void Bosses_come_in_turn()
    {
        var quests = new QuestsData();
        // The fixed seed repeats the same draws on each run.
        var random = new Random(1);
        var drawn = Enumerable.Range(0, 30).Select(_ => quests.GetRandomBossId([5, 7, 9], random)).ToList();

        // The first three draws must contain each boss once, in whatever order, so they are sorted
        // before comparing.
        Assert.Equal([5, 7, 9], drawn.Take(3).Order());
        // Pairs each draw with the next one, 29 pairs in all, so a boss may not repeat where one
        // round ends and another begins either.
        Assert.All(drawn.Zip(drawn.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    /// <summary>
    /// The last two numbers are the expected wins and battles. A battle that is lost or given up
    /// still counts as a battle, hence 0 and 1.
    /// </summary>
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

        // Checks the counters in memory before the loaded ones, which tells an error in counting
        // from one in saving.
        Assert.Equal((wins, battles), (results.CommonWinsCount.Value, results.CommonCompletedBattles.Value));
        Assert.Equal((wins, battles), (reloaded.CommonWinsCount.Value, reloaded.CommonCompletedBattles.Value));
    }

    [Fact]
    public void A_record_is_written_as_it_is_at_the_end_of_the_frame()
    {
        var currency = new PlayerCurrencyData();
        _storage.Save(currency);
        // Changed after Save but before Write. The 7 has to be in the text, so the record is
        // turned into text only on Write.
        currency.SoftCurrency.Value = 7;
        Assert.False(_store.Has("player_currency_data"));

        _storage.Write();
        Assert.Contains("\"SoftCurrency\":7", _store.GetString("player_currency_data"), StringComparison.Ordinal);

        // One save is waiting when the data is cleared, and another is asked for afterwards.
        // Neither may bring the record back, even when saving is forced.
        _storage.Save(currency);
        _storage.ClearAllData();
        _storage.Save(currency);
        _storage.ForceSave();
        Assert.Empty(_store.Keys);
    }

    /// <summary>The example of a record, as it is in a save. An empty record if there is no example.</summary>
    private static string ReadExample(string key) =>
        Path.Combine(AppContext.BaseDirectory, "Data", "Saved", key + ".json") is var file && File.Exists(file) ? File.ReadAllText(file).TrimEnd() : "{}";

    private void Save(ISaveData record)
    {
        _storage.Save(record);
        _storage.Write();
    }

    /// <summary>
    /// Record types need a public constructor without parameters, or this throws.
    /// </summary>
    private static ISaveData Create(Type type) => (ISaveData)Activator.CreateInstance(type)!;
}
