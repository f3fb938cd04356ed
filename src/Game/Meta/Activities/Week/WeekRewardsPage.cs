/*
 * Builds the reward track anew from the weekly event's state on each call of Show, first the line,
 * then the connector, coin and card of each step over it. Nothing is drawn until Show is called,
 * and the page doesn't follow changes by itself. Taps only raise events: the page grants nothing,
 * so after a claim Show has to run again for the cards to change state.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Activities.Week;

/// <summary>The track of the weekly event: a line from step to step, with the rewards on its left and right.</summary>
public sealed class WeekRewardsPage(MetaGameQuestController week, ItemPictures pictures, ItemCards cards, LocalizationManager texts) : Behaviour
{
    /// <summary>
    /// CardHeight is larger than Pitch, which fits only because neighbouring steps lie on opposite
    /// sides: cards on the same side are 372 apart.
    /// </summary>
    private const float Pitch = 186, CardWidth = 416, CardHeight = 190, Middle = 540, Coin = 92, Top = 120;

    private readonly SceneObject _track = new("Steps", Rect.Top(0));
    private readonly ScrollView _scroll = new();

    /// <summary>
    /// The step last scrolled to. No step is -1, so the next Show scrolls.
    /// </summary>
    private int _shown = -1;

    /// <summary>Raised when the player claims the next reward.</summary>
    public event Action? Taken;

    /// <summary>Raised when the player taps a reward to learn what it is.</summary>
    public event Action<InventoryItem>? Asked;

    /// <summary>Shows the track as it is now. Scrolls to the next step if that is another one than before.</summary>
    public void Show()
    {
        _track.Clear();
        var steps = week.Config.Rewards;
        _track.Rect!.Height = Top + steps.Count * Pitch + 20;
        AddWay(steps.Count);
        for (var i = 0; i < steps.Count; i++) AddStep(i, steps[i]);
        if (_shown == week.Step) return;
        _shown = week.Step;
        _scroll.JumpTo(PlaceOf(_shown) - Rect.Height * 0.4f, seconds: 0.5f);
    }

    protected override void OnAwake() => Object.Add(new SceneObject("Scroll", Rect.Fill()) { _track, _scroll });

    /// <summary>
    /// Forgets the step, so that the track scrolls to it again when the page is shown the next
    /// time.
    /// </summary>
    protected override void OnDisabled() => _shown = -1;

    private static float PlaceOf(int step) => Top + step * Pitch;

    /// <summary>Adds the line between the steps. It is golden as far as the loot reaches, but at most up to the next reward.</summary>
    private void AddWay(int count)
    {
        var (have, need) = week.Progress;
        // With two rewards claimed, the gold starts at PlaceOf(1) = 306 and the next coin is at
        // 492, so 30 of 120 loot ends it at 352.5. Once all rewards are claimed there is no next
        // step, and the gold stays at the last coin.
        var start = week.Step == 0 ? 0 : PlaceOf(week.Step - 1);
        var end = week.Step == count ? start : start + (PlaceOf(week.Step) - start) * Math.Min(1f, (float)have / need);
        // The strips begin at -40, so the 40 added to each height makes them end exactly at the
        // given place.
        _track.Add(Parts.Show(Rect.At(Middle - 34, -40, 68, PlaceOf(count - 1) + 40), new FlatLook(Palette.Ink)));
        _track.Add(Parts.Show(Rect.At(Middle - 28, -40, 56, PlaceOf(count - 1) + 40), new FlatLook(new Shade(Palette.Rgb(0x2A3A78), Palette.Rgb(0x1D2858)))));
        _track.Add(Parts.Show(Rect.At(Middle - 28, -40, 56, end + 40), new FlatLook(new Shade(Palette.Rgb(0xFFD24A), Palette.Rgb(0xFFB62E)))));
        _track.Add(Parts.Show(Rect.At(Middle - 18, -40, 8, end + 40), new FlatLook(SKColors.White.Fade(0.5f))));
    }

    private void AddStep(int i, WeekReward step)
    {
        // At most one step is Ready. The cards and their handlers keep the state from this moment.
        var state = i < week.Step ? EWeekStep.Taken : i == week.Step && week.CanTake ? EWeekStep.Ready : EWeekStep.Ahead;
        var (y, isLeft) = (PlaceOf(i), i % 2 == 1);
        // The left card spans 28 to 444 and the right one 636 to 1052, so either connector is 96
        // long.
        var x = isLeft ? 28 : 1080 - 28 - CardWidth;
        var coin = state == EWeekStep.Ready ? Coin + 22 : Coin;
        _track.Add(Parts.Show(Rect.At(isLeft ? x + CardWidth : Middle, y - 6, isLeft ? Middle - x - CardWidth : x - Middle, 12), new FlatLook(Palette.Ink)));
        // The coin goes by loot alone, so it can be golden while its card is still Ahead, waiting
        // for earlier rewards.
        _track.Add(Parts.Show(Rect.At(Middle - coin / 2, y - coin / 2, coin, coin), new StepCoinLook(i + 1, step.Loot <= week.Loot)));
        var card = new SceneObject($"Step {i + 1}", Rect.At(x, y - CardHeight / 2, CardWidth, CardHeight))
        {
            new PointerArea(() =>
            {
                if (state == EWeekStep.Ready) Taken?.Invoke();
                else Asked?.Invoke(step.Reward);
            }),
            new Visual(new WeekRewardLook(state)),
            new SceneObject("Reward", Rect.At(34, 22, 146, 146)) { new Picture(pictures.Of(step.Reward)) { Floats = state == EWeekStep.Ready } },
        };
        _track.Add(card);
        Fill(card, step, state);
    }

    private void Fill(SceneObject card, WeekReward step, EWeekStep state)
    {
        const float left = 186, width = CardWidth - left - 14;
        var count = ItemCards.CountOf(step.Reward, texts);
        if (state == EWeekStep.Ready)
        {
            card.Add(Parts.Text(Rect.At(left, 14, width, 64), count, Lettering.Loud(52)));
            card.Add(new SceneObject("Take", Rect.At(left, 82, width, 84))
            {
                new Button(new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { TextSize = 46, Lip = 10 }, () => Taken?.Invoke()) { Breathes = true },
            });
            return;
        }
        card.Add(Parts.Sentence(
            Rect.At(left - 6, 8, width + 12, 58),
            cards.NameOf(step.Reward),
            Lettering.Plain(33, state == EWeekStep.Taken ? SKColors.White : Palette.SoftText) with { LineHeight = 0.95f }));
        card.Add(Parts.Text(Rect.At(left, 62, width, 56), count, Lettering.Loud(50)));
        var needsTicket = !week.HasTicket && step.Loot > week.MostLoot;
        // The first match wins: a missing ticket hides the lock, and the open lock marks loot that
        // is reached but can't be claimed yet.
        card.Add(Parts.Picture(
            Rect.At(left + width / 2 - 32, 116, 64, 64),
            state == EWeekStep.Taken ? "ui/check" : needsTicket ? "items/golden-ticket" : step.Loot <= week.Loot ? "ui/unlock" : "ui/lock"));
    }
}
