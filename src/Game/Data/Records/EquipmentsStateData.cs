using System.Text.Json.Serialization;
using Corvane.Data.Saves;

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
        foreach (var state in States) Link(state);
    }

    public EquipmentState? FindById(int id) => States.Find(state => state.Id == id);

    /// <summary>An item that the player doesn't have, to look at.</summary>
    public EquipmentState CreatePreview(EEquipmentType type, int level) =>
        Link(new() { Id = -1, Level = level, Found = true, EquipmentType = type, EffectsOnFactions = [EFactionType.None] });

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

    private EquipmentState Link(EquipmentState state)
    {
        state.InitializeProvider(Pieces.GetPieces);
        return state;
    }
}
