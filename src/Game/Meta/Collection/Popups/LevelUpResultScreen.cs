using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>Celebrates a level: the card takes it, then everything that grew is shown.</summary>
public abstract class LevelUpResultScreen : CelebrationScreen
{
    private const float CardSeconds = 1.3f, RowSeconds = 0.2f, CritSeconds = 1;

    private readonly Label _title = new("", Lettering.Loud(110, Palette.Gold));
    private readonly Visual _name = new(new RibbonLook("", Palette.Blue));
    private readonly SceneObject _rows = new("Rows", Rect.At(78, 1010, 924, 320)) { new Grid { Cell = new(456, 94), Spacing = new(12, 12), Columns = 2 } };
    private readonly Label _crit = new("", Lettering.Loud(72, Palette.Gold)) { Align = TextAlign.Left };

    protected LevelUpResultScreen() => OpenSound = ESound.UX_Upgrade;

    public required CardStats Stats { protected get; init; }

    public required GlobalCrit GlobalCrit { protected get; init; }

    protected void Initialize(ICardConfig card, ICardModel actual, ICardModel previous)
    {
        var tones = Palette.Of(card.RarityType);
        _title.Text = Texts.GetLocalization(previous.State!.Level == 0 ? "NEW_HERO" : "LEVEL_UP", "Collection").ToUpper(Texts);
        _name.Look = new RibbonLook(Texts.GetLocalization(card.NameKey).ToUpper(Texts), tones);
        Light = tones.Light;
        Card.Init(previous);

        var entrance = new Sequence().At(0.3f, Card.GetLevelUp(actual, previous, CardSeconds));
        var start = 0.3f + CardSeconds / 2;
        foreach (var row in Stats.OfLevelUp(card, previous.State.Level, actual.State!.Level))
        {
            AddRow(row, entrance, start);
            start += RowSeconds;
        }
        CountCrit(GlobalCrit.GetValueUpgrade(card.RarityType), entrance, start);
        // A tap goes on wherever it falls.
        Card.Object.TakesInput = false;
        Enter(entrance);
    }

    protected abstract UiBaseCard Card { get; }

    /// <summary>Whatever else is shown. It is measured from the screen's upper left corner.</summary>
    protected virtual IEnumerable<SceneObject> ComposeExtra() => [];

    protected sealed override IEnumerable<SceneObject> ComposeNews() =>
    [
        new("Title", Rect.At(90, 90, 900, 130)) { _title },
        new("Card", Rect.At(325, 250, 430, 563)) { Card },
        new("Name", Rect.At(230, 860, 620, 104)) { _name },
        _rows,
        Parts.Picture(Rect.At(330, 1350, 120, 120), "ui/crit"),
        new("Crit", Rect.At(470, 1360, 420, 100)) { _crit },
        .. ComposeExtra(),
    ];

    private void AddRow(StatRowLook look, Sequence entrance, float start)
    {
        var row = Parts.Show(new(), look);
        row.Alpha = 0;
        _rows.Add(row);
        entrance.At(start, row.FadeTo(1, 0.1f)).At(start, () => row.Transform.Scale = 0.7f).At(start, row.ScaleTo(1, 0.3f, Ease.Back));
    }

    /// <summary>The bonus of all cards is complete already: here it only comes in.</summary>
    private void CountCrit(int gain, Sequence entrance, float start)
    {
        var (value, left) = (GlobalCrit.Value, (float)gain);
        Show(gain);
        entrance.At(start + 0.2f, Moves.Number(() => left, Show, 0, CritSeconds));

        void Show(float rest)
        {
            left = rest;
            var shown = (int)MathF.Round(rest);
            _crit.Text = shown == 0 ? Texts.Percent(value) : $"{Texts.Percent(value - shown)} +{Texts.Percent(shown)}";
        }
    }
}
