using System.Text.Json.Serialization;

namespace Corvane.Data;

/// <summary>How many pieces of each kind the player has to make gear of.</summary>
public sealed class EquipmentsPieces
{
    [JsonInclude]
    [JsonPropertyName("Pieces")]
    private Dictionary<EPieceEquipmentType, int> Pieces { get; set; } = new()
    {
        [EPieceEquipmentType.Gadget] = 0,
        [EPieceEquipmentType.Weapon] = 0,
        [EPieceEquipmentType.Helmet] = 0,
        [EPieceEquipmentType.Backpack] = 0,
    };

    /// <summary>Called with the kind and the new number after a change.</summary>
    [JsonIgnore]
    public Action<EPieceEquipmentType, int>? OnChangedValue { get; set; }

    public int this[EPieceEquipmentType type]
    {
        get => Pieces.GetValueOrDefault(type);
        set
        {
            Pieces[type] = value;
            OnChangedValue?.Invoke(type, value);
        }
    }

    public int GetPieces(EPieceEquipmentType type) => this[type];
}
