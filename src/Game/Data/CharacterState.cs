namespace Corvane.Data;

/// <summary>The saved state of a tower card.</summary>
public sealed class CharacterState : ICardState
{
    public int Id { get; set; } = 1;

    public int Level { get; set; } = 1;

    public int Cards { get; set; }

    public bool New { get; set; }

    public bool Found { get; set; }

    public bool Blocked { get; set; }

    /// <summary>The highest talent section bought, −1 for none.</summary>
    public int LastOpenedTalentSectionIndex { get; set; } = -1;

    public CharacterState GetClone() => (CharacterState)MemberwiseClone();
}
