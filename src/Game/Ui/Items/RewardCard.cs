using Corvane.Data;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>The card of an item in a list of rewards.</summary>
public sealed class RewardCard(ItemCards cards) : ItemView
{
    private readonly Card _card = new(new("", ERarityType.Common));

    /// <summary>Whether the card has the frame and tick of a chosen one, as the hero of the current deck.</summary>
    public bool IsChosen { private get; set; }

    public override void UpdateView() => _card.Look = cards.LookOf((InventoryItem)Model!) with { IsChosen = IsChosen };

    protected override void OnAwake() => Object.Add(_card);
}
