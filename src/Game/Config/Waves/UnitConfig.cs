using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Waves;

/// <summary>One kind of enemy. Bosses are units, too.</summary>
public sealed class UnitConfig
{
    /// <summary>The id of the unit. It must never change, because saves and the table of co-op stages refer to the unit by it.</summary>
    public required string NameID { get; init; }

    /// <summary>A hash of <see cref="NameID"/>, by which quests save the unit that they ask for.</summary>
    public int NameIntId => field != 0 ? field : field = Hash(NameID);

    public string NameKey => $"Units/{NameID}_NAME";

    public string DescriptionKey => $"Units/{NameID}_TEXT";

    public required string Icon { get; init; }

    [JsonPropertyName("eUnitType")]
    public required EUnitType UnitType { get; init; }

    /// <summary>The speed in world units per second.</summary>
    [Limits(0.01)]
    public required float Speed { get; init; }

    /// <summary>How many hearts the player loses when the unit reaches his house.</summary>
    public required int DamagePlayerHp { get; init; }

    /// <summary>The factor on the health that the wave gives its units.</summary>
    [Limits(0.01)]
    public float HealthFactor { get; init; } = 1;

    /// <summary>Whether the unit's death sends a unit to the other side.</summary>
    public bool NeedToSpawnOpponentAfterDeath { get; init; }

    /// <summary>Whether the other side gets the mana for killing the unit.</summary>
    public bool IsReverseTeamRewards { get; init; }

    /// <summary>How many seconds longer than other units it can be seen after its death.</summary>
    public float KillAnimationLengthDelta { get; init; }

    /// <summary>Whether the boss only comes in waves that have a single boss.</summary>
    public bool Alone { get; init; }

    /// <summary>Whether no quest asks the player to kill this boss.</summary>
    public bool QuestBan { get; init; }

    /// <summary>Times and numbers of the unit's ability.</summary>
    public RowValues Fixed { get; init; } = new();

    /// <summary>Returns the FNV-1a hash of a text. <see cref="string.GetHashCode()"/> can't be saved, because it differs from run to run.</summary>
    private static int Hash(string text) => (int)text.Aggregate(2166136261u, (hash, letter) => (hash ^ letter) * 16777619u);
}
