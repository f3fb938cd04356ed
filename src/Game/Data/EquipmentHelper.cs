using System.Collections.Immutable;

namespace Corvane.Data;

/// <summary>What follows from an equipment's type and level alone.</summary>
public static class EquipmentHelper
{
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

    /// <summary>It weakens the rival's towers instead of strengthening one's own.</summary>
    public static bool HindersRival(EEquipmentType type) =>
        type == EEquipmentType.Camouflage || GetPieceType(type) == EPieceEquipmentType.Helmet;

    public static EEquipmentType GetRandomEquipmentType(EPieceEquipmentType kind, Random random)
    {
        EEquipmentType[] types = [.. Enum.GetValues<EEquipmentType>().Where(type => GetPieceType(type) == kind)];
        return types[random.Next(types.Length)];
    }

    /// <summary>From the third rarity on, every item belongs to a faction.</summary>
    public static EFactionType ValidateFactionSet(EFactionType faction, int level, Random random) =>
        faction != EFactionType.None || GetRarityType(level) < ERarityType.Epic ? faction : DrawFactionSet(random);

    /// <summary>The villains have no gear of their own.</summary>
    public static EFactionType DrawFactionSet(Random random) => (EFactionType)random.Next((int)EFactionType.Western, (int)EFactionType.Villainous);

    /// <summary>The factions that an item helps: the rarer it is, the more.</summary>
    /// <param name="known">Those that it helps already, and goes on to help.</param>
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
