/*
 * Extends the level-up popup with a panel for the hero's skill. Initialize decides whether the
 * panel is active and fills its texts, ComposeExtra puts them into it, and the base class receives
 * the old and new values to compare.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Collection.Popups;

/// <summary>
/// The popup that celebrates a hero's new level. It also shows the skill if the hero was unlocked, or has learned a new step of it.
/// </summary>
public sealed class HeroLevelUpResultScreen : LevelUpResultScreen
{
    private readonly UiBaseHeroCard _card;
    private readonly Label _title = new("", Lettering.Loud(40, Palette.YellowText));
    private readonly Label _text = new("", Lettering.Plain(34, Palette.SoftText)) { Wraps = true };
    private readonly SceneObject _skill = new("Skill", Rect.At(56, 1612, 968, 146)) { new Visual(new PanelLook()) };

    public HeroLevelUpResultScreen(UiBaseHeroCard card) => (_card, Fanfare) = (card, ESound.UX_HeroRises);

    public void Initialize(HeroConfig hero, ICardState previous, ICardState actual)
    {
        // Going from level 0 to 1 shows the skill because of the unlocking alone, since
        // CanOpenRising is false for level 1. Later levels show it only if they are among the
        // hero's ability levels.
        _skill.Active = previous.Level == 0 || HeroRisingController.CanOpenRising(actual.Level);
        if (_skill.Active)
        {
            _title.Text = Texts.GetLocalization(hero.GetAbilityNameKeyByLevel(actual.Level));
            _text.Text = Texts.GetLocalization(hero.GetAbilityDescriptionKeyByLevel(actual.Level));
        }
        // The new model comes first and the old one second, unlike the parameters above.
        Initialize(hero, new HeroModel(hero, actual), new HeroModel(hero, previous));
    }

    protected override UiBaseCard Card => _card;

    protected override IEnumerable<SceneObject> ComposeExtra()
    {
        _skill.Add(new SceneObject("Title", Rect.At(34, 12, 900, 46)) { _title });
        _skill.Add(new SceneObject("Text", Rect.At(34, 58, 900, 80)) { _text });
        return [_skill];
    }
}
