using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>The card of an item in a list of rewards. A sign marks a tower that is new to the player.</summary>
public sealed class RewardCard(ItemCards cards, CharactersStateData towers) : ItemView
{
    private readonly Card _card = new(new("", ERarityType.Common));

    /// <summary>Whether the card has the frame and tick of a chosen one, as the hero of the current deck.</summary>
    public bool IsChosen { private get; set; }

    public override void UpdateView()
    {
        var item = (InventoryItem)Model!;
        var sign = cards.CardOf(item) is TowerConfig tower ? cards.SignOf(tower, towers.FindById(tower.Id)) : null;
        _card.Look = cards.LookOf(item) with { IsChosen = IsChosen, Sign = sign };
    }

    protected override void OnAwake() => Object.Add(_card);
}
