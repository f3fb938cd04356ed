/*
 * Combines the current deck's hero with the deck toggles, level bar, gear slots, skill and reload
 * time. OnAwake lays out the parts and then calls UpdateView, which reads the hero afresh and
 * passes his data on to them. The panel doesn't watch the deck, so its owner has to call
 * UpdateView after a change of deck, hero or level. Taps on the hero, skill and reload time all
 * end in LeadToHero, which raises OnInfo.
 */
using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Equipment;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Collection;

/// <summary>A panel with the current deck's hero, his gear and his skill.</summary>
public sealed class HeroPanel(
    DeckStateData decks,
    HeroesStateData states,
    HeroesConfig heroes,
    UiDeckToggles toggles,
    HeroLevelBar levelBar,
    HeroEquipmentSlots slots,
    LocalizationManager texts) : Behaviour
{
    /// <summary>
    /// The lowest part, the skill, ends at 488 + 62 = 550, which leaves 6 units; a part moved
    /// further down needs a larger height.
    /// </summary>
    public const float Height = 556;

    private readonly Picture _picture = new("") { Floats = true };
    private readonly Visual _stage = new(new StageLook(Palette.Blue));
    private readonly Label _skill = new("", Lettering.Loud(34, Palette.YellowText) with { LineHeight = 1 }) { Align = TextAlign.Left, Wraps = true };
    private readonly Label _reload = new("", Lettering.Loud(34)) { Align = TextAlign.Left };

    /// <summary>Raised when the player taps the hero to see his popup.</summary>
    public event Action<HeroConfig>? OnInfo;

    public UiDeckToggles Toggles => toggles;

    public HeroEquipmentSlots Slots => slots;

    private HeroConfig Hero => heroes.GetConfigByHeroId(decks.CurrentHeroId);

    public void UpdateView()
    {
        toggles.UpdateView();
        slots.UpdateView();
        _picture.Name = Hero.PreviewSprite;
        _stage.Look = new StageLook(Palette.Of(Hero.RarityType));
        // The level is at least 1 here too, so a hero whose saved level is 0 gets a bar for level
        // 1. The bar receives LeadToHero as its action.
        levelBar.Initialize(Hero.RarityType, Hero.NameKey, Math.Max(1, states.FindById(Hero.Id).Level), LeadToHero);
        _skill.Text = texts.GetLocalization(Hero.AbilityNameKey);
        _reload.Text = texts.Seconds(Hero.AbilityReloadTime);
    }

    protected override void OnAwake()
    {
        Object.Add(Parts.Text(Rect.At(32, 24, 370, 64), texts.GetLocalization("DECK_TITLE", "Collection").ToUpper(texts), Lettering.Loud(46), TextAlign.Left));
        Object.Add(new SceneObject("Decks", Rect.At(528, 18, 468, 70)) { toggles });
        Object.Add(new SceneObject("Stage", Rect.At(22, 112, 988, 370)) { _stage });
        // The rays are inset by 6 units on every side of the stage: 22 + 6 = 28 across, and 988 -
        // 12 = 976 wide. Both rectangles have to be changed together.
        Object.Add(new SceneObject("Rays", Rect.At(28, 118, 976, 358)) { new Rays(SKColors.White.Fade(0.3f)) { Radius = 600 } });
        // Centred on the stage, as 331 + 185 and 22 + 494 both give 516. The level bar shares this
        // centre.
        Object.Add(new SceneObject("Hero", Rect.At(331, 90, 370, 370)) { _picture, new PointerArea(LeadToHero) });
        Object.Add(new SceneObject("Gear", Rect.At(42, 128, 948, 340)) { slots });
        Object.Add(new SceneObject("Level bar", Rect.At(266, 442, 500, 84)) { levelBar });
        Object.Add(new SceneObject("Skill", Rect.At(34, 488, 226, 62)) { _skill, new PointerArea(LeadToHero) });
        Object.Add(new SceneObject("Reload", Rect.At(852, 494, 156, 50))
        {
            new PointerArea(LeadToHero),
            Parts.Picture(Rect.At(0, 0, 50, 50), "ui/duration"),
            new SceneObject("Seconds", Rect.At(56, 2, 100, 46)) { _reload },
        });
        // Until this call the texts are empty and the stage is blue whatever the hero's rarity.
        UpdateView();
    }

    private void LeadToHero() => OnInfo?.Invoke(Hero);
}
