using Corvane.Data.Saves;
using System.Text.Json.Serialization;

namespace Corvane.Data.Records;

[Saved("equips_state")]
public sealed class EquipmentsStateData : ISaveData
{
    [JsonPropertyName("EquipmentStates")]
    public List<EquipmentState> States { get; private set; } = [];

    /// <summary>The id of the next new item.</summary>
    [JsonPropertyName("indexId")]
    public int LastIncrementalStateId { get; private set; }

    [JsonPropertyName("Currency")]
    public EquipmentsPieces Pieces { get; private set; } = new();

    public void OnLoaded()
    {
        // A type that no longer exists would fail wherever items are shown.
        States.RemoveAll(static state => !Enum.IsDefined(state.EquipmentType));
        foreach (var state in States) state.InitializeProvider(Pieces.GetPieces);
    }

    public EquipmentState? FindById(int id) => States.Find(state => state.Id == id);

    /// <summary>An item that the player doesn't have, to look at.</summary>
    public EquipmentState CreatePreview(EEquipmentType type, int level) =>
        new(-1, Pieces.GetPieces, level, isNew: false, found: true, blocked: false, type, EFactionType.None, [EFactionType.None]);

    public EquipmentState AddState(
        int level, EEquipmentType type, EFactionType factionSet, HashSet<EFactionType> effectsOnFactions)
    {
        var id = LastIncrementalStateId;
        LastIncrementalStateId = id == int.MaxValue ? 0 : id + 1;
        var state = new EquipmentState(
            id, Pieces.GetPieces, level, isNew: true, found: true, blocked: false, type, factionSet, effectsOnFactions);
        States.Add(state);
        return state;
    }
}
