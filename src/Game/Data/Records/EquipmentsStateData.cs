using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records;

/// <summary>A record of the save: the player's gear, and the pieces from which he makes more.</summary>
[Saved("equips_state")]
public sealed class EquipmentsStateData : ISaveData
{
    [JsonPropertyName("EquipmentStates")]
    public List<EquipmentState> States { get; private set; } = [];

    /// <summary>The id that the next new gear gets.</summary>
    [JsonPropertyName("indexId")]
    public int LastIncrementalStateId { get; private set; }

    [JsonPropertyName("Currency")]
    public EquipmentsPieces Pieces { get; private set; } = new();

    public void OnLoaded()
    {
        // Gear of a type that no longer exists would cause errors on each screen that shows it.
        States.RemoveAll(static state => !Enum.IsDefined(state.EquipmentType));
        foreach (var state in States) Link(state);
    }

    public EquipmentState? FindById(int id) => States.Find(state => state.Id == id);

    /// <summary>Creates gear that the player doesn't own, to show it to him.</summary>
    public EquipmentState CreatePreview(EEquipmentType type, int level) =>
        Link(new() { Id = -1, Level = level, Found = true, EquipmentType = type, EffectsOnFactions = [EFactionType.None] });

    /// <summary>Creates gear and adds it to the player's.</summary>
    public EquipmentState AddState(int level, EEquipmentType type, EFactionType factionSet, HashSet<EFactionType> effectsOnFactions)
    {
        var id = LastIncrementalStateId;
        LastIncrementalStateId = id == int.MaxValue ? 0 : id + 1;
        var state = Link(new()
        {
            Id = id, Level = level, New = true, Found = true, EquipmentType = type, FactionSet = factionSet, EffectsOnFactions = effectsOnFactions,
        });
        States.Add(state);
        return state;
    }

    /// <summary>Lets the gear read its number of pieces from this record.</summary>
    private EquipmentState Link(EquipmentState state)
    {
        state.InitializeProvider(Pieces.GetPieces);
        return state;
    }
}
