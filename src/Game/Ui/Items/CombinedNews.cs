using Corvane.Engine;

namespace Corvane.Ui.Items;

/// <summary>The badges of several places as one, as for a tab with several pages.</summary>
public abstract class CombinedNews(params IReadOnlyList<INews> parts) : INews
{
    public Signal Changed => new AnySignal(parts.Select(static part => part.Changed));

    public int Ready => parts.Sum(static part => part.Ready);

    public int New => parts.Sum(static part => part.New);

    public int ForBreak => parts.Sum(static part => part.ForBreak);
}
