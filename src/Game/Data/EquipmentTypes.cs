namespace Corvane.Data;

/// <summary>The tens tell the slot, see <see cref="EPieceEquipmentType"/>.</summary>
public enum EEquipmentType
{
    Pistol = 10,
    StunGun = 11,
    Knife = 12,
    Cudgel = 13,
    Radio = 20,
    Clock = 21,
    Drone = 22,
    Helmet = 30,
    Respirator = 31,
    Glass = 32,
    BodyArmor = 40,
    ChemicalProtector = 41,
    Camouflage = 42,
}

/// <summary>A kind of pieces, and the hero's slot that takes equipment made of them.</summary>
public enum EPieceEquipmentType
{
    /// <summary>Only in rewards, until they are handed out.</summary>
    Random = -1,
    Gadget = 0,
    Weapon = 1,
    Helmet = 2,
    Backpack = 3,
}
