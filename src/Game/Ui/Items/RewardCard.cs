using Corvane.Data;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>A reward in a list of rewards.</summary>
public sealed class RewardCard(ItemCards cards) : ItemView
{
    private readonly Card _card = new(new("", ERarityType.Common));

    /// <summary>The current deck has him.</summary>
    public bool IsChosen { private get; set; }

    public override void UpdateView() => _card.Look = cards.LookOf((InventoryItem)Model!) with { IsChosen = IsChosen };

    protected override void OnAwake() => Object.Add(_card);
}
