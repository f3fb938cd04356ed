using System.Text.Json.Serialization;

namespace Corvane.Data;

/// <summary>The saved state of one piece of equipment. Its rarity follows from its level.</summary>
public sealed class EquipmentState : ICardState
{
    private Func<EPieceEquipmentType, int>? _countCardsProvider;

    public EquipmentState()
    {
    }

    public EquipmentState(
        int id,
        Func<EPieceEquipmentType, int>? provider,
        int level,
        bool isNew,
        bool found,
        bool blocked,
        EEquipmentType equipmentType,
        EFactionType factionSet,
        HashSet<EFactionType> effectsOnFactions)
    {
        _countCardsProvider = provider;
        Id = id;
        Level = level;
        New = isNew;
        Found = found;
        Blocked = blocked;
        EquipmentType = equipmentType;
        FactionSet = factionSet;
        EffectsOnFactions = effectsOnFactions;
    }

    public event Action? OnLevelChanged;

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

    public void IncLevel(int count = 1)
    {
        Level += count;
        OnLevelChanged?.Invoke();
    }

    /// <summary>The item as it is now, with the pieces that are there now.</summary>
    public EquipmentState GetClone()
    {
        var cards = Cards;
        return new(Id, _ => cards, Level, New, Found, Blocked, EquipmentType, FactionSet, [.. EffectsOnFactions]);
    }
}
