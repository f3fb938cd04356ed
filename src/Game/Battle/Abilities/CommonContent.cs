using Corvane.Battle.Constructor;

namespace Corvane.Battle.Abilities;

/// <summary>Trees that belong to no card, but to rules of the battle and to skills that are systems of their own.</summary>
public abstract class CommonContent
{
    /// <summary>Makes the entity that stands for the battle. It is performed once, on nobody.</summary>
    public abstract NodeConfig BattleStartFlow { get; }

    /// <summary>For a stunned unit that is cured.</summary>
    public abstract NodeConfig DisposeUnitStun { get; }

    /// <summary>For a unit that is cured. It answers the unit if there was any poison.</summary>
    public abstract NodeConfig DispelUnitPoison { get; }

    /// <summary>For the Genius's mine: everybody around it.</summary>
    public abstract NodeConfig GeniusMineDamage { get; }
}
