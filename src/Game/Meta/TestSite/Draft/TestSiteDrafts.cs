using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Meta.Players;

namespace Corvane.Meta.TestSite.Draft;

/// <summary>
/// Draws the teams and towers from which the player chooses at the test site. If he leaves a choice without playing, he finds the same one again.
/// </summary>
public sealed class TestSiteDrafts(GameConfig config, TestSiteConfig testSite, BotDeckBuilder decks, GameEventsController events, Random random) : IStartStep
{
    private const int HeroSlotCount = 3;

    private readonly Dictionary<int, IReadOnlyList<TestSiteTeam>> _dreamTeams = [];
    private readonly Dictionary<int, CommanderDraft> _commanders = [];

    public void Start() => events.StartBattle.Listen(_ =>
    {
        _dreamTeams.Clear();
        _commanders.Clear();
    });

    /// <summary>The teams from which the player chooses one. All of them have the same hero, and no tower is in two teams.</summary>
    /// <param name="tickets">The tickets of the battle's stake. They decide which rarities can be drawn.</param>
    public IReadOnlyList<TestSiteTeam> OfferDreamTeams(int tickets)
    {
        if (_dreamTeams.TryGetValue(tickets, out var offered)) return offered;
        var (hero, teams) = (DrawHero(tickets), new List<TestSiteTeam>());
        for (var i = 0; i < testSite.DreamTeams; i++)
            teams.Add(new(decks.BuildForTestSite(TestSiteActivityRules.GetBarredRarity(tickets), [.. teams.SelectMany(static team => team.Towers)]), hero));
        return _dreamTeams[tickets] = teams;
    }

    /// <summary>
    /// Draws the one team that both sides play with. The Cosplayer is never in it: he copies the rival's towers, which are the same here.
    /// </summary>
    public TestSiteTeam DrawClones(int tickets) =>
        new(decks.BuildForTestSite(TestSiteActivityRules.GetBarredRarity(tickets), [TowerIds.Cosplayer]), DrawHero(tickets));

    /// <summary>The draft in which the player and his rival choose their decks tower by tower.</summary>
    public CommanderDraft OfferCommander(int tickets) => _commanders.TryGetValue(tickets, out var offered) ? offered : _commanders[tickets] = new(
        new DeckGenerator(config.TowersConfig, TestSiteActivityRules.GetBarredRarity(tickets), random),
        TestSiteActivityRules.DrawHeroes(tickets, HeroSlotCount, config.HeroesConfig, random));

    private int DrawHero(int tickets) => TestSiteActivityRules.DrawHeroes(tickets, 1, config.HeroesConfig, random)[0];
}

/// <summary>A draft: the towers that the rival takes, and those that are offered to the player at each step.</summary>
public sealed class CommanderDraft
{
    internal CommanderDraft(DeckGenerator generator, IReadOnlyList<int> heroes)
    {
        Rival = generator.DrawRival();
        Sets = generator.DrawSets(Rival);
        Heroes = heroes;
    }

    /// <summary>The ids of the towers that the rival takes, in the order of the steps.</summary>
    public IReadOnlyList<int> Rival { get; }

    /// <summary>The ids of the three towers that are offered to the player at each step. One of them is the rival's.</summary>
    public IReadOnlyList<IReadOnlyList<int>> Sets { get; }

    /// <summary>The ids of the heroes that are offered at the last step.</summary>
    public IReadOnlyList<int> Heroes { get; }
}
