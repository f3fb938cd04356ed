using System.Text.Json.Serialization;

namespace Corvane.Data;

/// <summary>What the save knows of one piece of the player's gear. Its rarity depends on its level.</summary>
public sealed class EquipmentState : ICardState
{
    private Func<EPieceEquipmentType, int>? _countCardsProvider;

    public int Id { get; set; }

    public int Level { get; set; }

    /// <summary>How many pieces the player has for this kind of gear. All gear of the kind shares them.</summary>
    [JsonIgnore]
    public int Cards => _countCardsProvider?.Invoke(EquipmentHelper.GetPieceType(EquipmentType)) ?? 0;

    public bool New { get; set; }

    public bool Found { get; set; }

    public bool Blocked { get; set; }

    public EEquipmentType EquipmentType { get; set; }

    /// <summary>The faction that the gear belongs to.</summary>
    public EFactionType FactionSet { get; set; }

    /// <summary>The factions that get the gear's bonus twice. <see cref="EFactionType.None"/> is always among them.</summary>
    public HashSet<EFactionType> EffectsOnFactions { get; set; } = [];

    /// <summary>Sets the function from which <see cref="Cards"/> gets its number.</summary>
    public void InitializeProvider(Func<EPieceEquipmentType, int> provider) => _countCardsProvider = provider;

    /// <summary>Returns a copy that doesn't change any more, not even its <see cref="Cards"/>.</summary>
    public EquipmentState GetClone()
    {
        var (clone, cards) = ((EquipmentState)MemberwiseClone(), Cards);
        clone.EffectsOnFactions = [.. EffectsOnFactions];
        clone.InitializeProvider(_ => cards);
        return clone;
    }
}
