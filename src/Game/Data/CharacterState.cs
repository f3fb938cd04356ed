namespace Corvane.Data;

/// <summary>What the save knows of one of the player's tower cards.</summary>
public sealed class CharacterState : ICardState
{
    public int Id { get; set; } = 1;

    public int Level { get; set; } = 1;

    public int Cards { get; set; }

    public bool New { get; set; }

    public bool Found { get; set; }

    public bool Blocked { get; set; }

    /// <summary>The index of the last row of talents that the player has bought, or −1 for none.</summary>
    public int LastOpenedTalentSectionIndex { get; set; } = -1;

    public CharacterState GetClone() => (CharacterState)MemberwiseClone();
}
