/*
 * Shows a suggested deck and, on a tap on the button, has DeckGenerationHelper write it into the
 * current deck. Initialize adds the towers once, while ShowWhatIsMissing rebuilds the hero, the
 * warning and the height, because the player can unlock the hero from here. OpenHero therefore
 * calls it again after the hero's popup has closed.
 */
using Corvane.Config.Cards;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection.Popups;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Suggestions;

/// <summary>A popup with a suggested deck. It can replace the current deck; cards that the player lacks are replaced by his own.</summary>
public sealed class ApplyDeckGenerationScreen(DeckPictures pictures, DeckGenerationHelper decks, TowersConfig towers, HeroesConfig heroes)
    : FramedPopup(940, 850)
{
    private readonly Label _text = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly SceneObject _cards = new("Cards", Rect.At(22, 22, 896, 330));
    private readonly SceneObject _warning = new("Warning", Rect.At(40, 486, 860, 128)) { new Visual(new RowLook { IsBright = true }) };
    private readonly Button _apply = new(new());
    private InfoDeckGenerationConfig _deck = null!;
    /// <summary>
    /// Null until ShowWhatIsMissing first runs; kept so that the old picture can be removed before
    /// a new one is added.
    /// </summary>
    private SceneObject? _hero;

    public void Initialize(InfoDeckGenerationConfig deck)
    {
        _deck = deck;
        (Title, Mood, _text.Text) = (Texts.GetLocalization(deck.NameKey), Palette.Orange, Texts.GetLocalization(deck.DescriptionKey));
        _cards.Add(ComposeTowers());
        ShowWhatIsMissing();
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _apply.Clicked += () =>
        {
            // Replacements are worked out at the tap, so a hero unlocked in the meantime is used
            // himself.
            decks.Apply(_deck);
            Close(ClosingResult.ChooseCard);
        };
        _apply.Look = new(Texts.GetLocalization("APPLY_BUTTON_KEY", "DeckGen").With(decks.Number).ToUpper(Texts)) { Lip = 14, Radius = 42, TextSize = 64 };
        // Stage and rays have to be added before the towers and the hero, which Initialize puts on
        // top of them.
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

    private void ShowWhatIsMissing()
    {
        var hasAll = decks.HasAll(_deck);
        _hero?.Destroy();
        _cards.Add(_hero = ComposeHero());
        _warning.Active = !hasAll;
        // Without the warning, 150 less is needed, and the button at the bottom edge moves up into
        // its place.
        Height = hasAll ? 700 : 850;
    }

    /// <summary>Creates the row of towers. A tap on one opens its popup.</summary>
    private SceneObject ComposeTowers()
    {
        var row = pictures.ComposeTowers(_deck, 262, 116, 112, 148);
        // Pairs pictures and slots by position, which relies on DeckPictures adding exactly one
        // child per slot, in the order of the slots.
        foreach (var (card, slot) in row.Children.Zip(_deck.SlotsData))
        {
            var tower = towers.GetConfigByTowerId(slot.PreferTowerId);
            card.Name = tower.Key;
            card.Add(new PointerArea(() => OpenAbove<CharacterScreen>(screen => screen.Initialize(tower, openAsPreview: true))));
        }
        return row;
    }

    /// <summary>Creates the card of the hero. A tap on it opens his popup.</summary>
    private SceneObject ComposeHero()
    {
        var hero = pictures.ComposeHero(_deck, Rect.At(34, 86, 200, 212));
        hero.Name = "Hero";
        // The tap can't await the popup, so the task is handed to Forget.
        hero.Add(new PointerArea(() => Forget(OpenHero())));
        hero.Add(Parts.Picture(Rect.At(-16, -16, 64, 64), "ui/info"));
        return hero;
    }

    /// <summary>Opens the hero's popup, where the player can unlock him or choose him for his deck.</summary>
    private async Task OpenHero()
    {
        var answer = await OpenSubScreen<HeroScreen>(screen => screen.Initialize(heroes.GetConfigByHeroId(_deck.HeroId)));
        // Changes and saves the current deck at once, even if the player never applies the
        // suggestion.
        if (answer == ClosingResult.ChooseCard) decks.ChooseHero(_deck.HeroId);
        // Runs whatever the answer was, since the hero may have been unlocked without being
        // chosen. The check is needed because this popup may have gone while the other was open.
        if (IsAlive) ShowWhatIsMissing();
    }
}
