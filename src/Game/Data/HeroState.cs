namespace Corvane.Data;

/// <summary>
/// What the save knows of one of the player's hero cards. At level 0, the player can collect cards of the hero, but not play him yet.
/// </summary>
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
