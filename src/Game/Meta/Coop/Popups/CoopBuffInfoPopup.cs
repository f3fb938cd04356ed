/*
 * Fills a scrolling column with one row per surprise, each with a sign, a title and a description.
 * Initialize decides between buffs and debuffs and builds the rows, while ComposeContent only
 * places the column inside a scroll view. Both work on the same _list object, so the rows appear
 * there without further wiring.
 */
using Corvane.Config.Coop;
using Corvane.Engine.Drawing;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Coop.Popups;

/// <summary>A popup that lists all buffs, or all debuffs, that can come in a co-op battle.</summary>
public sealed class CoopBuffInfoPopup(CoopConfig config) : FramedPopup(960, 1420)
{
    private readonly SceneObject _list = new("Surprises", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 14 } };

    /// <summary>
    /// Appends rows without clearing the list, so call it once per popup; a second call would put
    /// its rows below the first ones.
    /// </summary>
    public void Initialize(bool isNeedShowDebuffs)
    {
        Title = Texts.GetLocalization(isNeedShowDebuffs ? "COOP_DEBUFFS_TITLE" : "COOP_BUFFS_TITLE");
        Mood = isNeedShowDebuffs ? Palette.Red : Palette.Green;
        foreach (var surprise in isNeedShowDebuffs ? config.UIConfig.DebuffUIConfigs : config.UIConfig.BuffUIConfigs)
            _list.Add(Parts.Show(
                Rect.At(0, 0, 880, 148),
                new RowLook(),
                new SceneObject("Sign", Rect.At(78, 72, 0, 0)) { new Sign(new(surprise.Icon, !isNeedShowDebuffs, 52)) },
                Parts.Text(Rect.At(154, 10, 700, 50), Texts.GetLocalization(surprise.Title), Lettering.Value(40), TextAlign.Left),
                Parts.Sentence(
                    Rect.At(154, 58, 700, 82), Texts.GetLocalization(surprise.Description), Lettering.Plain(32, Palette.SecondaryText), TextAlign.Left)));
    }

    protected override IEnumerable<SceneObject> ComposeContent() => [new("List", Rect.At(40, 94, 880, 1290)) { _list, new ScrollView() }];

    /// <summary>
    /// Its object has a rect of zero size, which gives only a position; the size comes from the
    /// look.
    /// </summary>
    private sealed class Sign(SurpriseLook look) : Behaviour, IDraw
    {
        public void Draw(Painter painter) => painter.Draw(look);
    }
}
