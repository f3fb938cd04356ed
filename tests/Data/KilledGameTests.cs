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

    /// <summary>The game that is killed uses that of the test.</summary>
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
                // Its sockets for debuggers would stay behind.
                Environment = { [FolderVariable] = _folder, ["DOTNET_EnableDiagnostics"] = "0" },
                RedirectStandardOutput = true,
            })!;
            var last = saved + random.Next(40, 90);
            // On a busy machine the other game may need long to start.
            SpinWait.SpinUntil(() => Confirmed() >= last || game.HasExited, TimeSpan.FromMinutes(5));
            game.Kill();
            game.WaitForExit();

            var confirmed = Confirmed();
            Assert.True(confirmed > saved, "The other game saved nothing.");
            saved = Read();
            Assert.InRange(saved, confirmed, confirmed + 1);
        }
    }

    /// <summary>Runs in the process that is killed.</summary>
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

    /// <summary>One point stands for each round that reached the disk.</summary>
    private int Confirmed() => File.Exists(RoundsPath) ? (int)new FileInfo(RoundsPath).Length : 0;

    private int Read()
    {
        var log = new TestLog();
        using var store = new KeyValueStore(FilePath, log);
        var currency = new PlayerCurrencyData();
        new LocalStorage(store, new(store, new()), log).Load(currency);
        Assert.Empty(log.Lines);
        // What was saved but not confirmed counts from now on.
        File.WriteAllText(RoundsPath, new string('.', currency.SoftCurrency.Value));
        return currency.SoftCurrency.Value;
    }
}
