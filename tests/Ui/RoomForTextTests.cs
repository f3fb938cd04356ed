using System.Text.RegularExpressions;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Menu;
using Corvane.Meta.Rewards.Sources;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Guides;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Ui;

/// <summary>Checks in each language whether all texts fit and can be read. A text that fails needs more room or shorter words.</summary>
public sealed partial class RoomForTextTests(ITestOutputHelper output)
{
    // A text that doesn't fit is made smaller. Below the first share of its intended size it is reported, below the second one the test fails.
    private const float Small = 0.75f, Least = 0.68f;

    /// <summary>The look of the hands on the wheel of luck. They point at the prize, so they may cover its number.</summary>
    private const string Pointer = "WheelHandsLook";

    public static TheoryData<ELanguage> Languages => [.. Language.All.Select(static language => language.Id)];

    /// <summary>Also lists the texts that are small but still readable, in the output of the test.</summary>
    [Theory, MemberData(nameof(Languages))]
    [Trait("takes", "long")]
    public void Texts_can_be_read_on_all_screens(ELanguage language)
    {
        using var player = Player.InMenu(developer: true);
        var localization = player.Get<LocalizationManager>();
        localization.SetLanguage(language);
        player.Wait(1);
        var (forms, faults) = (new NumberForms(localization), new HashSet<string>());
        using var texts = new SeenTexts(player);
        texts.Found += Judge;

        SeeWhatIsClosed(player, LookAround);
        LackEverything(player, LookAround);
        new Tour(player).Walk(LookAround);
        HearCoach(player, LookAround);
        SeeHeroesRise(player, LookAround);

        Faults.MustBeNone(faults);
        Assert.DoesNotContain(player.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));

        void Judge(DrawnText text)
        {
            if (text.Share < Small && text.Text.Count(char.IsLetter) > 1) output.WriteLine($"{text.Share:P0} {text.Text} ({player.Place})");
            if (text.Share < Least && text.Text.Count(char.IsLetter) > 1) faults.Add($"{text.Text} has too little room ({player.Place})");
            if (!forms.AreRight(text.Text))
                faults.Add($"{text.Text} has a number or a call that {localization.Current.DisplayName} writes in another way ({player.Place})");
        }

        void LookAround()
        {
            if (texts.Look() is not { Count: > 0 } covered) return;
            // By now, something that only flew past the text has gone.
            player.Wait(0.5f);
            faults.UnionWith(texts.Look()
                .Intersect(covered)
                .Where(static fault => !fault.EndsWith(Pointer, StringComparison.Ordinal))
                .Select(fault => $"{fault} ({player.Place})"));
        }
    }

    /// <summary>Looks at all tabs while most features are still locked. The texts that say how to open them disappear later.</summary>
    private static void SeeWhatIsClosed(Player player, Action look)
    {
        foreach (var tab in Enum.GetValues<EMenuTab>())
        {
            player.Open.OfType<MainScreen>().First().GoTo(tab);
            for (var part = 0; part < 3; part++)
            {
                player.Wait(1);
                look();
                player.Drag(new(20, 1400), new(20, 700));
            }
        }
    }

    /// <summary>Looks at the screens for a player who lacks gold, cards or other items. On the <see cref="Tour"/>, he has everything.</summary>
    private static void LackEverything(Player player, Action look)
    {
        player.Get<PlayerRatingData>().MaxRatingPoints.Value = 2000;
        InventoryItem[] prices =
        [
            new(EInventoryType.SoftCurrency, 9000), new(EInventoryType.HardCurrency, 9000), new(EInventoryType.EquipmentPiece, 9000),
            .. Enum.GetValues<ECustomCurrency>().Select(static currency => new InventoryItem(currency, 9000)),
        ];
        foreach (var price in prices) See(() => player.Get<ItemSources>().Offer(price));
        foreach (var tower in player.Get<TowersConfig>().Towers.GroupBy(static tower => (tower.RarityType, tower.EventReward)))
            See(() => player.Get<Screens>().ShowScreenOnMainLayer<CharacterScreen>(screen => screen.Initialize(tower.Last())));
        foreach (var hero in player.Get<HeroesConfig>().Heroes.TakeLast(2))
            See(() => player.Get<Screens>().ShowScreenOnMainLayer<HeroScreen>(screen => screen.Initialize(hero)));

        void See(Func<Task> open)
        {
            player.Loop.Do(() => open());
            player.Wait(1.2f);
            look();
            player.Open.Last().Close();
            player.Wait(0.5f);
        }
    }

    /// <summary>Looks at all that the coach says in the tutorial. The player of the <see cref="Tour"/> has already finished it.</summary>
    private static void HearCoach(Player player, Action look)
    {
        var speaker = player.Get<TutorialSpeakerUI>();
        player.Loop.Do(() => player.Open.First().Object.Add(new SceneObject("Coach", Rect.Fill()) { speaker }));
        var texts = player.Get<LocalizationManager>();
        foreach (var term in LocalizationManager.Read(Path.Combine(Content.Folder, "texts", "en")).Keys.Where(static term => Lesson.IsMatch(term)))
        {
            player.Loop.Do(() => speaker.Show(texts.GetLocalization(term), new(900, IsRight: true), asksToGoOn: true, pictures: "items/mana"));
            player.Wait(0.1f);
            player.Loop.Do(speaker.SkipTyping);
            player.Wait(0.5f);
            look();
        }
    }

    /// <summary>Looks at the page for a new level of each hero. It lists all values that grow, and some heroes have many.</summary>
    private static void SeeHeroesRise(Player player, Action look)
    {
        foreach (var hero in player.Get<HeroesConfig>().Heroes)
        {
            player.Get<Screens>().ShowScreenOnMainLayer<HeroLevelUpResultScreen>(news => news.Initialize(hero, StateAt(19), StateAt(20)));
            player.WaitUntil(() => player.Sees("Rows"));
            player.Wait(4);
            look();
            player.Open.Last().Close();
            player.Wait(0.5f);

            HeroState StateAt(int level) => new() { Id = hero.Id, Level = level, Found = true };
        }
    }

    /// <summary>The beginning of the name of a text that the coach says.</summary>
    [GeneratedRegex(@"^(S\d|Meta)Step\d")]
    private static partial Regex Lesson { get; }
}
