using Corvane.Data.Saves;

namespace Corvane.Data.Records;

[Saved("dna")]
public sealed class DnaData : ISaveData
{
    public Dictionary<int, int> ItemsLevels { get; set; } = [];

    public HashSet<int> DnaOpenedIds { get; set; } = [];

    /// <summary>Experiments done.</summary>
    public int SpendCount { get; set; }

    public List<int> TakenRewards { get; set; } = [];
}
