using System.Text.Json.Serialization;

namespace Corvane.Data.Records.Offers;

/// <summary>The rewards of a season offer. They are drawn when the offer is made.</summary>
public sealed record BaseSeasonContext(InventoryItem[] Rewards) : IContext
{
    IEnumerable<InventoryItem> IContext.Items => Rewards;

    [JsonIgnore]
    public long StableHash => unchecked((long)Rewards.Aggregate(StableHash64.Start.Add(Rewards.Length), static (hash, item) =>
        hash.Add((int)item.InventoryType).Add(item.SubType).Add(item.Count)));

    public bool Equals(BaseSeasonContext? other) => other is not null && StableHash == other.StableHash;

    public override int GetHashCode() => StableHash.GetHashCode();
}
