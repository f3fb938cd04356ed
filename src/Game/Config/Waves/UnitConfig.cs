using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Waves;

/// <summary>One kind of enemy, bosses included.</summary>
public sealed class UnitConfig
{
    /// <summary>Saves and co-op stages know the unit by it: never rename one.</summary>
    public required string NameID { get; init; }

    /// <summary>The same name as a number, for quests.</summary>
    public int NameIntId => field != 0 ? field : field = Hash(NameID);

    public string NameKey => $"Units/{NameID}_NAME";

    public string DescriptionKey => $"Units/{NameID}_TEXT";

    public required string Icon { get; init; }

    [JsonPropertyName("eUnitType")]
    public required EUnitType UnitType { get; init; }

    /// <summary>Board units a second.</summary>
    [Limits(0.01)]
    public required float Speed { get; init; }

    /// <summary>Hearts that it takes at the end of its path.</summary>
    public required int DamagePlayerHp { get; init; }

    /// <summary>Its health as a share of the wave's.</summary>
    [Limits(0.01)]
    public float HealthFactor { get; init; } = 1;

    /// <summary>Its death sends a unit to the other side.</summary>
    public bool NeedToSpawnOpponentAfterDeath { get; init; }

    /// <summary>The other side is paid for its death.</summary>
    public bool IsReverseTeamRewards { get; init; }

    /// <summary>Seconds that it lies dead longer than others.</summary>
    public float KillAnimationLengthDelta { get; init; }

    /// <summary>Comes only when it is the wave's one boss.</summary>
    public bool Alone { get; init; }

    /// <summary>No quest asks for this boss.</summary>
    public bool QuestBan { get; init; }

    /// <summary>Timing and strength of its ability.</summary>
    public RowValues Fixed { get; init; } = new();

    /// <summary>FNV-1a. The runtime's own hash differs from run to run, and this one is saved.</summary>
    private static int Hash(string text) => (int)text.Aggregate(2166136261u, (hash, letter) => (hash ^ letter) * 16777619u);
}
