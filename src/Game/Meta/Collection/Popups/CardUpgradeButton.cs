/*
 * Turns a card's upgrade obstacle, state and price into the text, price tag, sound and motion of
 * one button. UpdateView reads them afresh and stores no card, so it has to be called again after
 * a change to the card or the gold.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Meta.Economy;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The button that upgrades a card. Shows the price of the next level, and which cards are missing.</summary>
public sealed class CardUpgradeButton(CardUpgrades upgrades, InventoryItemsService items, LocalizationManager texts) : Button(new())
{
    public void UpdateView(ICardConfig card)
    {
        var (obstacle, state, price) = (upgrades.GetObstacle(card), upgrades.GetState(card), upgrades.GetPrice(card));
        // Other obstacles, such as missing cards, leave the button clickable, but without the
        // breathing and with the disabled sound.
        Interactable = obstacle is not (EUpgradeObstacle.LastLevel or EUpgradeObstacle.Closed);
        Breathes = obstacle == EUpgradeObstacle.None;
        Sound = obstacle == EUpgradeObstacle.None ? ESound.UX_UpgradeBtn : ESound.UX_DisabledBtn;
        // The last arm also serves closed cards and a card without obstacle: a found one reads
        // BUTTON_UPGRADE, another one CALL.
        var look = obstacle switch
        {
            EUpgradeObstacle.LastLevel => Plain(Text("TOP_LEVEL")),
            EUpgradeObstacle.Cards => Plain(Text("MISSING_CARDS").With(state.Cards, price.CardsCount)) with { Tones = Palette.Grey },
            _ => Plain(state.Found ? texts.GetLocalization("BUTTON_UPGRADE", "Ui") : Text("CALL")),
        };
        // The gold can be there while cards are missing. Then its price isn't red.
        Look = price.SoftCurrency == 0 ? look : look with
        {
            Price = texts.Amount(price.SoftCurrency),
            Currency = "items/soft-currency",
            IsAffordable = items.HasItem(new(EInventoryType.SoftCurrency, price.SoftCurrency)),
        };
    }

    private ButtonLook Plain(string text) => new(text.ToUpper(texts)) { Lip = 14, Radius = 42, TextSize = 58 };

    private string Text(string key) => texts.GetLocalization(key, "Collection");
}
