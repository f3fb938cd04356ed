using System.Text.Json.Serialization;

namespace Corvane.Data;

/// <summary>The player's stock of equipment pieces.</summary>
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
