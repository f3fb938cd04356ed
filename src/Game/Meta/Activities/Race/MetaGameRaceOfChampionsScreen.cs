/*
 * Shows the race as one lane for each place and slides the lanes into their current order. Refresh
 * reads the table from the controller, builds new lanes if the table has been replaced, and then
 * gives each lane its place, goal and prize and moves it. A tap on a prize comes back through the
 * lane's RewardsTapped event to Explain. The dictionary has to hold the places of the controller's
 * table, because Refresh looks up each of them there.
 */
using Corvane.Data.Records.Activities;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Rewards;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Activities.Race;

/// <summary>The screen of the race of champions: a lane each for the player and his rivals, with the goal at the end.</summary>
public sealed class MetaGameRaceOfChampionsScreen(
    RaceOfChampionsController race, InventoryItemScreenService itemScreens, Func<PlaceSaveData, RaceLane> createLane) : ActivityPage(470)
{
    private const float Top = 496, MoveSeconds = 0.5f;

    private readonly SceneObject _lanes = new("Lanes", Rect.Fill());
    private Dictionary<PlaceSaveData, RaceLane> _places = [];

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Confetti", Rect.Top(460)) { new Confetti() },
        new("Road", Rect.At(0, Top, 1080, 1440)) { new Visual(new RaceTrackLook(PlayerFakeTournamentService.Places)) },
        new("Edge", Rect.At(0, 466, 1080, 22)) { new Visual(new StripesLook { HasEdges = true }) },
        _lanes,
        new("Goal", Rect.At(580, 448, 140, 56)) { new Visual(new PillLook(race.Config.Goal.ToString("N0", Texts), Palette.Red.Face)) },
        new("Rule", Rect.At(120, 1832, 840, 62))
        {
            new Visual(new PanelLook(Palette.DarkPanel) { Radius = 31, HasShadow = false, Outline = 5 }),
            new Label(Texts.GetLocalization("INFO_4_3", "Events"), Lettering.Plain(32, Palette.SoftText)),
        },
    ];

    protected override void Refresh()
    {
        base.Refresh();
        // The dictionary starts empty, so the first call builds the lanes here too. Joining a race
        // replaces the whole table, so testing one entry is enough.
        if (!_places.ContainsKey(race.Places[0]))
        {
            // If the clock was wrong, a new race may begin while the screen is open.
            foreach (var old in _places.Values) old.Object.Destroy();
            _places = race.Places.ToDictionary(static place => place, Create);
        }
        var hasPoints = race.Places.HasPoints();
        foreach (var (i, place) in race.Places.Ordered().Index())
        {
            var lane = _places[place];
            lane.Show(hasPoints ? i : null, race.Config.Goal, race.RewardsAt(i));
            // The target is the middle of the lane, with y negative downwards: the first lane goes
            // to -496 - 93 = -589, the second to -775.
            lane.Object.Play(lane.Object.MoveTo(new(540, -Top - (i + 0.5f) * RaceLane.Height), IsWorking ? MoveSeconds : 0, Ease.InOutSine));
        }
    }

    private RaceLane Create(PlaceSaveData place)
    {
        var lane = createLane(place);
        // Each lane is created at the top, and Refresh then moves it to its own height.
        _lanes.Add(new SceneObject(place.IsUser ? "Player" : place.Nickname, Rect.At(0, Top, 1080, RaceLane.Height)) { lane });
        lane.RewardsTapped += () => Explain(place);
        return lane;
    }

    private void Explain(PlaceSaveData place)
    {
        // The index is looked up at the tap, because the place may have changed since the lane was
        // made.
        var index = race.Places.Ordered().Index().First(one => one.Item == place).Index;
        itemScreens.ExplainAll(race.RewardsAt(index));
    }
}
