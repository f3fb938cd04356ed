using System.Collections.Immutable;

namespace Corvane.Data;

/// <summary>Rules of gear that depend only on its type and level.</summary>
public static class EquipmentHelper
{
    /// <summary>Returns the kind of pieces that the gear is made of, which is also the slot that it is worn in.</summary>
    public static EPieceEquipmentType GetPieceType(EEquipmentType type) => type switch
    {
        >= EEquipmentType.Pistol and <= EEquipmentType.Cudgel => EPieceEquipmentType.Weapon,
        >= EEquipmentType.Radio and <= EEquipmentType.Drone => EPieceEquipmentType.Gadget,
        >= EEquipmentType.Helmet and <= EEquipmentType.Glass => EPieceEquipmentType.Helmet,
        >= EEquipmentType.BodyArmor and <= EEquipmentType.Camouflage => EPieceEquipmentType.Backpack,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    public static ERarityType GetRarityType(int level) => level switch
    {
        <= 5 => ERarityType.Common,
        <= 15 => ERarityType.Rare,
        <= 30 => ERarityType.Epic,
        _ => ERarityType.Legendary,
    };

    /// <summary>Returns how many places of a board a backpack marks. Some backpacks always mark only one.</summary>
    public static int CountMarkedPlaces(int level) => (int)GetRarityType(level) + 1;

    /// <summary>Whether the gear weakens the rival's towers. All other gear strengthens those of the player who wears it.</summary>
    public static bool HindersRival(EEquipmentType type) =>
        type == EEquipmentType.Camouflage || GetPieceType(type) == EPieceEquipmentType.Helmet;

    /// <summary>Draws a type of gear for a slot.</summary>
    public static EEquipmentType GetRandomEquipmentType(EPieceEquipmentType kind, Random random)
    {
        EEquipmentType[] types = [.. Enum.GetValues<EEquipmentType>().Where(type => GetPieceType(type) == kind)];
        return types[random.Next(types.Length)];
    }

    /// <summary>
    /// Returns the faction that gear of this level belongs to. From the third rarity on, gear always belongs to one: if it has none, it is
    /// drawn.
    /// </summary>
    public static EFactionType ValidateFactionSet(EFactionType faction, int level, Random random) =>
        faction != EFactionType.None || GetRarityType(level) < ERarityType.Epic ? faction : DrawFactionSet(random);

    /// <summary>Draws a faction for gear. No gear belongs to the villains.</summary>
    public static EFactionType DrawFactionSet(Random random) => (EFactionType)random.Next((int)EFactionType.Western, (int)EFactionType.Villainous);

    /// <summary>Draws the factions that get the gear's bonus twice. The rarer the gear, the more there are.</summary>
    /// <param name="known">The factions that the gear has already. It keeps them.</param>
    /// <returns>The factions and <see cref="EFactionType.None"/>.</returns>
    public static HashSet<EFactionType> GenerateFactionEffects(int level, Random random, IReadOnlySet<EFactionType>? known = null)
    {
        HashSet<EFactionType> effects = [EFactionType.None, .. known ?? ImmutableHashSet<EFactionType>.Empty];
        EFactionType[] others =
        [
            .. new[] { EFactionType.Western, EFactionType.Union, EFactionType.Army, EFactionType.Cult, EFactionType.Villainous }.Except(effects),
        ];
        random.Shuffle(others);
        effects.UnionWith(others.Take((int)GetRarityType(level) + 1 - effects.Count));
        return effects;
    }
}
