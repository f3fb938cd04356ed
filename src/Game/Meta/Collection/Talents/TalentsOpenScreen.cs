/*
 * Shows the tower's card, its name, the section's level and one row for each talent that has just
 * been opened. Initialize fills the fields with this data and builds the entrance animation, while
 * ComposeNews places the same objects on the screen. The time of a skip is kept in _skippedAt,
 * which GoOn checks before it lets a tap continue.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Rewards;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Talents;

/// <summary>A popup that celebrates a newly opened section of talents.</summary>
public sealed class TalentsOpenScreen : CelebrationScreen
{
    private const float RowHeight = 190;

    /// <summary>How long taps are ignored after one has skipped the entrance, so that the second of two quick ones doesn't close the popup unread.</summary>
    private const float SeeSeconds = 0.4f;

    private readonly UiBaseCharacterCard _card;
    private readonly TowerNotes _notes;
    private readonly Visual _name = new(new RibbonLook("", Palette.Blue));
    /// <summary>The card level that the section needs.</summary>
    private readonly Marker _level = new(new(Palette.Yellow));
    /// <summary>
    /// Has room for two rows. Rows of further talents would be placed below its lower edge.
    /// </summary>
    private readonly SceneObject _talents = new("Talents", Rect.At(90, 1010, 900, 2 * RowHeight));
    /// <summary>
    /// Negative infinity means that no skip has happened: the time since then is infinite, so GoOn
    /// isn't held back.
    /// </summary>
    private double _skippedAt = double.NegativeInfinity;

    public TalentsOpenScreen(UiBaseCharacterCard card, TowerNotes notes) => (_card, _notes, OpenSound) = (card, notes, ESound.UX_TalentUnlocked);

    /// <summary>
    /// Adds rows without removing earlier ones, so a second call on the same screen would put new
    /// rows over the old.
    /// </summary>
    public void Initialize(TowerConfig tower, ICardState state, TalentSection section)
    {
        // A ribbon that grows would bring the first letter of a long name under the level.
        _name.Look = new RibbonLook(Texts.GetLocalization(tower.NameKey).ToUpper(Texts), Palette.Of(tower.RarityType)) { Room = default };
        _level.Look = new(Palette.Yellow, $"{section.Level}", 50);
        _card.Init(new CharacterModel(tower, state));
        var entrance = new Sequence().Wait(0.4f);
        foreach (var (i, talent) in section.Talents.Index())
        {
            var row = ComposeRow(tower, talent, i * RowHeight);
            // Hides the row until its own fade starts; otherwise it would be visible during the
            // wait.
            row.Alpha = 0;
            _talents.Add(row);
            // The first row appears at 0.4 s, the second at 0.65 s. Each takes 0.3 s to grow, so
            // neighbouring rows overlap by 0.05 s.
            var start = 0.4f + i * 0.25f;
            entrance.At(start, row.FadeTo(1, 0.1f)).At(start, () => row.Transform.Scale = 0.7f).At(start, row.ScaleTo(1, 0.3f, Ease.Back));
        }
        Enter(entrance);
        OnSkipAnimation += () => _skippedAt = Stage.Clock.RealTime;
    }

    protected override IEnumerable<SceneObject> ComposeNews() =>
    [
        Parts.Text(Rect.At(90, 90, 900, 130), Texts.GetLocalization("TALENTS_OPENED", "Collection").ToUpper(Texts), Lettering.Loud(100, Palette.Gold)),
        new("Card", Rect.At(325, 250, 430, 563)) { _card },
        new("Name", Rect.At(200, 860, 680, 104)) { _name },
        new("Level", Rect.At(170, 905, 1, 1)) { _level },
        _talents,
    ];

    protected override void GoOn()
    {
        // After a skip at 10.0 s, a tap at 10.3 s is dropped and one at 10.5 s goes on.
        if (Stage.Clock.RealTime - _skippedAt > SeeSeconds) base.GoOn();
    }

    private SceneObject ComposeRow(TowerConfig tower, TalentConfig talent, float y) => new(talent.TalentId, Rect.At(0, y, 900, RowHeight - 20))
    {
        new Visual(new PanelLook { HasShadow = false }),
        Parts.Picture(Rect.At(22, 25, 120, 120), talent.Icon),
        Parts.Text(Rect.At(170, 16, 700, 52), Texts.GetLocalization(talent.NameKey), Lettering.Loud(40, Palette.YellowText), TextAlign.Left),
        Parts.Sentence(Rect.At(170, 70, 700, 90), _notes.Describe(tower, talent), Lettering.Plain(32, Palette.SoftText), TextAlign.Left),
    };
}
