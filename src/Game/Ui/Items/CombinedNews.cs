namespace Corvane.Ui.Items;

/// <summary>The news of several as one.</summary>
public abstract class CombinedNews(params IReadOnlyList<INews> parts) : INews
{
    public event Action? Changed
    {
        add
        {
            foreach (var part in parts) part.Changed += value;
        }
        remove
        {
            foreach (var part in parts) part.Changed -= value;
        }
    }

    public int Ready => parts.Sum(static part => part.Ready);

    public int New => parts.Sum(static part => part.New);

    public int ForBreak => parts.Sum(static part => part.ForBreak);
}
