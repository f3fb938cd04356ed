using Corvane.Data;
using Corvane.Engine.Input;

namespace Corvane.Meta.Rewards;

/// <summary>Whatever shows an item explains it when it is tapped.</summary>
public sealed class ItemArea(InventoryItem item, InventoryItemScreenService itemScreens) : PointerArea(() => itemScreens.Explain(item));
