using System.Numerics;
using Autofac;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Dev.Methods;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Key = Corvane.Engine.Platform.Key;

namespace Corvane.Tests.Playing;

/// <summary>Leads a player who owns everything through the whole menu and into battles, and presses each kind of thing once.</summary>
public sealed class Tour
{
    // The most steps of a tour, and how often each page is scrolled.
    private const int Most = 900, Scrolls = 5;

    /// <summary>
    /// The names of things that are never pressed. They would change the language, open the developer panel, or do what can't be undone, such as
    /// deleting the save.
    /// </summary>
    private static readonly string[] Avoided = ["Choose language", "Open developer panel", "First answer", "Second answer", "Connect"];

    /// <summary>The names of things that are pressed only if a page has nothing else left, since they close it.</summary>
    private static readonly string[] Last = ["Close", "OK", "Tap", "Tap panel", "Popup", "Cancel", "Continue"];

    /// <summary>The screens on which each thing leads to another page. There, things of one kind count separately.</summary>
    private static readonly string[] Doors = [nameof(MainBattleScreen), nameof(MetaGameActivitiesScreen)];

    private readonly Player _player;
    private readonly HashSet<string> _pressed = [];
    private readonly Dictionary<string, int> _scrolled = [];

    /// <summary>Gives the player all cards, a high rating and plenty of everything.</summary>
    /// <param name="player">Has to be in the menu of a game with developer tools.</param>
    public Tour(Player player)
    {
        _player = player;
        player.Get<DebugMethodsCards>().OpenAllCharacters();
        player.Get<DebugMethodsCards>().OpenAllHeroes();
        player.Get<DebugMethodsCards>().AddAllEquipments();
        player.Get<DebugMethodsData>().Rating = 3000;
        player.Get<DebugMethodsData>().BattlesPlayed = 8000;
        player.Get<BattleResultsData>().PVPWinsCount = 5000;
        player.Get<BattleResultsData>().OnLoaded();
        InventoryItem[] money =
        [
            new(EInventoryType.SoftCurrency, 1_000_000),
            new(EInventoryType.HardCurrency, 100_000),
            .. player.Get<TowersConfig>().Towers.Select(static tower => new InventoryItem(EInventoryType.CharacterCard, 3000, tower.Id)),
            .. player.Get<HeroesConfig>().Heroes.Select(static hero => new InventoryItem(EInventoryType.HeroCard, 3000, hero.Id)),
            .. Enum.GetValues<ECustomCurrency>().Select(static kind => new InventoryItem(EInventoryType.CustomCurrency, 2000, (int)kind)),
        ];
        player.Get<InventoryItemsService>().PipelineApplyReward(money, "tour");
        // This quest of the career opens the other quests and the passes.
        for (var career = player.Get<CareerQuestController>(); !career.IsCompleted(CareerQuestController.OpensQuests);)
        {
            var quest = career.ActiveSubQuest ?? career.ActiveMainQuest!;
            quest.Add(quest.Target);
            career.Claim(quest);
        }
        player.Wait(1);
    }

    /// <summary>Makes the tour.</summary>
    /// <param name="look">Called after each step, so that a test can look at what is shown.</param>
    public void Walk(Action look)
    {
        var tabs = new Queue<EMenuTab>(Enum.GetValues<EMenuTab>());
        for (var step = 0; step < Most; step++)
        {
            look();
            CheckCovers();
            if (_player.Get<SceneLoader>().Current == EScene.Game)
            {
                LeaveBattle(look);
                // All tabs are visited again, since the one that led to the battle may have more to press.
                tabs = new(Enum.GetValues<EMenuTab>());
            }
            // The high rating has brought several ranks at once, and each is celebrated on a screen of its own.
            else if (_player.Open.Last() is NewLeagueScreen) _player.Tap(540, 1700);
            else if (Next() is { } area) Press(area);
            else if (_scrolled.GetValueOrDefault(_player.Place) < Scrolls) Scroll();
            else if (_player.Place.Contains('>') && _scrolled[_player.Place]++ < 2 * Scrolls) _player.Loop.KeyDown(Key.Escape);
            else if (tabs.TryDequeue(out var tab)) _player.Open.OfType<MainScreen>().First().GoTo(tab);
            else return;
            _player.Wait(1.2f);
        }
    }

    /// <summary>Throws if something can be touched through a page that fills the screen and hides it.</summary>
    private void CheckCovers()
    {
        var pages = _player.Open.Where(static screen => !screen.IsClosing && screen.Object.Parent!.Name == nameof(CanvasMenu.MainLayer)).ToArray();
        if (Array.FindLastIndex(pages, static page => page is not MainScreen) is not (> 0 and var top) || pages[top] is PopupScreen) return;
        foreach (var area in Areas(_player.Loop.Stage.Root))
            if (Array.IndexOf(pages, area.Object.GetInParents<Screen>()) is var page and >= 0 && page < top && CanTap(area))
                throw new InvalidOperationException($"{area.Object} can be touched through {pages[top].GetType().Name}.");
    }

    private PointerArea? Next() => Areas(_player.Loop.Stage.Root)
        .Where(area => !_pressed.Contains(NameOf(area)) && !Avoided.Contains(area.Object.Name) && CanTap(area))
        .MinBy(static area => Last.Contains(area.Object.Name) ? 2 : IsTab(area.Object.Name) ? 1 : 0);

    /// <summary>Whether a thing is a tab. Tabs are pressed late, so that everything on the open one comes first.</summary>
    private static bool IsTab(string name) => name.Contains("tab", StringComparison.OrdinalIgnoreCase);

    private void Press(PointerArea area)
    {
        _pressed.Add(NameOf(area));
        var place = PlaceOf(area);
        _player.Tap(place.X, place.Y);
    }

    private void Scroll()
    {
        _scrolled[_player.Place] = _scrolled.GetValueOrDefault(_player.Place) + 1;
        _player.Drag(new Vector2(20, 1400), new(20, 700));
    }

    private void LeaveBattle(Action look)
    {
        for (var second = 0; second < 12; second++)
        {
            _player.Wait(1);
            look();
        }
        var scenes = _player.Get<SceneLoader>();
        scenes.Services!.Resolve<DebugMethodsGame>().Lose();
        for (var step = 0; step < 15 && scenes.Current == EScene.Game; step++)
        {
            _player.Wait(1.2f);
            look();
            if (scenes.Current == EScene.Game && Next() is { } area) Press(area);
        }
        if (scenes.Current == EScene.Game) _player.Loop.Stage.Errors.Forget("The way back", scenes.GoToMenuScene());
        _player.WaitUntil(() => _player.Sees("Tabs"));
    }

    /// <summary>
    /// Identifies a thing by the names of its screen, its kind and its parent, without digits. So all cards of a list have the same name, and only
    /// one of them is pressed.
    /// </summary>
    private static string NameOf(PointerArea area)
    {
        var screen = area.Object;
        while (screen.Parent is not null && !screen.Behaviours.OfType<Screen>().Any()) screen = screen.Parent;
        var kind = area is Button || Doors.Contains(screen.Name) ? string.Concat(area.Object.Name.Where(char.IsLetter)) : area.GetType().Name;
        return $"{screen.Name} {kind} {string.Concat(area.Object.Parent?.Name.Where(char.IsLetter) ?? "")}";
    }

    private bool CanTap(PointerArea area) => PlaceOf(area) is var place && _player.Loop.Pointer.AreaAt(place with { Y = Stage.CanvasSize.Y - place.Y }) == area;

    private static Vector2 PlaceOf(PointerArea area) => Player.PlaceOf(area.Object);

    private static IEnumerable<PointerArea> Areas(SceneObject item)
    {
        if (!item.ActiveInHierarchy || !item.IsAlive) return [];
        var areas = item.Children.SelectMany(Areas);
        return item.Rect is not null && item.Get<PointerArea>() is { Interactable: true } area ? areas.Prepend(area) : areas;
    }
}
