using System.Numerics;
using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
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

/// <summary>A popup that celebrates a card's new level: the card changes its level, then all values that have grown count up.</summary>
public abstract class LevelUpResultScreen : CelebrationScreen
{
    private const float CardSeconds = 0.6f, RowSeconds = 0.2f, CritSeconds = 0.8f;

    /// <summary>How many seconds the sound rises before its climax, which has to fit the flash.</summary>
    private const float ClimbSeconds = 0.4f;

    private const float HeadTop = 214, HeadHeight = 782;
    private const float RowsTop = 1036, RowsWidth = 968, RowsHeight = 372, RowGap = 12, MostRowHeight = 116, MostSpare = 40;

    /// <summary>The most values shown in one column. More are shown in two.</summary>
    private const int MostInColumn = 4;

    private readonly Label _title = new("", Lettering.Loud(140, Palette.Gold));
    private readonly Visual _name = new(new RibbonLook("", Palette.Blue));
    private readonly SceneObject _rows = new("Rows", Rect.At(56, RowsTop, RowsWidth, RowsHeight)), _head = new("Head", Rect.At(0, HeadTop, 1080, HeadHeight));
    private readonly SceneObject _card = new("Card", Rect.At(303, 36, 474, 620)), _flash = Parts.Show(Rect.At(293, 26, 494, 640), new FlashLook()),
        _seal = Parts.Show(Rect.At(700, 0, 200, 200), new SealLook("ui/up-arrow"));
    private readonly SceneObject _critPanel = new("Crit of all", Rect.At(56, 1428, 968, 176)), _star = Parts.Picture(Rect.At(24, 8, 160, 160), "ui/crit");
    private readonly Label _crit = new("", Lettering.Loud(92, Palette.Gold)) { Align = TextAlign.Left };

    public required CardStats Stats { protected get; init; }

    public required GlobalCrit GlobalCrit { protected get; init; }

    /// <summary>The sound of the new level.</summary>
    protected ESound Fanfare { private get; init; } = ESound.UX_Upgrade;

    protected void Initialize(ICardConfig card, ICardModel actual, ICardModel previous)
    {
        var tones = Mood = Palette.Of(card.RarityType);
        var isNew = previous.State!.Level == 0;
        _title.Text = Texts.GetLocalization(isNew ? "NEW_HERO" : "LEVEL_UP", "Collection").ToUpper(Texts);
        _name.Look = new RibbonLook(Texts.GetLocalization(card.NameKey).ToUpper(Texts), tones);
        Card.Init(previous);

        var entrance = new Sequence();
        TakeLevel(entrance, actual, previous);
        var start = 0.3f + CardSeconds + 0.15f;
        var rows = Stats.OfLevelUp(card, previous.State.Level, actual.State!.Level);
        var (columns, least) = rows.Count > MostInColumn ? (2, 80f) : (1, 96f);
        var lines = (rows.Count + columns - 1) / columns;
        var width = (RowsWidth + RowGap) / columns - RowGap;
        var height = Math.Clamp((RowsHeight + RowGap) / Math.Max(1, lines) - RowGap, least, MostRowHeight);
        MakeRoom(lines * (height + RowGap) - RowGap);
        foreach (var (i, growth) in rows.Index())
        {
            var row = new GrowthRow(growth, tones, Sounds);
            var shown = row.Compose(Rect.At(i % columns * (width + RowGap), i / columns * (height + RowGap), width, height));
            _rows.Add(shown);
            row.Enter(shown, entrance, start);
            start += RowSeconds;
        }
        CountCrit(GlobalCrit.GetGainPerLevel(card.RarityType), entrance, start + 0.1f);
        // Taps on the card also have to close the popup.
        Card.Object.TakesInput = false;
        Enter(entrance);
    }

    protected abstract UiBaseCard Card { get; }

    /// <summary>Creates further objects, placed on the whole canvas.</summary>
    protected virtual IEnumerable<SceneObject> ComposeExtra() => [];

    protected sealed override IEnumerable<SceneObject> ComposeNews()
    {
        _card.Add(Card);
        _card.Transform.Angle = 2;
        _head.Add(_card);
        _head.Add(_flash);
        _head.Add(_seal);
        _head.Add(new SceneObject("Name", Rect.At(215, 670, 650, 112)) { _name });
        return
        [
            new("Title", Rect.At(30, 70, 1020, 150)) { _title },
            _head,
            _rows,
            _critPanel,
            .. ComposeExtra(),
        ];
    }

    /// <summary>Moves the parts so that the rows fit. If there are few rows, they are centred; if there are many, the card gets smaller.</summary>
    private void MakeRoom(float used)
    {
        var free = RowsHeight - used;
        var above = free < 0 ? free : Math.Min(MostSpare, free / 2);
        _rows.Rect!.Position -= new Vector2(0, above);
        _critPanel.Rect!.Position += new Vector2(0, free - above);
        if (free >= 0) return;
        _head.Transform.Scale = 1 + free / HeadHeight;
        _head.Rect!.Position -= new Vector2(0, free / 2);
    }

    /// <summary>Adds the animation of the card: it grows, changes its level in a flash and gets a seal.</summary>
    private void TakeLevel(Sequence entrance, ICardModel actual, ICardModel previous)
    {
        (_card.Transform.Scale, _flash.Alpha, _seal.Transform.Scale) = (0.6f, 0, 0);
        entrance
            .At(0, _card.ScaleTo(1, 0.3f, Ease.Back))
            .At(0.3f, Card.GetLevelUp(actual, previous, CardSeconds))
            .At(0.3f, _card.ScaleTo(1.08f, CardSeconds))
            .At(0.3f + CardSeconds - ClimbSeconds, () => Sounds.PlaySound(Fanfare))
            .At(0.3f + CardSeconds, () => _flash.Alpha = 1)
            .At(0.3f + CardSeconds, _card.ScaleTo(1, 0.3f, Ease.Back))
            .At(0.32f + CardSeconds, _flash.FadeTo(0, 0.35f))
            .At(0.4f + CardSeconds, _seal.ScaleTo(1, 0.3f, Ease.Back));
    }

    /// <summary>Adds the panel with the player's crit bonus, which counts up.</summary>
    /// <param name="gain">By how much the level has raised the bonus. It is already included in <see cref="GlobalCrit"/>.</param>
    private void CountCrit(int gain, Sequence entrance, float start)
    {
        var (value, shown) = (GlobalCrit.Value, (float)(GlobalCrit.Value - gain));
        _critPanel.Add(new Visual(new PanelLook(Palette.Orange.Face) { Radius = 34, Outline = 5 }));
        _critPanel.Add(_star);
        _critPanel.Add(Parts.Text(
            Rect.At(220, 16, 560, 50), Texts.GetLocalization("CRIT_OF_ALL", "Collection").ToUpper(Texts), Lettering.Loud(38), TextAlign.Left));
        _critPanel.Add(Parts.Text(Rect.At(220, 82, 180, 74), Texts.Percent(value - gain), Lettering.Loud(54, Palette.Orange.Shine), TextAlign.Left));
        _critPanel.Add(Parts.Show(Rect.At(412, 100, 28, 40), new ArrowLook(SKColors.White)));
        _critPanel.Add(new SceneObject("Crit", Rect.At(470, 62, 330, 106)) { _crit });
        _critPanel.Add(Parts.Show(Rect.At(800, 24, 144, 62), new PillLook($"+{Texts.Percent(gain)}", Palette.Green.Face)));
        (_critPanel.Alpha, _critPanel.Transform.Scale) = (0, 0.8f);
        Show(shown);
        entrance.At(start, _critPanel.FadeTo(1, 0.1f)).At(start, _critPanel.ScaleTo(1, 0.3f, Ease.Back)).At(
            start + 0.3f, Moves.Number(() => shown, Show, value, CritSeconds));

        void Show(float number)
        {
            shown = number;
            var text = Texts.Percent((int)MathF.Round(number));
            if (text == _crit.Text) return;
            if (_crit.Text.Length > 0 && _star.Stage is not null)
            {
                Sounds.PlaySound(ESound.UX_ValueTick);
                _star.Pop(1.2f, 0.12f);
            }
            _crit.Text = text;
        }
    }

    /// <summary>Draws the flash that covers the card for a moment.</summary>
    private sealed record FlashLook : Look
    {
        protected override (float Sides, float Below) Overhang => (60, 60);

        public override void Paint(Painter painter)
        {
            painter.Canvas.Shadow(new Box(0, 0, Width, Height, 60), SKColors.White, 26);
            painter.Canvas.Fill(new Box(0, 0, Width, Height, 60), SKColors.White);
        }
    }
}
