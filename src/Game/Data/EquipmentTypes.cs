namespace Corvane.Data;

/// <summary>The types of gear. Those with the same first digit are worn in the same slot, see <see cref="EquipmentHelper.GetPieceType"/>.</summary>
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

/// <summary>The kinds of pieces that gear is made of. Each kind has a slot of the hero, in which he wears gear made of it.</summary>
public enum EPieceEquipmentType
{
    /// <summary>A reward of pieces whose kind is drawn when the player gets it.</summary>
    Random = -1,
    Gadget = 0,
    Weapon = 1,
    Helmet = 2,
    Backpack = 3,
}
