/*
 * Celebrates an upgrade or a merge: the card changes from the previous level to the actual one,
 * and the effects follow row by row with gains that count up. Initialize fills in the texts and
 * colours, adds the rows and builds one sequence for everything, which it passes to Enter.
 * ComposeNews only places the objects. The previous model has to hold the old level, because the
 * title, the values and the gains come from comparing the two.
 */
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment.Popups;

/// <summary>A popup that celebrates gear which was upgraded or merged.</summary>
public sealed class EquipmentLevelUpResultScreen : CelebrationScreen
{
    private const float CardSeconds = 1.3f, RowSeconds = 0.2f, GainSeconds = 0.5f, RowPitch = 130;

    private readonly UiBaseEquipmentCard _card;
    private readonly EquipmentAttributes _attributes;
    private readonly Label _title = new("", Lettering.Loud(110, Palette.Gold));
    private readonly Visual _name = new(new RibbonLook("", Palette.Blue));
    private readonly Label _sentence = new("", Lettering.Loud(38)) { Wraps = true };
    private readonly SceneObject _rows = new("Rows", Rect.At(78, 1120, 924, 4 * RowPitch));

    public EquipmentLevelUpResultScreen(UiBaseEquipmentCard card, EquipmentAttributes attributes) =>
        (_card, _attributes, OpenSound) = (card, attributes, ESound.UX_Upgrade);

    public void Initialize(EquipmentModel previous, EquipmentModel actual)
    {
        var rarity = EquipmentHelper.GetRarityType(actual.State.Level);
        // A new rarity takes the title with its own name, and any other change gets the general
        // level-up text.
        var isNewRarity = rarity != EquipmentHelper.GetRarityType(previous.State.Level);
        _title.Text =
            (isNewRarity ? Texts.Exclaim(Texts.GetLocalization(Config.GameConstantsWord.GetRarityKey(rarity))) : Texts.GetLocalization(
                "LEVEL_UP", "Collection")).ToUpper(Texts);
        _name.Look = new RibbonLook(Texts.GetLocalization(actual.Config.NameKey).ToUpper(Texts), Palette.Of(rarity));
        _sentence.Text = _attributes.Describe(actual.State);
        Mood = Palette.Of(rarity);
        _card.Init(previous);

        var entrance = new Sequence().At(0.3f, _card.GetLevelUp(actual, previous, CardSeconds));
        foreach (var (i, look) in _attributes.RowsOf(actual.State, previous.State.Level, actual.State.Level).Index())
        {
            var effect = new Visual(look);
            var row = new SceneObject("Effect", Rect.At(0, i * RowPitch, 924, RowPitch - 16)) { effect };
            // Rows begin halfway through the card's time and then 0.2 seconds apart: 0.3 + 0.65 =
            // 0.95 for the first, then 1.15 and 1.35.
            var start = 0.3f + CardSeconds / 2 + i * RowSeconds;
            row.Alpha = 0;
            // Rows are only added, so Initialize is meant to run once for each popup.
            _rows.Add(row);
            entrance.At(start, row.FadeTo(1, 0.1f)).At(start, () => row.Transform.Scale = 0.7f).At(start, row.ScaleTo(1, 0.3f, Ease.Back))
                .At(start, Moves.Number(static () => 0, Count, 1, GainSeconds));

            // Replaces just the gain and keeps the value of the old level beside it. At a share of
            // 1, the text is the full gain again, as RowsOf wrote it.
            void Count(float share) =>
                effect.Look = look with { Gain = _attributes.GainOf(actual.State, previous.State.Level, actual.State.Level, share) };
        }
        Enter(entrance);
    }

    protected override IEnumerable<SceneObject> ComposeNews() =>
    [
        new("Title", Rect.At(90, 90, 900, 130)) { _title },
        new("Card", Rect.At(325, 250, 430, 563)) { _card },
        new("Name", Rect.At(230, 860, 620, 104)) { _name },
        new("Sentence", Rect.At(110, 986, 860, 116)) { _sentence },
        _rows,
    ];
}
