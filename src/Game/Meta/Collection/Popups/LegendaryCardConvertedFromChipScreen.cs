/*
 * Celebrates a tower card made from chips, with an entrance built as one timed Sequence.
 * Initialize fills the labels and rows, hides what appears later and queues the steps: FlyTogether
 * sends the chips into the face-down card, Tremble shakes it, then a white flash covers the turn
 * and the rest fades in. The flight, the trembling and the turn are tied together only by the time
 * constants, so a change to one has to be checked against the others. ComposeNews places the same
 * objects that Initialize animates.
 */
using System.Numerics;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Collection.Popups;

/// <summary>
/// A popup that turns chips into a card of a legendary tower. Shows the tower, its values, and by how much it raises the player's crit bonus.
/// </summary>
public sealed class LegendaryCardConvertedFromChipScreen(UiBaseCharacterCard card, CardUpgrades upgrades, CardStats stats, StatRows rows) : CelebrationScreen
{
    /// <summary>
    /// The times in the entrance animation, in seconds. <c>Flashes</c> and <c>Turns</c> fit the sound that starts at <c>Trembles</c>.
    /// </summary>
    private const float ChipSeconds = 0.36f, Between = 0.05f, Trembles = 0.95f, Flashes = Trembles + 0.56f, Turns = Trembles + 0.62f;

    /// <summary>
    /// The last chip starts at 11 * 0.05 = 0.55 s and lands at 0.91 s, just before the trembling at
    /// 0.95 s. More chips or longer gaps would run into it.
    /// </summary>
    private const int Chips = 12;

    /// <summary>
    /// Shared by _card and _back, so that one turns into the other on the spot. FlyTogether aims at
    /// its centre, about (540, 531), with numbers of its own that have to follow a change here.
    /// </summary>
    private static Rect CardPlace => Rect.At(325, 250, 430, 563);

    private readonly Visual _name = new(new RibbonLook("", Palette.Yellow));
    private readonly Label _gain = new("", Lettering.Loud(80, Palette.Gold)) { Align = TextAlign.Right };
    private readonly Label _news = new("", Lettering.Loud(76, Palette.Gold));
    private readonly SceneObject _card = new("Card", CardPlace),
        _rows = new("Stats", Rect.At(78, 1010, 924, 420)),
        _crit = new("Crit of all", Rect.At(78, 1450, 924, 150));

    private readonly SceneObject _back = new("Face down", CardPlace) { new RevealCard(new("", ERarityType.Legendary), ERarityType.Legendary) },
        _chips = new("Chips", Rect.At(0, 0, 1080, 1920));
    private readonly SceneObject _title = new("Title", Rect.At(90, 100, 900, 110)), _confetti = new("Confetti", Rect.At(0, 0, 1080, 1920)) { new Confetti() };
    private readonly SceneObject _flash = Parts.Show(Rect.At(0, 0, 1080, 1920), new FlatLook(SKColors.White));

    /// <summary>
    /// Each call adds another twelve chips to _chips, so call it once per popup.
    /// </summary>
    public void Initialize(TowerConfig tower)
    {
        var (state, tones) = (upgrades.GetState(tower), Palette.Of(tower.RarityType));
        Mood = tones;
        // The first card unlocks the tower and isn't counted. Only then does the crit bonus grow at once.
        _crit.Active = state.Cards == 0;
        _news.Text = (_crit.Active ? Texts.GetLocalization("CHIPS_BECAME", "Shop") : Text("REWARD_RECEIVED")).ToUpper(Texts);
        _name.Look = new RibbonLook(Texts.GetLocalization(tower.NameKey).ToUpper(Texts), tones);
        card.Init(new CharacterModel(tower, state));
        card.Object.TakesInput = false;
        var now = (state.Level, 1, 1);
        rows.Show([.. stats.OfTower(tower, now, now).SkipLast(CardStats.FixedRows).Select(static row => row with { Info = null })]);
        // Counts all levels the tower starts with, not just one: a gain of 2 per level at level 3
        // makes 6. The text is set even if the panel stays inactive.
        _gain.Text = "+" + Texts.Percent(GlobalCrit.GetGainPerLevel(tower.RarityType) * state.Level);
        (_name.Object.Transform.Scale, _title.Alpha, _rows.Alpha, _crit.Alpha, _flash.Alpha) = (0, 0, 0, 0, 0);
        (_card.Transform.LocalScale, _confetti.Active, _flash.TakesInput) = (new(0, 1, 1), false, false);
        var entrance = new Sequence();
        FlyTogether(entrance);
        Tremble(entrance);
        // The turn is made of two changes of width: from 1.57 s _back shrinks to width 0 within
        // 0.1 s, and only then does _card grow from width 0 in the same place. The flash rises
        // during the 0.06 s before and is brightest as the turn begins.
        entrance
            .At(Flashes, _flash.FadeTo(0.85f, Turns - Flashes)).At(Turns, _flash.FadeTo(0, 0.35f))
            .At(Turns, _back.ScaleTo(new Vector2(0, 1), 0.1f))
            .At(Turns + 0.1f, _card.ScaleTo(1, 0.3f, Ease.Back)).At(Turns + 0.1f, () => _confetti.Active = true)
            .Then(_name.Object.ScaleTo(1, 0.3f, Ease.Back), _title.FadeTo(1, 0.2f))
            .Then(_rows.FadeTo(1, 0.25f))
            .Then(_crit.FadeTo(1, 0.25f));
        Enter(entrance);
    }

    protected override IEnumerable<SceneObject> ComposeNews()
    {
        _card.Add(card);
        _title.Add(_news);
        _rows.Add(rows);
        _crit.Add(new Visual(new PanelLook(Palette.Orange.Face) { Radius = 34, Outline = 5 }));
        _crit.Add(Parts.Picture(Rect.At(20, 5, 140, 140), "ui/crit"));
        _crit.Add(Parts.Text(Rect.At(184, 45, 430, 60), Texts.GetLocalization("CRIT_OF_ALL", "Collection").ToUpper(Texts), Lettering.Loud(38), TextAlign.Left));
        _crit.Add(new SceneObject("Gain", Rect.At(630, 25, 260, 100)) { _gain });
        // Later objects lie over earlier ones, so the chips fly above both sides of the card and
        // the flash covers everything.
        return
        [
            _confetti,
            _title,
            _back,
            _card,
            _chips,
            new("Name", Rect.At(190, 850, 700, 116)) { _name },
            _rows,
            _crit,
            _flash,
        ];
    }

    /// <summary>Adds the chips to the entrance: they fly from all sides into the card, which grows with each.</summary>
    private void FlyTogether(Sequence entrance)
    {
        const float distance = 760, size = 130;
        // Reaches 0.85 after 0.3 s, before the first chip lands at 0.36 s, so this growth doesn't
        // overlap with the steps below.
        _back.Transform.Scale = 0.5f;
        entrance.At(0, _back.ScaleTo(0.85f, 0.3f, Ease.Back));
        for (var i = 0; i < Chips; i++)
        {
            // With the golden angle between them, no two chips come from the same direction.
            var (y, x) = MathF.SinCos(i * 2.4f);
            // Declared inside the loop, so that each callback hides its own chip.
            var (chip, start) = (Parts.Picture(Rect.At(0, 0, size, size), "items/chip"), i * Between);
            _chips.Add(chip);
            // Positions count y upwards, hence the minus. Taking off half the size brings the
            // middle of the chip, not its edge, to the middle of the card.
            var end = chip.Rect!.Position + new Vector2(540 - size / 2, -(250 + 281 - size / 2));
            chip.Rect.Position = end + new Vector2(x, y) * distance;
            entrance.At(start, chip.MoveTo(end, ChipSeconds, Ease.In)).At(start, chip.TurnTo(200, ChipSeconds)).At(start + ChipSeconds, () =>
            {
                chip.Active = false;
                Sounds.PlaySound(ESound.UX_CardArrives);
            });
            // Equal steps from 0.85 to 1: 0.8625 after the first chip, 1 after the twelfth. Each
            // lasts as long as the gap between chips, so it ends when the next begins.
            entrance.At(start + ChipSeconds, _back.ScaleTo(0.85f + 0.15f * (i + 1) / Chips, Between));
        }
    }

    /// <summary>Adds the trembling of the card before it is turned over.</summary>
    private void Tremble(Sequence entrance)
    {
        entrance.At(Trembles, () =>
        {
            _back.Get<RevealCard>()!.Glow();
            Sounds.PlaySound(ESound.UX_LegendaryReveal);
        });
        // The card swings to alternate sides, wider each time: 2, -2.6, 3.2 and so on to -6.2. The
        // ninth turn leads back to 0, so it is straight again at 0.95 + 9 * 0.06 = 1.49 s, before
        // the flash at 1.51 s.
        for (var i = 0; i < 9; i++) entrance.At(Trembles + i * 0.06f, _back.TurnTo(i == 8 ? 0 : i % 2 == 0 ? 2 + i * 0.6f : -2 - i * 0.6f, 0.06f));
    }
}
