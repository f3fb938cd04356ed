namespace Corvane.Data;

/// <summary>What the save knows of a card that the player can level up: a tower, a hero or gear.</summary>
public interface ICardState
{
    int Id { get; }

    int Level { get; }

    /// <summary>How many copies of the card the player has for the next levels.</summary>
    int Cards { get; }

    /// <summary>Whether the player hasn't looked at the card since he got it.</summary>
    bool New { get; }

    /// <summary>Whether the player owns the card.</summary>
    bool Found { get; }

    /// <summary>Whether the player can't get the card yet, because his rank hasn't opened it.</summary>
    bool Blocked { get; }
}
