using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Collection;

/// <summary>The hero of the current deck, and what he does.</summary>
public sealed class HeroPanel(
    DeckStateData decks, HeroesStateData states, HeroesConfig heroes, UiDeckToggles toggles, HeroLevelBar levelBar, LocalizationManager texts) : Behaviour
{
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _skill = new("", Lettering.Loud(42, Palette.YellowText)) { Align = TextAlign.Left };
    private readonly Label _text = new("", Lettering.Plain(36, Palette.SoftText)) { Align = TextAlign.Left, Wraps = true };
    private readonly Label _reload = new("", Lettering.Loud(34)) { Align = TextAlign.Left };

    /// <summary>The player wants to know more.</summary>
    public event Action<HeroConfig>? OnInfo;

    public UiDeckToggles Toggles => toggles;

    private HeroConfig Hero => heroes.GetConfigByHeroId(decks.CurrentHeroId);

    public void UpdateView()
    {
        toggles.UpdateView();
        _picture.Name = Hero.PreviewSprite;
        levelBar.Initialize(Hero.RarityType, Hero.NameKey, Math.Max(1, states.FindById(Hero.Id).Level), () => OnInfo?.Invoke(Hero));
        _skill.Text = texts.GetLocalization(Hero.AbilityNameKey);
        _text.Text = texts.GetLocalization(Hero.AbilityDescriptionKey);
        _reload.Text = texts.GetLocalization("SKILL_READY_AFTER", "Collection").With(Hero.AbilityReloadTime);
    }

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Rays", Rect.At(8, 8, 460, 500)) { new Rays(SKColors.White.Fade(0.18f)) { Radius = 300 } });
        Object.Add(new SceneObject("Hero", Rect.At(30, 50, 420, 420)) { _picture });
        Object.Add(new SceneObject("Decks", Rect.At(528, 18, 468, 70)) { toggles });
        Object.Add(new SceneObject("Level bar", Rect.At(490, 124, 506, 84)) { levelBar });
        Object.Add(new SceneObject("Skill", Rect.At(496, 236, 490, 52)) { _skill });
        Object.Add(new SceneObject("Skill text", Rect.At(496, 292, 490, 140)) { _text });
        Object.Add(Parts.Picture(Rect.At(490, 440, 56, 56), "ui/duration"));
        Object.Add(new SceneObject("Reload", Rect.At(556, 444, 430, 48)) { _reload });
        UpdateView();
    }
}
