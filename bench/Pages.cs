using Corvane.Data.Records.Shop;
using Corvane.Engine.Layout;
using Corvane.Meta.Equipment.Popups;
using Corvane.Meta.Factions;
using Corvane.Meta.Mail;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Profile;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Ranks;
using Corvane.Meta.Settings;
using Corvane.Tests.Playing;
using Corvane.Ui;

namespace Corvane.Bench;

/// <summary>Measures the frames of all screens on which players stay for a while, at rest and while they scroll.</summary>
internal sealed class Pages
{
    private const float Settling = 2, Long = 5, ScrollSpeed = 400;

    private readonly Player _player;
    private readonly List<double> _times = [];
    private bool _isOver;

    private Pages(Player player) => _player = player;

    /// <summary>Measures in a real window, as fast as possible.</summary>
    /// <param name="folder">The folder of the player's save. It should be a copy, as it is changed.</param>
    public static void Measure(string folder, int width)
    {
        using var window = new GameWindow(width, width * 16 / 9, folder, unpaced: true);
        var pages = new Pages(window.Player);
        window.Player.Loop.Do(() => window.Player.Loop.Errors.Forget(nameof(Pages), pages.Run()));
        window.Run(time =>
        {
            pages._times.Add(time);
            return !pages._isOver;
        });
    }

    private async Task Run()
    {
        await _player.Loop.Waits.Until(() => _player.Sees("OK") || _player.Sees("Tabs"));
        await Wait(Settling);
        await _player.Loop.Waits.Until(() => _player.Sees("Tabs"));
        // Otherwise, the draw of the week would cover the collection.
        _player.Get<FactionController>().MarkSeen();
        // Otherwise, a lesson would cover the shop.
        _player.Get<ShopTutorialData>().CanShowGiftCharacterCardProductTutorial = false;
        foreach (var tab in (EMenuTab[])[EMenuTab.Battle, EMenuTab.Shop, EMenuTab.Cards, EMenuTab.Events, EMenuTab.Clan])
        {
            if (_player.Open.OfType<MainScreen>().First() is var menu && menu.Tab != tab) menu.GoTo(tab);
            await Look($"{tab}");
        }
        await Look<RatingScreen>();
        await Look<QuestsScreen>();
        await Look<BattlePassScreen>();
        await Look<PlayerAccountScreen>();
        await Look<EquipmentCollectionScreen>();
        await Look<MailboxPopup>();
        await Look<SettingsScreen>();
        _isOver = true;
    }

    private async Task Look<T>() where T : Screen
    {
        _ = _player.Get<Screens>().ShowScreenOnMainLayer<T>();
        await Look(typeof(T).Name, wanted: typeof(T));
        _player.Open.OfType<T>().FirstOrDefault()?.Close();
    }

    private async Task Look(string page, Type? wanted = null)
    {
        await Wait(Settling, wanted);
        await Measure(page, Long);
        if (_player.Loop.Stage.Root.GetInChildren<ScrollView>().LastOrDefault(static view => view is { IsWorking: true, MaxOffset: > 100 }) is not { } list)
            return;
        list.JumpTo(Math.Min(list.MaxOffset, ScrollSpeed * Long), Long, static way => way);
        await Measure(page + ", scrolling", Long);
    }

    private async Task Measure(string what, float seconds)
    {
        var (allocated, used) = (GC.GetAllocatedBytesForCurrentThread(), Environment.CpuUsage.TotalTime);
        _times.Clear();
        await _player.Loop.Waits.Seconds(seconds);
        var (count, time) = (_times.Count, (Environment.CpuUsage.TotalTime - used).TotalMilliseconds);
        _times.Sort();
        Console.WriteLine($"{what,-40} median {_times[count / 2],5:0.00} ms, 95 of 100 within {_times[count * 95 / 100],5:0.00}, all within "
            + $"{_times[^1],5:0.0}; "
            + $"{time / count,5:0.00} ms of processor time and {(GC.GetAllocatedBytesForCurrentThread() - allocated) / count} bytes a frame");
    }

    /// <summary>Waits for some seconds, and closes all popups that open by themselves, as they would cover what is measured.</summary>
    /// <param name="wanted">The type of the screen that is measured, which stays open.</param>
    private async Task Wait(float seconds, Type? wanted = null)
    {
        await _player.Loop.Waits.Seconds(seconds);
        while (_player.Open.LastOrDefault() is (PopupScreen or RatingScreen) and { IsClosing: false } and var greeting && greeting.GetType() != wanted)
        {
            greeting.Close();
            await _player.Loop.Waits.Seconds(seconds);
        }
    }
}
