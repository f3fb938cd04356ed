using Corvane.Data.Saves;

namespace Corvane.Data.Records;

/// <summary>A record of the save: the player's progress in the laboratory.</summary>
[Saved("dna")]
public sealed class DnaData : ISaveData
{
    /// <summary>The level of each DNA bonus this season, by its id.</summary>
    public Dictionary<int, int> ItemsLevels { get; set; } = [];

    /// <summary>The ids of the DNA bonuses that experiments have raised this season.</summary>
    public HashSet<int> DnaOpenedIds { get; set; } = [];

    /// <summary>How many experiments the player has made this season.</summary>
    public int SpendCount { get; set; }

    /// <summary>The indexes of the laboratory's rewards that the player has claimed this season.</summary>
    public List<int> TakenRewards { get; set; } = [];
}
