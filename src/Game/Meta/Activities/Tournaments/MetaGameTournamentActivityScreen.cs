/*
 * Shows the table of a tournament and slides its rows into their current order. Initialize enters
 * the player if needed, and Refresh creates the rows once and then updates and moves them. The
 * rows are kept in the order of the table's array, not in the order of rank, so an index in one is
 * the index in the other. Explain goes the same way back from a tapped row to its rank.
 */
using Corvane.Data.Records.Activities;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>The screen of a tournament, with the table of all places. When the player opens it, he joins.</summary>
public sealed class MetaGameTournamentActivityScreen(
    TournamentTable table, InventoryItemScreenService itemScreens, Func<PlaceSaveData, string, PlaceRow> createRow) : ActivityPage(560)
{
    private const float Top = 592, Gap = 16, MoveSeconds = 0.5f;

    private readonly SceneObject _rows = new("Places", Rect.Fill());
    private readonly Label _rule = new("", Lettering.Plain(33, Palette.SoftText));
    private PlaceRow[] _places = [];

    private MetaGameTournamentActivityConfig Tournament => (MetaGameTournamentActivityConfig)Activity.Config;

    public override void Initialize(IMetaGameActivityController activity)
    {
        // A player who is in the tournament, or has finished it, only looks at the table and
        // doesn't join again.
        if (activity is { IsParticipates: false, IsCompleted: false }) table.Join((MetaGameTournamentActivityConfig)activity.Config);
        base.Initialize(activity);
        _rule.Text = Texts.GetLocalization(activity.Config.Info[2]);
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Edge", Rect.At(0, 548, 1080, 14)) { new Visual(new FlatLook(Palette.Ink)) },
        _rows,
        new("Rule", Rect.At(120, 1826, 840, 66)) { new Visual(new PanelLook(Palette.DarkPanel) { Radius = 33, HasShadow = false, Outline = 5 }), _rule },
    ];

    protected override void Refresh()
    {
        base.Refresh();
        if (_places.Length == 0) _places = [.. table.Places.Select(Create)];
        var (y, hasPoints) = (Top, table.Places.HasPoints());
        foreach (var (i, place) in table.Places.Ordered().Index())
        {
            // The rank says where the row goes, and the position in the unsorted table says which
            // row it is.
            var row = _places[Array.IndexOf(table.Places, place)];
            row.Show(hasPoints ? i : null, table.RewardsAt(i));
            // Rows that change places slide past each other.
            row.Object.Play(row.Object.MoveTo(new(540, -y - row.Height / 2), IsWorking ? MoveSeconds : 0, Ease.InOutSine));
            // Heights differ, so the tops are added up. If the player is second, the rows start at
            // 592, 592 + 150 + 16 = 758 and 758 + 176 + 16 = 950.
            y += row.Height + Gap;
        }
    }
    private PlaceRow Create(PlaceSaveData place)
    {
        var row = createRow(place, Tournament.Score switch
        {
            ETournamentScore.Hearts => "ui/heart",
            ETournamentScore.Wins => "ui/win",
            _ => "ui/wave",
        });
        // Both widths are centred on 540, so the player's row sticks out by 16 on each side.
        var width = place.IsUser ? 1048 : 1016;
        _rows.Add(new SceneObject(place.IsUser ? "Player" : place.Nickname, Rect.At(540 - width / 2, Top, width, row.Height)) { row });
        row.RewardsTapped += () => Explain(row);
        return row;
    }

    private void Explain(PlaceRow row)
    {
        // The rank is worked out at the tap, because rows change places after they are made.
        var index = table.Places.Ordered().Index().First(place => _places[Array.IndexOf(table.Places, place.Item)] == row).Index;
        itemScreens.ExplainAll(table.RewardsAt(index));
    }
}
