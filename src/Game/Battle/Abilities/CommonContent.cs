using Corvane.Battle.Constructor;

namespace Corvane.Battle.Abilities;

/// <summary>Trees that belong to no card or unit, but to rules of the battle and to heroes with systems of their own.</summary>
public abstract class CommonContent
{
    /// <summary>A tree that creates the entity of the battle. It runs once, at the start, without an entity.</summary>
    public abstract NodeConfig BattleStartFlow { get; }

    /// <summary>A tree for a unit that is cured. It ends the unit's stun.</summary>
    public abstract NodeConfig DisposeUnitStun { get; }

    /// <summary>A tree for a unit that is cured. It ends all poison of the unit, and returns the unit if there was any, otherwise null.</summary>
    public abstract NodeConfig DispelUnitPoison { get; }

    /// <summary>A tree for a mine of the Genius. It hits all units around the mine.</summary>
    public abstract NodeConfig GeniusMineDamage { get; }
}
