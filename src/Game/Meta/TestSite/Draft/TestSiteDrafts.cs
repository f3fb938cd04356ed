using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Meta.Players;

namespace Corvane.Meta.TestSite.Draft;

/// <summary>Draws what the modes of the test site offer. Whoever goes back from a choice finds the same one again, until he has played.</summary>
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

    /// <summary>Ready teams with one hero for all of them. No tower stands in two.</summary>
    public IReadOnlyList<TestSiteTeam> OfferDreamTeams(int tickets)
    {
        if (_dreamTeams.TryGetValue(tickets, out var offered)) return offered;
        var (hero, teams) = (DrawHero(tickets), new List<TestSiteTeam>());
        for (var i = 0; i < testSite.DreamTeams; i++)
            teams.Add(new(decks.BuildForTestSite(TestSiteActivityRules.GetBarredRarity(tickets), [.. teams.SelectMany(static team => team.Towers)]), hero));
        return _dreamTeams[tickets] = teams;
    }

    /// <summary>The one team that both sides have. Who plays the rival's towers has no part to play there.</summary>
    public TestSiteTeam DrawClones(int tickets) =>
        new(decks.BuildForTestSite(TestSiteActivityRules.GetBarredRarity(tickets), [TowerIds.Cosplayer]), DrawHero(tickets));

    public CommanderDraft OfferCommander(int tickets) => _commanders.TryGetValue(tickets, out var offered) ? offered : _commanders[tickets] = new(
        new DeckGenerator(config.TowersConfig, TestSiteActivityRules.GetBarredRarity(tickets), random),
        TestSiteActivityRules.DrawHeroes(tickets, HeroSlotCount, config.HeroesConfig, random));

    private int DrawHero(int tickets) => TestSiteActivityRules.DrawHeroes(tickets, 1, config.HeroesConfig, random)[0];
}

/// <summary>A whole draft: what the rival takes, and what is offered to the player, step by step.</summary>
public sealed class CommanderDraft
{
    internal CommanderDraft(DeckGenerator generator, IReadOnlyList<int> heroes)
    {
        Rival = generator.DrawRival();
        Sets = generator.DrawSets(Rival);
        Heroes = heroes;
    }

    public IReadOnlyList<int> Rival { get; }

    /// <summary>Three towers a step. One of them is the rival's.</summary>
    public IReadOnlyList<IReadOnlyList<int>> Sets { get; }

    public IReadOnlyList<int> Heroes { get; }
}
