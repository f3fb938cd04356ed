using System.Diagnostics;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

public sealed class KilledGameTests
{
    private const int Rounds = 200;
    private const string FolderVariable = "CORVANE_KILLED_GAME";

    /// <summary>The folder of the save. The process that is killed gets it from the test in an environment variable.</summary>
    private readonly string _folder = Environment.GetEnvironmentVariable(FolderVariable) ?? TestFolder.Create();

    private string FilePath => Path.Combine(_folder, "save.json");

    private string RoundsPath => Path.Combine(_folder, "rounds");

    [Fact]
    public void A_killed_game_loses_no_more_than_its_last_change()
    {
        var random = new Random(5);
        for (var saved = 0; saved < Rounds;)
        {
            using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
            {
                ArgumentList = { "-method", $"{typeof(KilledGameTests).FullName}.{nameof(Save_rounds_until_killed)}", "-explicit", "only" },
                // A killed process would leave the sockets behind that it opens for debuggers.
                Environment = { [FolderVariable] = _folder, ["DOTNET_EnableDiagnostics"] = "0" },
                RedirectStandardOutput = true,
            })!;
            var last = saved + random.Next(40, 90);
            // On a busy machine, the other process may need long to start.
            SpinWait.SpinUntil(() => Confirmed() >= last || game.HasExited, TimeSpan.FromMinutes(5));
            game.Kill();
            game.WaitForExit();

            var confirmed = Confirmed();
            Assert.True(confirmed > saved, "The other game saved nothing.");
            saved = Read();
            Assert.InRange(saved, confirmed, confirmed + 1);
        }
    }

    /// <summary>Not a test of its own: runs in the process that is killed, and saves again and again.</summary>
    [Fact(Explicit = true)]
    public void Save_rounds_until_killed()
    {
        using var store = new KeyValueStore(FilePath, new TestLog());
        var storage = new LocalStorage(store, new(store, new()), new TestLog());
        var currency = new PlayerCurrencyData();
        storage.Load(currency);
        while (true)
        {
            currency.SoftCurrency.Value++;
            storage.Save(currency);
            storage.ForceSave();
            File.AppendAllText(RoundsPath, ".");
        }
    }

    /// <summary>The number of rounds that are surely on the disk. After each save, the other process adds a dot to a file of its own.</summary>
    private int Confirmed() => File.Exists(RoundsPath) ? (int)new FileInfo(RoundsPath).Length : 0;

    private int Read()
    {
        var log = new TestLog();
        using var store = new KeyValueStore(FilePath, log);
        var currency = new PlayerCurrencyData();
        new LocalStorage(store, new(store, new()), log).Load(currency);
        Assert.Empty(log.Lines);
        // The process can be killed between a save and its dot, so the dots are brought into line with the save.
        File.WriteAllText(RoundsPath, new string('.', currency.SoftCurrency.Value));
        return currency.SoftCurrency.Value;
    }
}
