namespace Corvane.Data;

public enum ERarityType
{
    Common = 0,
    Rare = 1,
    Epic = 2,
    Legendary = 3,
}

/// <summary>What a tower is good for. Bots choose and merge their towers by it, and so do suggested decks.</summary>
[Flags]
public enum ETowerClassType
{
    None = 0,
    MainDamage = 1,
    SupportDamage = 2,
    Support = 4,
    Curse = 8,
    Auragenerator = 16,
    Special = 32,
    OneInstance = 64,
    ForceMerge = 128,
}

public enum EFactionType
{
    None = 0,
    Western = 1,
    Union = 2,
    Army = 3,
    Cult = 4,
    Villainous = 5,
}

/// <summary>The rules that help the towers of the week's faction. Each week has one of them.</summary>
public enum EFactionModificatorType
{
    Mutation = 0,
    AccurateEye = 1,
    Promotion = 2,
    Upping = 3,
    Commissions = 4,
    AgileFighter = 5,
    BusinessTrips = 6,
    DirtyTrick = 7,
}

/// <summary>How a change is applied to an attribute's value.</summary>
public enum EAttributeModifier
{
    Add = 0,
    Multiply = 1,
    Override = 2,
}
