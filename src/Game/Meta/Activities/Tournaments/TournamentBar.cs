using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Shows the tournament for which battles count now, and the time left. Hidden while there is none.</summary>
public sealed class TournamentBar(TournamentTable table, ClockPill clock, LocalizationManager texts) : Behaviour
{
    /// <summary>The size for which the bar is made, in canvas units.</summary>
    public const float Width = 626, Height = 64;

    protected override void OnAwake()
    {
        if (!table.IsRunning || table.Joined is not { } tournament)
        {
            Object.Active = false;
            return;
        }
        clock.Until = () => table.End;
        clock.Expired += () => Object.Active = false;
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(Palette.Orange.Face) { Radius = 32, Outline = 5, HasShadow = false }),
            Parts.Picture(Rect.At(14, -14, 92, 92), tournament.Picture),
            Parts.Text(Rect.At(116, 6, 296, 52), texts.GetLocalization(tournament.NameLocalizationKey).ToUpper(texts), Lettering.Loud(36), TextAlign.Left),
            new("Left", Rect.At(428, 8, 190, 48)) { clock },
        ]);
    }
}
