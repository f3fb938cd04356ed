/*
 * Lists the configured decks whose rank equals the player's best rank, then those of lower ranks;
 * decks of higher ranks are left out. Show rebuilds the whole list and gets each row from
 * ComposeRow. A tap on a row or on its button leads to Choose, which opens
 * ApplyDeckGenerationScreen for that deck. If that screen ends with ChooseCard, this popup closes
 * with the same result, so its own opener learns of the choice.
 */
using Corvane.Config.Cards;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Suggestions;

/// <summary>A popup that lists the suggested decks: first those for the player's best rank, then those for lower ranks.</summary>
public sealed class InfoDeckGenerationScreen(
    InfoDecksGenerationConfig config, DeckPictures pictures, DeckGenerationHelper decks, PlayerRank rating) : FramedPopup(960, 1420)
{
    private const float RowWidth = 880;

    private readonly SceneObject _list = new("Decks", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 22, Padding = new(0, 16, 0, 30) } };

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("DECKS_TITLE"), Palette.Blue);
        return [new("Scroll", Rect.Fill(20, 84, 20, 26)) { new ScrollView(), _list }];
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Show has no other caller, so the list is filled only through this binding to MaxRank.
        KeepTrue(Show, () => rating.MaxRank);
    }

    private void Show()
    {
        // Show can run again when the rank changes, and without this the old rows would stay above
        // the new ones.
        _list.Clear();
        var rank = rating.MaxRank;
        // Reverse puts the last configured deck first. With best rank 3 and decks A(3), B(2),
        // C(3), D(4), the first list is C, A and the second is B; D is in neither.
        var (now, earlier) =
            (config.Configs.Where(deck => deck.Rank == rank).Reverse().ToList(), config.Configs.Where(deck => deck.Rank < rank).Reverse().ToList());
        if (now.Count > 0)
            _list.Add(Parts.Show(Rect.At(0, 0, RowWidth, 70), new PanelLook(Palette.DarkPanel) { Radius = 35, HasShadow = false, Outline = 5 },
                Parts.Text(Rect.At(0, 6, RowWidth, 58), Texts.NameOfRank(rank).ToUpper(Texts), Lettering.Loud(46))));
        foreach (var deck in now) _list.Add(ComposeRow(deck, isNow: true));
        if (earlier.Count > 0)
            _list.Add(Parts.Text(Rect.At(0, 0, RowWidth, 44), Texts.GetLocalization("EARLIER_RANKS", "DeckGen"), Lettering.Plain(36, Palette.SecondaryText)));
        foreach (var deck in earlier) _list.Add(ComposeRow(deck, isNow: false));
    }

    private SceneObject ComposeRow(InfoDeckGenerationConfig deck, bool isNow)
    {
        // hasAll only chooses the colour of the button. A deck with missing towers can still be
        // picked.
        var (name, hasAll) = (Texts.GetLocalization(deck.NameKey), decks.HasAll(deck));
        return new(name, Rect.At(0, 0, RowWidth, 224))
        {
            new PointerArea(Pick),
            new Visual(new RowLook { IsBright = isNow }),
            pictures.ComposeHero(deck, Rect.At(20, 22, 168, 178)),
            Parts.Text(Rect.At(212, 14, 500, 56), name, Lettering.Value(42), TextAlign.Left),
            pictures.ComposeTowers(deck, 212, 78, 92, 120),
            new SceneObject($"Choose {name}", Rect.At(740, 54, 116, 104))
            {
                new Button(new() { Tones = hasAll ? Palette.Green : Palette.Blue }, Pick),
                Parts.Show(Rect.At(24, 18, 68, 68), new GlyphLook("arrow-right", SkiaSharp.SKColors.White) { Outline = 5 }),
            },
        };

        void Pick() => Forget(Choose(deck));
    }

    private async Task Choose(InfoDeckGenerationConfig deck)
    {
        // After any other result nothing happens here, so the player is back at the list and can
        // pick another deck.
        if (await OpenSubScreen<ApplyDeckGenerationScreen>(screen => screen.Initialize(deck)) == ClosingResult.ChooseCard) Close(ClosingResult.ChooseCard);
    }
}
