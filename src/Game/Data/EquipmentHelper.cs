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
}
