using Corvane.Config.Cards;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection.Popups;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Suggestions;

/// <summary>One suggested deck. Here it takes the place of the current one, with what the player has.</summary>
public sealed class ApplyDeckGenerationScreen(DeckPictures pictures, DeckGenerationHelper decks, HeroesConfig heroes) : FramedPopup(940, 850)
{
    private readonly Label _text = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly SceneObject _cards = new("Cards", Rect.At(22, 22, 896, 330));
    private readonly SceneObject _warning = new("Warning", Rect.At(40, 486, 860, 128)) { new Visual(new RowLook { IsBright = true }) };
    private readonly Button _apply = new(new());
    private InfoDeckGenerationConfig _deck = null!;

    public void Initialize(InfoDeckGenerationConfig deck)
    {
        _deck = deck;
        var hasAll = decks.HasAll(deck);
        (Title, Mood, _text.Text) = (Texts.GetLocalization(deck.NameKey), Palette.Orange, Texts.GetLocalization(deck.DescriptionKey));
        _cards.Add(ComposeHero(deck));
        _cards.Add(pictures.ComposeTowers(deck, 262, 116, 112, 148));
        _warning.Active = !hasAll;
        _apply.Look = new(Texts.GetLocalization(hasAll ? "APPLY_BUTTON_KEY" : "APPLY_ANYWAY_BUTTON_KEY", "DeckGen").ToUpper(Texts)) { Lip = 14, Radius = 42, TextSize = 64 };
        Height = hasAll ? 700 : 850;
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _apply.Clicked += () =>
        {
            decks.Apply(_deck);
            Close(ClosingResult.ChooseCard);
        };
        _cards.Add(Parts.Show(Rect.Fill(), new StageLook(Palette.Orange)));
        _cards.Add(new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SkiaSharp.SKColors.White.Fade(0.3f)) { Radius = 600 } });
        _warning.Add(Parts.Picture(Rect.At(20, 24, 80, 80), "ui/warning"));
        _warning.Add(Parts.Sentence(Rect.At(116, 10, 724, 104), Text("DECK_MISSING"), Lettering.Plain(34, Palette.PaperText)));
        return
        [
            _cards,
            new("Text", Rect.At(50, 370, 840, 104)) { _text },
            _warning,
            new("Apply", Rect.Bottom(150, 44, 40)) { _apply },
        ];
    }

    /// <summary>A tap tells what he can do.</summary>
    private SceneObject ComposeHero(InfoDeckGenerationConfig deck)
    {
        var (hero, area) = (pictures.ComposeHero(deck, Rect.At(34, 86, 200, 212)), new PointerArea());
        area.Clicked += () => Stage.Errors.Forget(nameof(HeroScreen), OpenSubScreen<HeroScreen>(screen => screen.Initialize(heroes.GetConfigByHeroId(deck.HeroId), openAsPreview: true)));
        hero.Name = "Hero";
        hero.Add(area);
        hero.Add(Parts.Picture(Rect.At(-16, -16, 64, 64), "ui/info"));
        return hero;
    }
}
