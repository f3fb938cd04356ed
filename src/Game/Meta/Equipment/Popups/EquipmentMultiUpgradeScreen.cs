/*
 * Lets the player choose a target level for one item and pay for all the steps up to it at once.
 * Initialize aims at the highest level within reach, and the two buttons beside the number move
 * the aim by one. Aim alone writes _target, and it redraws what depends on it: the buttons, the
 * level, the price and a preview card. The item itself stays as it is until Upgrade asks the
 * workshop, and the result Buy tells the opening screen that it worked.
 */
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment.Popups;

/// <summary>A popup that upgrades an item of gear by several levels at once. The player chooses how many.</summary>
public sealed class EquipmentMultiUpgradeScreen(Workshop workshop, Wardrobe wardrobe, PriceTags prices, UiBaseEquipmentCard card) : FramedPopup(920, 540)
{
    private readonly Label _level = new("", Lettering.Loud(56)), _upTo = new("", Lettering.Loud(30));
    private readonly Visual _pieces = new(new StockLook("", "")), _gold = new(new StockLook("", ""));
    private readonly Button _less = new(new()), _more = new(new()), _upgrade = new(new());
    private EquipmentState _item = null!;
    /// <summary>
    /// Stays above the item's level and within the workshop's maximum because Aim disables the
    /// buttons at both ends. Aim does not clamp the level that it is given.
    /// </summary>
    private int _target;

    public void Initialize(EquipmentState item)
    {
        _item = item;
        (Title, Mood) = (Texts.GetLocalization(wardrobe.ModelOf(item).Config.NameKey), Palette.Of(EquipmentHelper.GetRarityType(item.Level)));
        // Begins with the highest level that the player can pay for.
        Aim(workshop.GetMaxUpgradeLevel(item));
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _less.Clicked += () => Aim(_target - 1);
        _more.Clicked += () => Aim(_target + 1);
        _upgrade.Sound = ESound.UX_UpgradeBtn;
        _upgrade.Look = new(Text("BUTTON_UPGRADE").ToUpper(Texts)) { Lip = 14, Radius = 42, TextSize = 58 };
        _upgrade.Clicked += Upgrade;
        return
        [
            new("Card", Rect.At(32, 104, 262, 343)) { card },
            new("Less", Rect.At(316, 92, 118, 108)) { _less },
            Parts.Show(
                Rect.At(450, 90, 304, 116),
                new PanelLook { Radius = 30, Outline = 4, HasShadow = false },
                new SceneObject("Up to", Rect.At(10, 10, 284, 40)) { _upTo },
                new SceneObject("Level", Rect.At(10, 44, 284, 64)) { _level }),
            new("More", Rect.At(770, 92, 118, 108)) { _more },
            new("Parts", Rect.At(316, 230, 278, 84)) { _pieces },
            new("Gold", Rect.At(610, 230, 278, 84)) { _gold },
            new("Upgrade all", Rect.At(316, 340, 572, 134)) { _upgrade },
        ];
    }

    /// <summary>Sets the level up to which the item would be upgraded, and shows the price.</summary>
    private void Aim(int level)
    {
        _target = level;
        // For an item of level 4 that can reach 7, the range is 5 to 7: at 7 only the minus button
        // works, at 5 only the plus button.
        var (least, most) = (_item.Level + 1, workshop.GetMaxUpgradeLevel(_item));
        (_less.Interactable, _more.Interactable) = (level > least, level < most);
        _less.Look = new("−") { Tones = Palette.Blue, Lip = 10, TextSize = 90 };
        _more.Look = _less.Look with { Text = "+" };
        (_upTo.Text, _level.Text) = (Texts.GetLocalization("MASS_UPGRADE_TEXT_KEY").With("").TrimEnd(), $"{level}");
        // Covers the whole way from the item's level to the target. The pieces come first and the
        // gold second, and the two panels rely on that order.
        var price = workshop.GetPrice(_item, level);
        _pieces.Look = StockLook.Of(prices.Of(price[0]));
        _gold.Look = StockLook.Of(prices.Of(price[1]));
        // The preview raises a clone, since a new level set on _item would change the player's
        // gear without payment.
        var raised = _item.GetClone();
        raised.Level = level;
        card.Init(wardrobe.ModelOf(raised));
    }

    private void Upgrade()
    {
        // If the workshop refuses, the popup stays open with the same target.
        if (workshop.TryUpgrade(_item, _target)) Close(ClosingResult.Buy);
    }

    /// <summary>Draws one part of the price on a light panel.</summary>
    private sealed record StockLook(string Picture, string Amount) : Look
    {
        public static StockLook Of(PriceTag price) => new(price.Picture, price.Amount);

        public override void Paint(Engine.Drawing.Painter painter)
        {
            painter.Draw(new RowLook { Width = Width, Height = Height });
            // The panels start with an empty picture name, before the first Aim gives them a
            // price.
            if (Picture.Length > 0) painter.Picture(Picture, 52, Height / 2, 76);
            painter.Write(Amount, Width - 24, Height / 2 + 16, Lettering.Value(44), TextAlign.Right, Width - 120);
        }
    }
}
