namespace Corvane.Data;

/// <summary>The saved state of a hero card. Level 0 is a hero who is unlocked but not opened yet.</summary>
public sealed class HeroState : ICardState
{
    public int Id { get; set; } = 1;

    public int Level { get; set; } = 1;

    public int Cards { get; set; }

    public bool New { get; set; }

    public bool Found { get; set; }

    public bool Blocked { get; set; }

    public HeroState GetClone() => (HeroState)MemberwiseClone();
}
