/*
 * Lets the player pick one of the offered teams and sends it into battle against a team drawn from
 * the same offer. Initialize loads the teams for a stake, builds one row per team and starts the
 * timer, while Compose lays out the fixed parts around that list. Choose is the one place that
 * changes the selection, whether it comes from a tap on a row, a tap on a card or the random pick.
 * The button and the timer's expiry both end in Go, which hands the two teams to GoToBattle.
 */
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.TestSite.Draft;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite.Views;

/// <summary>
/// The choice before a battle in the mode <see cref="ETestSiteMode.DreamTeam"/>. The player takes one of several teams, the rival any of them, and
/// both have the same hero.
/// </summary>
public sealed class DreamTeamScreen(
    TestSiteDrafts drafts, TestSiteConfig testSite, DraftCards cards, Random random) : TestSiteDraftScreen
{
    /// <summary>
    /// Rows start at y = 640 and repeat every 342, which leaves a gap of 42. A third row would end
    /// at 640 + 2 × 342 + 300 = 1624, above the button at 1696, but a fourth would run into it.
    /// </summary>
    private const float First = 640, Step = 342, TeamHeight = 300;

    private readonly Button _choose = new(new());
    private readonly Picture _hero = new("") { Floats = true };
    private readonly Label _heroName = new("", Lettering.Loud(56)) { Align = TextAlign.Left };
    private readonly SceneObject _list = new("Teams", Rect.Fill());
    private IReadOnlyList<TestSiteTeam> _teams = [];
    private Visual[] _grounds = [];
    /// <summary>
    /// An index into both _teams and _grounds, which have the same length and order, or −1 while
    /// nothing is chosen.
    /// </summary>
    private int _chosen = -1;

    public void Initialize(TestSiteStake stake)
    {
        Stake = stake;
        _teams = drafts.OfferDreamTeams(stake.Tickets);
        // The first team stands for all of them, because they share their hero. The offer must
        // therefore hold at least one team.
        var hero = Config.HeroesConfig.GetConfigByHeroId(_teams[0].HeroId);
        (_hero.Name, _heroName.Text) = (hero.PreviewSprite, Texts.GetLocalization(hero.NameKey).ToUpper(Texts));
        // The backgrounds have to exist before the rows are built, because CreateTeam puts
        // _grounds[index] into its row.
        _grounds = [.. _teams.Select(static _ => new Visual(new TeamLook(false)))];
        foreach (var (i, team) in _teams.Index()) _list.Add(CreateTeam(i, team));
        Timer.RunExpireTime(testSite.DreamTeamSeconds);
        Choose(-1);
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        Timer.OnExpiredTime += Go;
        _choose.Look = new(Own("CHOOSE").ToUpper(Texts)) { Tones = Palette.Yellow, Lip = 18, Radius = 48, TextSize = 96 };
        _choose.Clicked += Go;
        return
        [
            new("Ground", Rect.Fill()) { new Visual(new DraftGroundLook()), new PointerArea() },
            Parts.Text(Rect.At(130, 30, 820, 90), Own("PICK_TEAM").ToUpper(Texts), Lettering.Loud(80)),
            CreateClose(34),
            new("Timer", Rect.At(150, 146, 800, 52)) { Timer },
            new("Hero", Rect.At(390, 200, 300, 300)) { new PointerArea(() => ExplainHero(_teams[0].HeroId)), _hero },
            Parts.Show(Rect.At(0, 484, 1080, 104), new FlatLook(Palette.Purple.Face)),
            new("Name", Rect.At(44, 500, 560, 72)) { _heroName },
            Parts.Text(Rect.At(560, 508, 480, 56), Own("HERO_OF_BOTH"), Lettering.Plain(40, Palette.DisabledText), TextAlign.Right),
            _list,
            new("Choose", Rect.At(210, 1696, 660, 160)) { _choose },
        ];
    }

    private string Own(string key) => Texts.GetLocalization(key, "TestSite");

    private SceneObject CreateTeam(int index, TestSiteTeam team)
    {
        var name = Parts.Text(
            Rect.At(-58, TeamHeight / 2 - 36, 260, 72), $"{Texts.GetLocalization("TEAM_KEY")} {index + 1}".ToUpper(Texts), Lettering.Loud(48));
        name.Transform.Angle = 90;
        return new($"Team {index + 1}", Rect.At(34, First + index * Step, 1012, TeamHeight))
        {
            new PointerArea(() => Choose(index)),
            _grounds[index],
            name,
            team.Towers.Select((tower, i) => CreateCard(index, tower, Rect.At(120 + i * 175, 38, 166, 217))),
        };
    }

    /// <summary>Creates a card of a team. A tap selects the team, or explains the card if the team is selected already.</summary>
    private SceneObject CreateCard(int team, int tower, Rect rect) => new($"Tower {tower}", rect)
    {
        new PointerArea(() =>
        {
            if (_chosen != team) Choose(team);
            else ExplainTower(tower);
        }),
        new Card(cards.LookOfTower(tower, Stake.Tickets)),
    };

    /// <summary>
    /// Every background gets a new look, so the team chosen before loses its highlight without
    /// being remembered. With −1 no index matches: nothing is highlighted or popped, and the button
    /// is disabled.
    /// </summary>
    private void Choose(int team)
    {
        _chosen = team;
        foreach (var (i, ground) in _grounds.Index()) ground.Look = new TeamLook(i == team);
        if (team >= 0) _grounds[team].Object.Pop(1.04f);
        _choose.Interactable = team >= 0;
    }

    private void Go()
    {
        // Stopped first, so that the countdown can't run out and call this again once the player
        // has confirmed.
        Timer.Stop();
        // Only an expired timer gets here without a choice, as the button is disabled until then.
        // The rival's draw below doesn't leave out the player's team, so both sides can get the
        // same one.
        if (_chosen < 0) Choose(random.Next(_teams.Count));
        GoToBattle(ETestSiteMode.DreamTeam, _teams[_chosen], _teams[random.Next(_teams.Count)]);
    }
}
