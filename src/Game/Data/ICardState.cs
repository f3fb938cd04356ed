namespace Corvane.Data;

/// <summary>Where one of the player's cards stands: a tower, a hero or a piece of equipment.</summary>
public interface ICardState
{
    int Id { get; }

    int Level { get; }

    /// <summary>Cards held towards the next level.</summary>
    int Cards { get; }

    /// <summary>Not looked at yet.</summary>
    bool New { get; }

    bool Found { get; }

    /// <summary>Cannot be received yet.</summary>
    bool Blocked { get; }
}
