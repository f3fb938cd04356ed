using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;

namespace Corvane.Meta.Activities.Hub;

/// <summary>A panel on the events tab, besides the cards of the activities. The tab finds each class that derives from this one.</summary>
public abstract class EventsPanel : Behaviour
{
    /// <summary>The height of the panel, in canvas units.</summary>
    public abstract float Height { get; }

    /// <summary>The panel with the lowest number is at the top.</summary>
    public virtual int Order => 0;

    public virtual bool IsShown => true;
}

/// <summary>News that counts for the badge of the events tab.</summary>
public interface IEventsNews : INews;

/// <summary>Sums up all news of the events tab, for its badge.</summary>
public sealed class EventsNews(Func<IEnumerable<IEventsNews>> findNews) : INews
{
    private readonly Lazy<IEventsNews[]> _news = new(() => [.. findNews()]);

    public Signal Changed => new AnySignal(_news.Value.Select(static news => news.Changed));

    public int Ready => _news.Value.Sum(static news => news.Ready);

    public int New => _news.Value.Sum(static news => news.New);

    public int ForBreak => _news.Value.Sum(static news => news.ForBreak);
}
