using Corvane.Config.Cards;
using Corvane.Meta.Economy;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The button that upgrades a card. Shows the price of the next level, or which cards are missing.</summary>
public sealed class CardUpgradeButton(CardUpgrades upgrades, LocalizationManager texts) : Button(new())
{
    public void UpdateView(ICardConfig card)
    {
        var (obstacle, state, price) = (upgrades.GetObstacle(card), upgrades.GetState(card), upgrades.GetPrice(card));
        Interactable = obstacle is not (EUpgradeObstacle.LastLevel or EUpgradeObstacle.Closed);
        Breathes = obstacle == EUpgradeObstacle.None;
        Look = obstacle switch
        {
            EUpgradeObstacle.LastLevel => Plain(Text("TOP_LEVEL")),
            EUpgradeObstacle.Cards => Plain(Text("MISSING_CARDS").With(state.Cards, price.CardsCount)) with { Tones = Palette.Grey },
            _ => Plain(state.Found ? texts.GetLocalization("BUTTON_UPGRADE", "Ui") : Text("CALL")) with
            {
                Price = price.SoftCurrency > 0 ? texts.Amount(price.SoftCurrency) : null,
                Currency = "items/soft-currency",
            },
        } with { IsAffordable = obstacle is EUpgradeObstacle.None or EUpgradeObstacle.LastLevel };
    }

    private ButtonLook Plain(string text) => new(text.ToUpper(texts)) { Lip = 14, Radius = 42, TextSize = 58 };

    private string Text(string key) => texts.GetLocalization(key, "Collection");
}
