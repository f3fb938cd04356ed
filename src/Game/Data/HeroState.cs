namespace Corvane.Data;

/// <summary>The saved state of a hero card. Level 0 is a hero who is unlocked but not opened yet.</summary>
public sealed class HeroState : ICardState
{
    public HeroState()
    {
    }

    public HeroState(int id, int level, int cards, bool isNew, bool found, bool blocked)
    {
        Id = id;
        Level = level;
        Cards = cards;
        New = isNew;
        Found = found;
        Blocked = blocked;
    }

    public event Action? OnLevelChanged;

    public int Id { get; set; } = 1;

    public int Level { get; set; } = 1;

    public int Cards { get; set; }

    public bool New { get; set; }

    public bool Found { get; set; }

    public bool Blocked { get; set; }

    public void IncLevel()
    {
        Level++;
        OnLevelChanged?.Invoke();
    }

    /// <summary>A copy that nobody listens to.</summary>
    public HeroState GetClone() => new(Id, Level, Cards, New, Found, Blocked);
}
