using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Ui;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Reminds the player of the tournament that he has joined, and leads to its table.</summary>
public sealed class TournamentButton(
    TournamentTable table, IEnumerable<IMetaGameActivityController> activities, TournamentBar bar, Screens screens) : BattleTabWidget
{
    public override Rect Place => Rect.At(227, 458, TournamentBar.Width, TournamentBar.Height);

    public override bool IsShown => table.IsRunning;

    /// <summary>The bar goes with the tournament, and the area with it.</summary>
    protected override void OnAwake() => Object.Add(new SceneObject("Tournament", Rect.Fill()) { new PointerArea(Open), bar });

    private void Open()
    {
        if (activities.OfType<MetaGameTournamentController>().FirstOrDefault(static tournament => tournament.IsParticipates) is { } joined)
            Forget(joined.Open(screens));
    }
}
