using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Ui;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Shows on the battle tab the tournament that the player has joined. A tap opens its table.</summary>
public sealed class TournamentButton(
    TournamentTable table, IEnumerable<IMetaGameActivityController> activities, TournamentBar bar, Screens screens) : BattleTabWidget
{
    public override Rect Place => Rect.At(227, 458, TournamentBar.Width, TournamentBar.Height);

    public override bool IsShown => table.IsRunning;

    /// <summary>Puts the bar and the area for taps on one object. When the bar hides it after the tournament, taps end, too.</summary>
    protected override void OnAwake() => Object.Add(new SceneObject("Tournament", Rect.Fill()) { new PointerArea(Open), bar });

    private void Open()
    {
        if (activities.OfType<MetaGameTournamentController>().FirstOrDefault(static tournament => tournament.IsParticipates) is { } joined)
            Forget(joined.Open(screens));
    }
}
