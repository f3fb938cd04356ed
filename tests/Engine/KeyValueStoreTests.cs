/*
 * Checks that saved values survive damaged files, a refusing disk and a second user of the same
 * file. The tests spoil the folder by hand, with broken text or with a folder where the store
 * wants a file, and then read through a new store or look at the log. A store holds its file until
 * it is disposed, so the first one must be closed before the next opens.
 */
using Corvane.Engine.Files;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Engine;

public sealed class KeyValueStoreTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the files of another.
    /// </summary>
    private readonly string _folder = TestFolder.Create();
    private readonly TestLog _log = new();

    private string FilePath => Path.Combine(_folder, "save.json");

    [Fact]
    public void A_damaged_file_gives_way_to_the_one_before_and_is_kept()
    {
        using (var store = new KeyValueStore(FilePath, _log))
        {
            store.SetInt("coins", 1);
            store.WriteNow();
            // Written when the store is disposed, which turns the file with 1 into the one before.
            store.SetInt("coins", 2);
        }
        File.WriteAllText(FilePath, """{"coins": "2""");

        using var damaged = new KeyValueStore(FilePath, _log);

        Assert.Equal(1, damaged.GetInt("coins"));
        Assert.Single(Directory.GetFiles(_folder, "*.damaged-*"));
    }

    [Theory]
    [InlineData("null", 1)]
    [InlineData("""{"coins": null}""", 0)]
    public void Nothing_where_something_should_be(string damage, int coins)
    {
        using (var store = new KeyValueStore(FilePath, _log))
        {
            store.SetInt("coins", 1);
            store.WriteNow();
            store.SetInt("coins", 2);
        }
        File.WriteAllText(FilePath, damage);

        using var damaged = new KeyValueStore(FilePath, _log);

        Assert.Equal((coins, ""), (damaged.GetInt("coins"), damaged.GetString("cards")));
    }

    [Fact]
    public void What_the_disk_refused_is_written_later()
    {
        using (var store = new KeyValueStore(FilePath, _log))
        {
            // A folder in the place of the new file has the effect of a full disk.
            Directory.CreateDirectory(FilePath + ".new");
            store.SetInt("coins", 5);
            store.WriteNow();
            store.WriteNow();
            // Two failed attempts in a row leave one line in the log.
            Assert.Single(_log.Lines);
            // Must happen inside the using block, as disposing the store makes the attempt that
            // succeeds.
            Directory.Delete(FilePath + ".new");
        }

        using var next = new KeyValueStore(FilePath, _log);
        Assert.Equal(5, next.GetInt("coins"));
    }

    [Fact]
    public void A_file_that_others_hold_for_a_moment_is_written_all_the_same()
    {
        using var store = new KeyValueStore(FilePath, _log);
        // A folder in the place of the file has the effect of a virus scanner that reads it.
        var obstacle = Directory.CreateDirectory(FilePath);
        store.SetInt("coins", 5);
        store.Write();
        while (!File.Exists(FilePath + ".new")) Thread.Sleep(1);
        // Leaves the writer time to run into the obstacle before it goes away.
        Thread.Sleep(20);
        obstacle.Delete();
        store.WriteNow();
        Assert.Empty(_log.Lines);
        Assert.True(File.Exists(FilePath));
    }

    [Fact]
    public void Two_games_never_share_a_file()
    {
        using var first = new KeyValueStore(FilePath, _log);
        Assert.True(KeyValueStore.IsInUse(Assert.Throws<IOException>(() => new KeyValueStore(FilePath, _log))));
    }
}
