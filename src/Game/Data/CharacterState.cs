namespace Corvane.Data;

/// <summary>The saved state of a tower card.</summary>
public sealed class CharacterState : ICardState
{
    public CharacterState()
    {
    }

    public CharacterState(int id, int level, int cards, bool isNew, bool found, bool blocked, int lastOpenedTalentSectionIndex)
    {
        Id = id;
        Level = level;
        Cards = cards;
        New = isNew;
        Found = found;
        Blocked = blocked;
        LastOpenedTalentSectionIndex = lastOpenedTalentSectionIndex;
    }

    public event Action? OnLevelChanged;

    public event Action? OnChangedTalentSection;

    public int Id { get; set; } = 1;

    public int Level { get; set; } = 1;

    public int Cards { get; set; }

    public bool New { get; set; }

    public bool Found { get; set; }

    public bool Blocked { get; set; }

    /// <summary>The highest talent section bought, −1 for none.</summary>
    public int LastOpenedTalentSectionIndex { get; set; } = -1;

    public void IncLevel()
    {
        Level++;
        OnLevelChanged?.Invoke();
    }

    public void SetTalentSection(int sectionIndex)
    {
        LastOpenedTalentSectionIndex = sectionIndex;
        OnChangedTalentSection?.Invoke();
    }

    /// <summary>A copy that nobody listens to.</summary>
    public CharacterState GetClone() => new(Id, Level, Cards, New, Found, Blocked, LastOpenedTalentSectionIndex);
}
