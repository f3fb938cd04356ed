using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities.Hub;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Tells on the card of today's tournament that opening it begins the player's hour, or that the hour has begun.</summary>
public sealed class TournamentCardFoot(IEnumerable<IMetaGameActivityController> activities, LocalizationManager texts) : ActivityCardFoot
{
    private readonly IMetaGameActivityController? _tournament =
        activities.OfType<MetaGameTournamentController>().FirstOrDefault(static tournament => tournament.IsOpen());

    public override IMetaGameActivityController? Activity => _tournament;

    public override float Height => 44;

    protected override void OnAwake() =>
        Object.Add(Parts.Text(Rect.Fill(4, 0, 4, 0), texts.GetLocalization(_tournament!.NoteKey!), Lettering.Plain(32, Palette.YellowText), TextAlign.Left));
}
