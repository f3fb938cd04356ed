using System.Text;
using System.Text.RegularExpressions;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Engine.Frame;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

/// <summary>
/// Tests the save together with a cloud drive, such as players use. The drive has a folder on each device, and syncs it with the cloud while the
/// device is online. If a file has changed in both, only one version keeps its name. The other one gets a new name in the same folder.
/// </summary>
public sealed class DriveTests
{
    private static readonly string[] Devices = ["laptop", "tablet", "tower"];

    private static readonly string[] AsideNames =
        ["Holdout Five (laptop's conflicted copy {0}).json", "Holdout Five-TABLET{0}.json", "Holdout Five ({0}).json", "Holdout Five.sync-conflict-{0}.json"];

    private readonly string _folder = TestFolder.Create();

    /// <summary>For each device, the text of the game's copy after the last sync.</summary>
    private readonly Dictionary<string, string> _joined = [];

    /// <summary>The text of the copy in the cloud.</summary>
    private string _cloud = "";

    private int _asideCount;

    public DriveTests()
    {
        foreach (var device in Devices)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(CopyOf(device))!);
            using var game = Start(device);
            game.Get<StoreGameServices>().Authenticate(Path.GetDirectoryName(CopyOf(device))!);
        }
    }

    [Theory]
    [InlineData(3, 1, ECloudNews.KeptOwn)]
    [InlineData(1, 3, ECloudNews.TookOther)]
    public void When_both_have_played_offline_the_player_is_told_and_the_shorter_play_is_kept(int onTablet, int onLaptop, ECloudNews news)
    {
        Play("laptop", 2);
        File.Copy(CopyOf("laptop"), CopyOf("tablet"), overwrite: true);
        Play("tablet", onTablet);
        Play("laptop", onLaptop);
        File.Copy(CopyOf("laptop"), CopyOf("tablet"), overwrite: true);
        Play("tablet", 0);
        Assert.Equal(news, ToldOn("tablet"));
        Assert.Single(KeptOn("tablet"));

        void Play(string device, int hours)
        {
            using var game = Start(device);
            game.AddPlayTime(TimeSpan.FromHours(hours));
            game.Get<GameLoop>().Pause(true);
        }
    }

    [Theory]
    [Trait("takes", "long")]
    [InlineData(1)]
    [InlineData(2)]
    public void Nothing_vanishes_without_a_word_and_nobody_hears_of_a_difference_that_is_not_there(int seed)
    {
        var random = new Random(seed);
        for (var session = 0; session < 20; session++)
        {
            var device = Devices[random.Next(Devices.Length)];
            var isOnline = random.Next(3) > 0;
            if (isOnline) Join(device, random);
            Play(device, $"<{session}>", random);
            if (isOnline) Join(device, random);
        }
        foreach (var device in Devices) DeleteProgress(device);
    }

    /// <summary>
    /// Deletes the player's progress in the folder of a device. Nothing of it may be left, whatever the drive has called it, but the player's own
    /// files have to stay.
    /// </summary>
    private void DeleteProgress(string device)
    {
        var folder = Path.GetDirectoryName(CopyOf(device))!;
        string[] own = [Path.Combine(folder, "Holdout Five decks.json"), Path.Combine(folder, "Holdout Five notes.json.txt")];
        File.WriteAllText(own[0], """{ "rush": [1, 2, 3, 4, 5] }""");
        File.WriteAllText(own[1], "Merge late.");
        using var game = Start(device);
        Assert.True(game.Get<StoreGameServices>().TryDeleteCopy());
        Assert.Equal(own, Directory.GetFiles(folder).Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// Plays on a device and writes <paramref name="mark"/> into its save, as a trace of this session. At the end, the game is closed or killed at
    /// random.
    /// </summary>
    private void Play(string device, string mark, Random random)
    {
        var (own, copy) = (Marks(SaveOf(device)), Marks(CopyOf(device)));
        using var game = Start(device);
        Check(game, device, own, Marks(SaveOf(device)), ECloudNews.TookOther);
        game.Get<PlayerAccountData>().NameAccount.Value += mark;
        game.Get<LocalStorage>().Save(game.Get<PlayerAccountData>());
        game.AddPlayTime(TimeSpan.FromTicks(random.NextInt64(3 * TimeSpan.TicksPerHour)));
        if (random.Next(3) == 0)
        {
            game.Kill();
            return;
        }
        game.Get<GameLoop>().Pause(true);
        Check(game, device, copy, Marks(CopyOf(device)), ECloudNews.KeptOwn);
        if (random.Next(3) == 0) game.KillNow();
    }

    /// <summary>
    /// Compares the marks in a file before and after it may have been replaced. If some have gone, the old file has to be kept, and the save has to
    /// say that the player is to be told; otherwise neither.
    /// </summary>
    /// <param name="news">What the player is to be told if marks have gone.</param>
    private void Check(StartedGame game, string device, HashSet<string> before, HashSet<string> now, ECloudNews news)
    {
        var hasGone = !before.IsSubsetOf(now);
        Assert.Equal(hasGone ? news : ECloudNews.None, ToldOn(device));
        Assert.Equal(hasGone ? [string.Concat(before)] : [], KeptOn(device).Select(static file => string.Concat(Marks(file))));
        // The name of a kept file tells only the second, so the next one could replace it.
        foreach (var file in KeptOn(device)) File.Delete(file);
        game.Get<StoreGameServices>().News = ECloudNews.None;
        game.Get<KeyValueStore>().WriteNow();
    }

    /// <summary>
    /// Syncs a device with the cloud, as the drive does. If the copy has changed in both, one of the two keeps its name at random, and the other one
    /// is put aside.
    /// </summary>
    private void Join(string device, Random random)
    {
        var (own, joined) = (File.ReadAllText(CopyOf(device)), _joined.GetValueOrDefault(device, ""));
        if (own != joined)
        {
            var other = _cloud;
            if (_cloud == joined || random.Next(2) == 0) _cloud = own;
            else other = own;
            if (other != joined) PutAside(other);
        }
        File.WriteAllText(CopyOf(device), _joined[device] = _cloud);
    }

    /// <summary>Puts a copy into the folders of all devices, under one of the names that drives give.</summary>
    private void PutAside(string copy)
    {
        var name = string.Format(null, AsideNames[_asideCount++ % AsideNames.Length], _asideCount);
        foreach (var device in Devices) File.WriteAllText(Path.Combine(Path.GetDirectoryName(CopyOf(device))!, name), copy);
    }

    /// <summary>Reads a file that the game may be writing at the same time.</summary>
    private static string Read(string file) => Encoding.UTF8.GetString(SharedFiles.Read(file));

    /// <summary>The marks of all sessions whose progress the file holds.</summary>
    private static HashSet<string> Marks(string file) => [.. Regex.Matches(Read(file), @"<\d+>").Select(static mark => mark.Value)];

    /// <summary>What the player will be told about the cloud on this device, as its save says.</summary>
    private ECloudNews ToldOn(string device) => Enum.Parse<ECloudNews>(Regex.Match(Read(SaveOf(device)), @"(?<=""cloud_news"": "")\d").Value);

    private string[] KeptOn(string device) => Directory.GetFiles(Path.Combine(_folder, device), "*.kept-*", SearchOption.AllDirectories);

    private string SaveOf(string device) => Path.Combine(_folder, device, "save.json");

    private string CopyOf(string device) => Path.Combine(_folder, device, "cloud", "Holdout Five.json");

    private StartedGame Start(string device) => new(Path.Combine(_folder, device));
}
