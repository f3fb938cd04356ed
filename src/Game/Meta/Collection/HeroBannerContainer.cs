/*
 * Shows the current deck's hero in a strip with a swap button and the player's crit bonus. OnAwake
 * builds the fixed parts once, and UpdateView fills the picture and labels from the deck, the
 * hero's saved state and the crit value. Taps on the hero or the swap button only raise events, so
 * changing the deck is left to the listeners, who then have to call UpdateView.
 */
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Engine.Input;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Crit;
using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection;

/// <summary>A widget that shows the current deck's hero and the player's crit bonus.</summary>
public sealed class HeroBannerContainer(
    DeckStateData decks, HeroesConfig heroes, HeroesStateData states, GlobalCrit globalCrit, CritRewardsService critRoad,
    BattlePassController pass, LocalizationManager texts) : Behaviour
{
    private readonly Picture _picture = new("");
    private readonly Label _name = new("", Lettering.Loud(36) with { LineHeight = 1 }) { Align = TextAlign.Left, Wraps = true };
    private readonly Label _level = new("", Lettering.Loud(32, Palette.SoftText)) { Align = TextAlign.Left };
    private readonly Label _crit = new("", Lettering.Loud(52, Palette.Rgb(0xFFEB04))) { Align = TextAlign.Right };

    /// <summary>Raised when the player taps the button to swap the hero.</summary>
    public event Action? OnSwap;

    /// <summary>Raised when the player taps the hero to see his popup.</summary>
    public event Action<HeroConfig>? OnInfo;

    /// <summary>
    /// Looked up again at each access, so a tap reports the hero who is in the deck at that moment,
    /// even if the view was last filled for another one.
    /// </summary>
    private HeroConfig Hero => heroes.GetConfigByHeroId(decks.CurrentHeroId);

    public void UpdateView()
    {
        _picture.Change(Hero.PreviewSprite);
        _name.Text = texts.GetLocalization(Hero.NameKey).ToUpper(texts);
        // A saved level below 1 is shown as 1, so a hero with level 0 still reads as level 1.
        _level.Text = $"{texts.Level(Math.Max(1, states.FindById(Hero.Id).Level))} · {texts.Seconds(Hero.AbilityReloadTime)}";
        _crit.Text = texts.Percent(globalCrit.Value);
    }

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Hero", Rect.At(0, 0, 336, 100))
        {
            new PointerArea(() => OnInfo?.Invoke(Hero)),
            new SceneObject("Picture", Rect.At(4, -6, 112, 112)) { _picture },
            new SceneObject("Hero name", Rect.At(126, 2, 206, 58)) { _name },
            new SceneObject("Hero level", Rect.At(126, 58, 206, 38)) { _level },
        });
        var swap = new ButtonLook(texts.GetLocalization("SWAP", "Collection").ToUpper(texts)) { Tones = Palette.Blue, Lip = 9, TextSize = 38 };
        Object.Add(Parts.Button(Rect.At(354, 18, 180, 66), swap, () => OnSwap?.Invoke()));
        Object.Add(Parts.Picture(Rect.At(612, 12, 78, 78), "ui/crit"));
        Object.Add(CritWord.Compose(Stage.Assets.Fonts, Rect.At(696, 28, 94, 48), texts));
        Object.Add(new SceneObject("Crit", Rect.At(812, 20, 168, 64)) { _crit });
        // One tap area lies over the whole crit part: it spans 600 to 984 across, which takes in
        // the icon from 612, the word from 696 and the value that ends at 980.
        var road = new SceneObject("Crit road", Rect.At(600, 4, 384, 92)) { new PointerArea(ExplainCrit) };
        // Access to the pass is checked only here, while the widget is built, so a later change of
        // it doesn't add or remove the marker.
        if (pass.IsAccessBattlePass) road.Add(new SceneObject("News", Rect.Fill(right: 8, top: 10)) { new NewsMarker(critRoad) });
        Object.Add(road);
        // The labels and the picture start empty and OnAwake doesn't call UpdateView itself; it
        // hands it over here together with the crit value that it displays.
        KeepTrue(UpdateView, () => globalCrit.Value);
    }

    private void ExplainCrit() => Object.GetInParents<Screen>()!.OpenCrit(pass, globalCrit, texts);
}
