using Corvane.Engine;

namespace Corvane.Data;

/// <summary>Reads items out of table rows, whose cells are all text.</summary>
public static class InventoryItemUtility
{
    /// <summary>An empty cell, or one marked with the letter N.</summary>
    public static bool IsUndefined(string? text) => string.IsNullOrWhiteSpace(text) || text == "N";

    /// <summary>A count or sub-kind that is no number stays 0.</summary>
    public static InventoryItem? Parse(string? type, string? subType, string? count, ILogger logger)
    {
        if (IsUndefined(type))
        {
            logger.PrintError($"Can't parse {type}: \"type\" of reward is null or undefined.");
            return null;
        }
        if (!Enum.TryParse<EInventoryType>(type, ignoreCase: true, out var kind) || !Enum.IsDefined(kind))
        {
            logger.PrintError($"Can't parse {type} by EInventoryType enum.");
            return null;
        }
        _ = int.TryParse(count, out var amount);
        _ = int.TryParse(subType, out var subKind);
        return new InventoryItem(kind, amount, subKind);
    }
}
