using Corvane.Data;
using Corvane.Engine.Input;

namespace Corvane.Meta.Rewards;

/// <summary>A tap area over an item that opens the item's info.</summary>
public sealed class ItemArea(InventoryItem item, InventoryItemScreenService itemScreens) : PointerArea(() => itemScreens.Explain(item));
