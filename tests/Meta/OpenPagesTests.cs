using Autofac;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Dev.Methods;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Factions;
using Corvane.Meta.Mail;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Season.Views;
using Corvane.Meta.Offers.Views.Shop;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.TestSite.Views;
using Corvane.Services.Notifications;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Breaks;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Xunit;
using Screen = Corvane.Ui.Screen;

namespace Corvane.Tests.Meta;

/// <summary>
/// Leaves each page of the menu open while something ends or the player gets something, and compares it with the same page opened anew.
/// </summary>
public sealed class OpenPagesTests : IDisposable
{
    private const int DaysInSeason = 28;

    /// <summary>
    /// When a page is opened, and when it is compared: before and after a midnight, the end of a tournament, and the end of a season. For each page,
    /// these times are moved to another season.
    /// </summary>
    private static readonly (DateTime Opens, DateTime Ends)[] Moments =
    [
        (new(2026, 3, 25, 23, 59, 50), new(2026, 3, 26, 0, 0, 10)),
        (new(2026, 3, 26, 12, 0, 0), new(2026, 3, 26, 13, 0, 1)),
        (new(2026, 3, 27, 12, 0, 0), new(2026, 3, 30, 0, 0, 1)),
    ];

    /// <summary>Pages that can't be compared, since they show something else each time.</summary>
    private static readonly Type[] Random = [typeof(LoadingBattleScreen), typeof(BreakScreen), typeof(DreamTeamScreen), typeof(MailReadPopup)];

    /// <summary>
    /// The names of objects that aren't compared. They change or disappear by themselves, or say that something is new, which it isn't any more when
    /// the page is opened again.
    /// </summary>
    private static readonly string[] Fleeting = ["Faction strip", "Rule strip", "Place news", "Quest progress", "New", "News", "Marker"];

    /// <summary>Popups that show any text they are given. With another title, they count as another page.</summary>
    private static readonly Type[] Told = [typeof(NoticeScreen), typeof(ImageInfoScreen)];

    /// <summary>Parts of looks that aren't compared: the sign on something new, and the lights round the wheel of luck.</summary>
    private static readonly string[] Passing = ["Text = NEW,", "WheelLook"];

    private readonly TestClock _clock = new(new(2026, 3, 12, 12, 0, 0));
    private readonly Player _player;

    public OpenPagesTests() => _player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(_clock), developer: true);

    public void Dispose() => _player.Dispose();

    [Fact]
    [Trait("takes", "long")]
    public void A_page_that_stays_open_stays_true_or_closes_with_all_that_it_offers()
    {
        var faults = new List<string>();
        foreach (var (way, season) in FindPages().Select(static (way, i) => (way, i + 1)))
            foreach (var (opens, ends) in Moments)
            {
                GoOn(opens.AddDays(season * DaysInSeason));
                Join(ends.AddDays(season * DaysInSeason));
                var page = Open(way) ?? throw new InvalidOperationException($"{way} can't be opened at {opens}.");
                Deal[] deals = [.. page.Object.GetInChildren<PriceButton>().Select(static button => button.Deal)];
                GoOn(ends.AddDays(season * DaysInSeason));
                if (page.IsClosing)
                {
                    // Some pages close at each midnight, although what they sell can still be bought.
                    faults.AddRange(deals.Where(deal => ends == Moments[^1].Ends && _player.Get<PurchaseService>().Check(deal) != EPurchase.SoldOut)
                        .Select(deal => $"{way} has closed at {ends}, but {deal} can still be bought"));
                    continue;
                }
                var (kept, anew) = (Read(page), Open(way) is { } other ? Read(other) : []);
                if (!kept.SequenceEqual(anew)) faults.Add($"{way} shows at {ends} {Less(kept, anew)}, and anew {Less(anew, kept)}");
            }
        Faults.MustBeNone(faults);
    }

    [Fact]
    [Trait("takes", "long")]
    public void A_page_shows_at_once_what_the_player_gets_on_another_one()
    {
        var faults = new List<string>();
        var pages = FindPages();
        GoOn(Moments[0].Opens);
        foreach (var way in pages)
        {
            _player.Get<PremiumStatusData>().PremiumAsRewardExpireDate = _clock.Now;
            var page = Open(way) ?? throw new InvalidOperationException($"{way} can't be opened.");
            _player.Loop.Do(GetMuch);
            // The page on which the player has got all that closes.
            _player.Get<Screens>().OnClosedScreen.Raise(typeof(NoticeScreen));
            _player.Wait(1);
            var kept = Read(page);
            if (!page.IsClosing && Open(way) is { } other && !kept.SequenceEqual(Read(other)))
                faults.Add($"{way} shows {Less(kept, Read(other))}, and anew {Less(Read(other), kept)}");
        }
        Faults.MustBeNone(faults);
    }

    /// <summary>
    /// Finds the pages of the menu, and how to open each of them: all that a <see cref="Tour"/> meets, and all popups that open without any data.
    /// </summary>
    private Way[] FindPages()
    {
        var ways = new Dictionary<string, Way>();
        // These pages are about another quest or offer each time, so they are opened with the first one that there is.
        Add(typeof(QuestsScreen), () => Show(typeof(QuestsScreen), page => ((QuestsScreen)page).Initialize(_player.Get<QuestController>().DayQuests.First())));
        Add(typeof(ApproveBuyScreen), () => _player.Get<Checkout>().AskAndBuy(_player.Get<Trader>().GetProducts()[0]));
        Add(typeof(SeasonOfferScreen), () => _player.Get<IEnumerable<IShopOffers>>().OfType<SeasonShopOffers>().Single().GetRunning().First().Open());
        new Tour(_player).Walk(() =>
        {
            if (_player.Get<SceneLoader>().Current != EScene.Menu || Explorer.ShowsNews(_player)) return;
            var (tab, page) = (_player.Open.OfType<MainScreen>().First().Tab, _player.Open.Last());
            var initialize = page.Initializer;
            AddAll(_player.Open.First(), () => GoTo(tab));
            if (page is not MainScreen) AddAll(page, () => Forget(Show(page.GetType(), initialize)));
        });
        // The player has allowed reminders during the tour. They would appear over the pages.
        _player.Get<LocalNotificationController>().SetStatus(ENotificationType.Global, false);
        foreach (var popup in typeof(Screen).Assembly.GetTypes().Where(static type =>
            !type.IsAbstract && type.IsSubclassOf(typeof(FramedPopup)) && type.GetMember(nameof(QuestsScreen.Initialize)).Length == 0))
            Add(popup, () => Show(popup));
        return [.. ways.Values.Where(static way => !Random.Contains(way.Page))];

        void Add(Type page, Func<Task> open) => ways.TryAdd(page.Name, new(page, () => Forget(open())));

        // Each of its tabs is a page, too.
        void AddAll(Screen page, Action open)
        {
            var type = page.GetType();
            ways.TryAdd(Told.Contains(type) ? $"{type.Name} {string.Concat(Read(page.Object.Find("Title")!))}" : type.Name, new(type, open));
            foreach (var tab in page.Object.GetInChildren<PointerArea>().Where(static area => area.IsWorking).Select(static area => area.Object.Name)
                .Where(name => name.Split(' ').Contains("tab", StringComparer.OrdinalIgnoreCase) && _player.CanTap(name)))
                ways.TryAdd($"{type.Name} {tab}", new(type, open, tab));
        }

        void Forget(Task shown) => _player.Loop.Stage.Errors.Forget("A page", shown);

        Task Show(Type type, Action<Screen>? initialize = null) => _player.Get<Screens>().ShowScreenOnMainLayer(type, initialize);
    }

    /// <summary>
    /// Gives the player a rank that he loses at the end of a season, and everything else that can end while a page is open: premium status, a
    /// challenge, a tournament and an offer.
    /// </summary>
    private void Join(DateTime premiumEnds)
    {
        _player.Get<DebugMethodsData>().Rating = 3000;
        _player.Get<PremiumStatusData>().PremiumAsRewardExpireDate = premiumEnds;
        _player.Get<PremiumStatusController>().ChangedPremiumStatusEvent.Raise();
        var challenge = _player.Get<ChallengeQuestController>();
        challenge.Accept();
        challenge.Quest!.Add(challenge.Quest.Target);
        _player.Get<TournamentTable>().Join(_player.Get<IEnumerable<IMetaGameActivityController>>().OfType<MetaGameTournamentController>()
            .First(static tournament => tournament.IsActive).Tournament);
        _player.Get<OffersService>().Begin(_player.Get<OffersConfig>().Offers.First(static offer => offer.Id == "PackUltraBenefit"));
    }

    /// <summary>Gives the player premium status, a new tower, and more of all that he has.</summary>
    private void GetMuch()
    {
        var (towers, state) = (_player.Get<TowersConfig>().Towers.Where(static tower => !tower.InDevelop), _player.Get<CharactersStateData>());
        var next = towers.FirstOrDefault(tower => !state.FindById(tower.Id).Found);
        _player.Get<InventoryItemsService>().PipelineApplyReward(
        [
            new(EInventoryType.PremiumStatus, 1), new(EInventoryType.SoftCurrency, 500), new(EInventoryType.HardCurrency, 300),
            new(EInventoryType.BPPoint, 400), new(EInventoryType.TestSiteTicket, 1), new(EInventoryType.GoldenTicket, 1),
            new(ECustomCurrency.XDna, 1), new(ECustomCurrency.TalentToken, 30), new(ECustomCurrency.Chip, 30), new(ECustomCurrency.SurvivalNote, 5),
            .. next is null
                ? Array.Empty<InventoryItem>()
                : [new(EInventoryType.UnblockCharacterCard, 1, next.Id), new(EInventoryType.CharacterCard, 5, next.Id)],
            .. state.CharacterStates.Where(static tower => tower.Found).Select(static tower => new InventoryItem(EInventoryType.CharacterCard, 3, tower.Id)),
            .. _player.Get<HeroesConfig>().Heroes.Select(static hero => new InventoryItem(EInventoryType.HeroCard, 5, hero.Id)),
        ], "test");
    }

    private void GoTo(EMenuTab tab) => _player.Open.OfType<MainScreen>().First().GoTo(tab);

    /// <summary>Opens a page anew. Returns null if it can't be opened at the moment.</summary>
    private Screen? Open(Way way)
    {
        // On this tab, no page opens by itself.
        GoTo(EMenuTab.Clan);
        _player.Wait(0.5f);
        way.Open();
        _player.Wait(1.5f);
        if (_player.Open.FirstOrDefault(page => page.GetType() == way.Page && !page.IsClosing) is not { } page) return null;
        if (way.Tab is { } tab)
        {
            _player.Tap(tab);
            _player.Wait(0.1f);
        }
        // Long lists come card by card.
        _player.WaitUntil(() => page.Object.GetInChildren<AsyncItemsPanel>().All(static cards => cards.DidAsyncLoaded));
        return page;
    }

    /// <summary>Sets the clock, and lets the game notice what is over.</summary>
    private void GoOn(DateTime moment)
    {
        _clock.Now = moment;
        _player.Wait(0.7f);
        _player.Get<GameCalendar>().BringUpToDate();
        // The week's draw would cover the collection.
        _player.Get<FactionController>().MarkSeen();
        _player.Wait(0.5f);
    }

    /// <summary>Lists everything on a page that is seen or answers to touches. The order doesn't depend on where it is.</summary>
    private static string[] Read(Screen page) => [.. Read(page.Object).Order()];

    private static IEnumerable<string> Read(SceneObject item) => !item.ActiveInHierarchy || Fleeting.Contains(item.Name) ? [] : item.Behaviours
        .Where(static shown => shown.IsWorking)
        .Select(static shown => shown switch
        {
            Picture picture => picture.Name,
            PointerArea area => $"{Letters(area.Object.Name)} {area.Interactable} {LookOf(shown)}",
            _ => LookOf(shown) ?? (shown as IText)?.Text ?? "",
        })
        .Where(static text => text is not ("" or "NEW") && !Passing.Any(text.Contains))
        .Concat(item.Children.SelectMany(Read));

    private static string? LookOf(Behaviour shown) => shown.GetType().GetProperty(nameof(Visual.Look))?.GetValue(shown)?.ToString();

    private static string Letters(string name) => string.Concat(name.Where(char.IsLetter));

    /// <summary>Writes the texts that aren't among the others.</summary>
    private static string Less(IEnumerable<string> texts, IEnumerable<string> others)
    {
        var left = texts.ToList();
        foreach (var other in others) left.Remove(other);
        return $"[{string.Join(", ", left)}]";
    }

    /// <summary>How to open a page.</summary>
    /// <param name="Tab">The name of the tab on the page that has to be opened, too. Null if there is none.</param>
    private sealed record Way(Type Page, Action Open, string? Tab = null)
    {
        public override string ToString() => $"{Page.Name} {Tab}".TrimEnd();
    }
}
