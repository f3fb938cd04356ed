/*
 * Fills the card popup for a hero with the reload time of his ability and the skill steps that
 * HeroRisingController draws below the stage. Initialize stores the level to show and works out
 * the height before it hands over to the base class. UpdateViews then sets the step tabs to that
 * level, or to the player's own if none was given.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The popup of a hero, with the steps of his skill.</summary>
public sealed class HeroScreen(CardStats stats, HeroRisingController rising) : CardPopup(stageHeight: 572)
{
    private readonly Label _reload = new("", Lettering.Loud(36));
    /// <summary>
    /// Null stands for the player's own level, read from State at each update. With a fixed level,
    /// say 5, HasProgress is false and the tabs stay at 5.
    /// </summary>
    private int? _level;

    private HeroConfig Hero => (HeroConfig)Card;

    protected override bool HasProgress => _level is null && base.HasProgress;

    protected override bool IsChosen => Deck.CurrentHeroId == Card.Id;

    /// <param name="openAsPreview">Whether the hero is only shown, without buttons.</param>
    /// <param name="level">The level to show. If null, the player's own.</param>
    public void Initialize(HeroConfig hero, bool openAsPreview = false, int? level = null)
    {
        _level = level;
        _reload.Text = Texts.Seconds(hero.AbilityReloadTime);
        // HeightOf gives the height that the skill steps need; the 600 in ComposeDetails doesn't
        // count here. A preview has no buttons, so a margin of 30 takes the place of
        // ActionsHeight.
        Height = StageEnd + 20 + HeroRisingController.HeightOf(stats, hero) + (openAsPreview ? 30 : ActionsHeight);
        Initialize(hero, hero.PreviewSprite, openAsPreview);
    }

    protected override IEnumerable<SceneObject> ComposeDetails() =>
    [
        new("Reload", Rect.At(24, 84, 160, 156))
        {
            new PointerArea(ExplainReload),
            Parts.Picture(Rect.At(32, 6, 96, 96), "ui/duration"),
            Parts.Picture(Rect.At(98, 68, 44, 44), "ui/info"),
            new SceneObject("Seconds", Rect.At(0, 106, 160, 46)) { _reload },
        },
        rising.Compose(Rect.At(28, StageEnd + 14, PopupWidth - 56, 600)),
    ];

    protected override void UpdateViews()
    {
        base.UpdateViews();
        rising.UpdateTabs(Hero, _level ?? State.Level);
    }

    /// <summary>
    /// Reuses the text of the label, so the notice names the same seconds as the popup.
    /// </summary>
    private void ExplainReload() => OpenAbove<NoticeScreen>(notice => notice.Initialize(
        Texts.GetLocalization(Hero.AbilityNameKey), CardText("HERO_RELOAD").With(_reload.Text), "ui/duration"));

    protected override Task ShowLevelUp(ICardState previous) =>
        OpenSubScreen<HeroLevelUpResultScreen>(screen => screen.Initialize(Hero, previous, State));
}
