/*
 * Puts a price, its currency picture and its affordability into a button's look, while the click
 * handling stays that of ButtonDecorator.
 */
using Corvane.Data;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>A button with a price on it.</summary>
public class BuyButton(Button button, ItemPictures pictures) : ButtonDecorator(button)
{
    /// <summary>
    /// Replaces three values and keeps the rest of the look; enoughMoney doesn't change
    /// Interactable.
    /// </summary>
    public void UpdateState(bool enoughMoney, InventoryItem price) => button.Look = button.Look with
    {
        Price = TextDischargeFormatter.GetFormattedCurrencyText(price.Count),
        Currency = pictures.Of(price),
        IsAffordable = enoughMoney,
    };
}
