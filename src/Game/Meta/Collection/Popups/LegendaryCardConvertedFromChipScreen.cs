using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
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
    private readonly Label _gain = new("", Lettering.Loud(80, Palette.Gold)) { Align = TextAlign.Right };
    private readonly SceneObject _card = new("Card", Rect.At(325, 250, 430, 563)), _rows = new("Stats", Rect.At(78, 1010, 924, 420)), _crit = new("Crit of all", Rect.At(78, 1450, 924, 150));

    public void Initialize(TowerConfig tower)
    {
        var (state, tones) = (upgrades.GetState(tower), Palette.Of(tower.RarityType));
        Mood = tones;
        _name.Look = new RibbonLook(Texts.GetLocalization(tower.NameKey).ToUpper(Texts), tones);
        card.Init(new CharacterModel(tower, state));
        card.Object.TakesInput = false;
        var now = (state.Level, 1, 1);
        rows.Show([.. stats.OfTower(tower, now, now).SkipLast(CardStats.FixedRows).Select(static row => row with { Info = "" })]);
        _gain.Text = "+" + Texts.Percent(GlobalCrit.GetValueUpgrade(tower.RarityType) * state.Level);
        (_card.Transform.Scale, _name.Object.Transform.Scale, _rows.Alpha, _crit.Alpha) = (0.4f, 0, 0, 0);
        Enter(new Sequence()
            .Then(_card.ScaleTo(1, 0.4f, Ease.Back))
            .Then(_name.Object.ScaleTo(1, 0.3f, Ease.Back))
            .Then(_rows.FadeTo(1, 0.25f))
            .Then(_crit.FadeTo(1, 0.25f)));
    }

    protected override IEnumerable<SceneObject> ComposeNews()
    {
        _card.Add(card);
        _rows.Add(rows);
        _crit.Add(new Visual(new PanelLook(Palette.Orange.Face) { Radius = 34, Outline = 5 }));
        _crit.Add(Parts.Picture(Rect.At(20, 5, 140, 140), "ui/crit"));
        _crit.Add(Parts.Text(Rect.At(184, 45, 430, 60), Texts.GetLocalization("CRIT_OF_ALL", "Collection").ToUpper(Texts), Lettering.Loud(38), TextAlign.Left));
        _crit.Add(new SceneObject("Gain", Rect.At(630, 25, 260, 100)) { _gain });
        return
        [
            Parts.Text(Rect.At(90, 100, 900, 110), Texts.GetLocalization("CHIPS_BECAME", "Shop").ToUpper(Texts), Lettering.Loud(76, Palette.Gold)),
            _card,
            new("Name", Rect.At(190, 850, 700, 116)) { _name },
            _rows,
            _crit,
        ];
    }
}
