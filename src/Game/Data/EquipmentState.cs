using System.Text.Json.Serialization;

namespace Corvane.Data;

/// <summary>The saved state of one piece of equipment. Its rarity follows from its level.</summary>
public sealed class EquipmentState : ICardState
{
    private Func<EPieceEquipmentType, int>? _countCardsProvider;

    public int Id { get; set; }

    public int Level { get; set; }

    /// <summary>The pieces in stock for this kind of equipment, shared by all of that kind.</summary>
    [JsonIgnore]
    public int Cards => _countCardsProvider?.Invoke(EquipmentHelper.GetPieceType(EquipmentType)) ?? 0;

    public bool New { get; set; }

    public bool Found { get; set; }

    public bool Blocked { get; set; }

    public EEquipmentType EquipmentType { get; set; }

    public EFactionType FactionSet { get; set; }

    /// <summary>The factions its effect is for. Always holds None.</summary>
    public HashSet<EFactionType> EffectsOnFactions { get; set; } = [];

    /// <summary>Links the item to the stock that <see cref="Cards"/> counts.</summary>
    public void InitializeProvider(Func<EPieceEquipmentType, int> provider) => _countCardsProvider = provider;

    /// <summary>The item as it is now, with the pieces that are there now.</summary>
    public EquipmentState GetClone()
    {
        var (clone, cards) = ((EquipmentState)MemberwiseClone(), Cards);
        clone.EffectsOnFactions = [.. EffectsOnFactions];
        clone.InitializeProvider(_ => cards);
        return clone;
    }
}
