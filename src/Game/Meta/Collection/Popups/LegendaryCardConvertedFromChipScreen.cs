using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>Chips have become a legendary card: who it is, what it can do, and what it adds to the player's crit.</summary>
public sealed class LegendaryCardConvertedFromChipScreen(UiBaseCharacterCard card, CardUpgrades upgrades, CardStats stats, StatRows rows) : CelebrationScreen
{
    private readonly Visual _name = new(new RibbonLook("", Palette.Yellow));
    private readonly Label _crit = new("", Lettering.Loud(72, Palette.Gold)) { Align = Engine.Text.TextAlign.Left };
    private readonly SceneObject _card = new("Card", Rect.At(325, 250, 430, 563)), _rows = new("Stats", Rect.At(78, 1010, 924, 420)), _foot = new("Crit", Rect.At(300, 1480, 500, 130));

    public void Initialize(TowerConfig tower)
    {
        var (state, tones) = (upgrades.GetState(tower), Palette.Of(tower.RarityType));
        Mood = tones;
        _name.Look = new RibbonLook(Texts.GetLocalization(tower.NameKey).ToUpper(Texts), tones);
        card.Init(new CharacterModel(tower, state));
        card.Object.TakesInput = false;
        var now = (state.Level, 1, 1);
        rows.Show([.. stats.OfTower(tower, now, now).SkipLast(CardStats.FixedRows).Select(static row => row with { Info = "" })]);
        _crit.Text = "+" + Texts.Percent(GlobalCrit.GetValueUpgrade(tower.RarityType) * state.Level);
        (_card.Transform.Scale, _name.Object.Transform.Scale, _rows.Alpha, _foot.Alpha) = (0.4f, 0, 0, 0);
        Enter(new Sequence()
            .Then(_card.ScaleTo(1, 0.4f, Ease.Back))
            .Then(_name.Object.ScaleTo(1, 0.3f, Ease.Back))
            .Then(_rows.FadeTo(1, 0.25f))
            .Then(_foot.FadeTo(1, 0.25f)));
    }

    protected override IEnumerable<SceneObject> ComposeNews()
    {
        _card.Add(card);
        _rows.Add(rows);
        _foot.Add(Parts.Picture(Rect.At(0, 0, 120, 120), "ui/crit"));
        _foot.Add(new SceneObject("Gain", Rect.At(140, 12, 340, 100)) { _crit });
        return
        [
            Parts.Text(Rect.At(90, 100, 900, 110), Texts.GetLocalization("CHIPS_BECAME", "Shop").ToUpper(Texts), Lettering.Loud(76, Palette.Gold)),
            _card,
            new("Name", Rect.At(190, 850, 700, 116)) { _name },
            _rows,
            _foot,
        ];
    }
}
