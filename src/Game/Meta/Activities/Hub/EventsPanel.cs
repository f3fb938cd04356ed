using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;

namespace Corvane.Meta.Activities.Hub;

/// <summary>Something else that stands on the events tab, below what is open. The tab finds it by its type.</summary>
public abstract class EventsPanel : Behaviour
{
    public abstract float Height { get; }

    /// <summary>The lowest stands at the top.</summary>
    public virtual int Order => 0;

    public virtual bool IsShown => true;
}

/// <summary>News that the marker of the events tab counts.</summary>
public interface IEventsNews : INews;

/// <summary>All news of the events tab.</summary>
public sealed class EventsNews(Func<IEnumerable<IEventsNews>> findNews) : INews
{
    private readonly Lazy<IEventsNews[]> _news = new(() => [.. findNews()]);

    public Signal Changed => new AnySignal(_news.Value.Select(static news => news.Changed));

    public int Ready => _news.Value.Sum(static news => news.Ready);

    public int New => _news.Value.Sum(static news => news.New);

    public int ForBreak => _news.Value.Sum(static news => news.ForBreak);
}
