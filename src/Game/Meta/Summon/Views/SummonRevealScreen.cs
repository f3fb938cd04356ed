/*
 * Lays out summoned cards face down, lets them fly in and turns them over until the best one
 * brings up the title, the rays and the brighter sky. ComposeBody has to run before Initialize,
 * which uses the objects created there. Initialize fills _hidden and adds the entrance; OnShowed
 * then starts TurnAll, which plays a sequence of Turn calls. A tap runs GoOn, which turns the
 * remaining cards at once or closes the popup. The length of _hidden tells all of them how far the
 * reveal has come.
 */
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Summon.Views;

/// <summary>
/// A popup that reveals several summoned cards: they fly in face down, then turn over one after the other. The best one is the last.
/// </summary>
public sealed class SummonRevealScreen(ItemCards cards, CardUpgrades upgrades) : PopupScreen
{
    private const int InFirstRow = 5;
    private const float Scale = 0.8f, Gap = 14, SecondsBetween = 0.09f, Suspense = 0.3f;

    private readonly Animator _animator = new();
    private readonly Visual _sky = new(new SummonSkyLook(new(Palette.Rgb(0x3A6AD8), Palette.Rgb(0x141246)))), _bestSky = new(new SummonSkyLook(default));
    private readonly Visual _name = new(new RibbonLook("", Palette.Yellow));
    private readonly Label _rarity = new("", Lettering.Loud(54));
    private readonly Bar _progress = new(Palette.Green);
    private readonly SceneObject _title = new("Title", Rect.At(0, 0, 1080, 340)),
        _best = new("Best card", Rect.At(326, 364, 428, 560)),
        _row = new("Cards", Rect.At(0, 1010, 1080, 560));
    /// <summary>
    /// The cards still face down. After Initialize they are in the order of the summoned list, with
    /// the best one at the end; Turn removes them one by one.
    /// </summary>
    private readonly List<RevealCard> _hidden = [];
    private SceneObject _hint = null!, _done = null!, _light = null!, _skip = null!;
    private Sequence? _turning;
    /// <summary>
    /// Stays at the full number of cards, so that Turn can work out the progress from what is left
    /// in _hidden.
    /// </summary>
    private int _count;

    /// <param name="summoned">The cards, which the player already has. The best one is the last.</param>
    public void Initialize(IReadOnlyList<InventoryItem> summoned)
    {
        _count = summoned.Count;
        // Leaves out the best card, which gets its own large place, and begins with the one next
        // to last in the list.
        foreach (var (i, item) in summoned.SkipLast(1).Reverse().Index())
        {
            var (row, column) = Math.DivRem(i, InFirstRow);
            // The last row may be shorter and is centred by its own number of cards. Of 10
            // summoned cards 9 lie here: 5 in the first row and 9 - 5 = 4 in the second.
            var inRow = Math.Min(_count - 1 - row * InFirstRow, InFirstRow);
            var (width, height) = (CardLook.Width * Scale, CardLook.Height * Scale);
            var place = Rect.At(540 - (inRow * (width + Gap) - Gap) / 2 + column * (width + Gap), row * (height + 30), width, height);
            Hide(item, new($"Card {i + 1}", place), _row);
        }
        // The cards turn over in reverse, so that the best one comes at the end.
        _hidden.Reverse();
        // Needs at least one card, or the index fails. With exactly one, the rows stay empty and
        // only this card is turned.
        var best = summoned[^1];
        Hide(best, new("Card", Rect.Fill()), _best);

        _name.Look = new RibbonLook(cards.NameOf(best).ToUpper(Texts), cards.TonesOf(best));
        (_rarity.Text, _rarity.Style) = (
            Texts.GetLocalization(Config.GameConstantsWord.GetRarityKey(cards.RarityOf(best)!.Value)).ToUpper(Texts),
            Lettering.Loud(54, cards.TonesOf(best).Shine));
        _bestSky.Look = new SummonSkyLook(new(cards.TonesOf(best).Full, Palette.Rgb(0x3A1458)));
        (_title.Alpha, _bestSky.Object.Alpha, _hint.Alpha, _light.Alpha) = (0, 0, 0, 0);
        // FlyIn goes through _hidden, so all cards must have been added by now.
        _animator.Add(new("Enter", FlyIn()));
        _animator.Add(new("Exit", _animator.Object.FadeTo(0, 0.2f)));
    }

    protected override SceneObject ComposeBody()
    {
        TaskAnimator = new(_animator);
        OnTapClickedWithFinishedAnimation += GoOn;
        OnShowed += TurnAll;
        _title.Add(new SceneObject("Name", Rect.At(210, 66, 660, 118)) { _name });
        _title.Add(new SceneObject("Rarity", Rect.At(240, 258, 600, 76)) { _rarity });
        _hint = Parts.Text(Rect.At(190, 1640, 700, 72), Texts.GetLocalization("PRESS_TO_CONTINUE_KEY").ToUpper(Texts), Lettering.Loud(52, Palette.SoftText));
        return new("Reveal", Rect.At(0, 0, 0, 0))
        {
            _animator,
            TaskAnimator,
            new SceneObject("Sky", Rect.At(0, 0, 1080, 1920)) { _sky },
            new SceneObject("Best sky", Rect.At(0, 0, 1080, 1920)) { _bestSky },
            (_light = new("Rays", Rect.At(-860, -760, 2800, 2800)) { new Rays(SKColors.White.Fade(0.4f), 22) }),
            _row,
            _best,
            _title,
            _hint,
            (_done = new("Turned", Rect.At(340, 1746, 400, 40)) { _progress }),
            (_skip = Parts.Button(Rect.At(846, 1796, 190, 84), new(Text("BUTTON_SKIP").ToUpper(Texts)) { Tones = Palette.Grey, Lip = 9 }, () => Close())),
        };
    }

    private void Hide(InventoryItem item, SceneObject place, SceneObject parent)
    {
        // The item must be a card with a rarity, since Value throws on null.
        var card = new RevealCard(cards.LookOf(item) with { Sign = cards.SignOf(item, upgrades.GetState(cards.CardOf(item)!)) }, cards.RarityOf(item)!.Value);
        place.Add(card);
        parent.Add(place);
        _hidden.Add(card);
    }

    private Sequence FlyIn()
    {
        var arrival = new Sequence();
        // AsEnumerable picks the Reverse that leaves the list as it is; the list's own would
        // reorder _hidden and with it the turning. The best card thus flies first. With 10 cards
        // the last starts at 0.45 seconds and lands at 0.75.
        foreach (var (i, card) in _hidden.AsEnumerable().Reverse().Index())
        {
            // The place of rest is read before the next line lifts the card by 900 units, as
            // MoveTo needs it to bring the card back.
            var (item, rest) = (card.Object, card.Rect.Position);
            (item.Alpha, card.Rect.Position) = (0, rest + new System.Numerics.Vector2(0, -900));
            arrival.At(i * 0.05f, item.FadeTo(1, 0.05f)).At(i * 0.05f, item.MoveTo(rest, 0.3f, Ease.Back));
        }
        return arrival;
    }

    /// <summary>Turns all cards over, with a short pause before the good ones.</summary>
    private void TurnAll()
    {
        _turning = new Sequence().Wait(0.15f);
        foreach (var card in _hidden.ToArray())
        {
            // Good cards and the last one glow and wait first. If only the last of 10 is good, the
            // pauses before it turns add up to 0.15 + 9 * 0.09 + 0.3 = 1.26 seconds.
            if (card.Rarity >= ERarityType.Epic || card == _hidden[^1]) _turning.Then(card.Glow).Wait(Suspense);
            _turning.Then(() => Turn(card)).Wait(SecondsBetween);
        }
        Object.Play(_turning);
    }

    private void Turn(RevealCard card)
    {
        card.Turn();
        // Removed before counting, so that the progress includes this card.
        _hidden.Remove(card);
        var turned = _count - _hidden.Count;
        (_progress.Value, _progress.Text) = (turned / (float)_count, $"{turned}/{_count}");
        Sounds.PlaySound(card.Rarity switch
        {
            ERarityType.Legendary => ESound.UX_LegendaryPawnSummon,
            ERarityType.Epic => ESound.UX_GotRewardOpen,
            _ => ESound.UX_CommonBtn,
        });
        // Only the last card gets past this line, whether TurnAll or GoOn has turned it, and
        // starts the finale.
        if (_hidden.Count > 0) return;
        (_done.Active, _skip.Active) = (false, false);
        Object.Play(new Sequence()
            .Then(_title.FadeTo(1, 0.2f), _bestSky.Object.FadeTo(1, 0.4f), _light.FadeTo(1, 0.4f), _best.ScaleTo(1.08f, 0.12f))
            .Then(_best.ScaleTo(1, 0.3f, Ease.Back), _hint.FadeTo(1, 0.3f)));
    }

    /// <summary>Turns over all remaining cards. If there are none, closes the popup.</summary>
    private void GoOn()
    {
        if (_hidden.Count == 0)
        {
            Close();
            return;
        }
        // Otherwise the sequence would turn the same cards again and, with _hidden empty, replay
        // the finale.
        _turning?.Stop();
        // Goes through a copy, because Turn removes from _hidden during the loop.
        foreach (var card in _hidden.ToArray()) Turn(card);
    }
}
