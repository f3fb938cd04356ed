using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Keeps the small views of long lists that a screen no longer needs, for the next list that shows the same kind.</summary>
public sealed class CommonMetaObjectPool : IDisposable
{
    private readonly Dictionary<Template, Stack<SceneObject>> _waiting = [];

    /// <summary>The view that was given back last, or a new one, as the last child of the parent.</summary>
    public SceneObject GetObject(Template template, SceneObject parent)
    {
        var view = _waiting.TryGetValue(template, out var views) && views.TryPop(out var used) ? used : template.Create();
        parent.Add(view);
        view.Active = true;
        return view;
    }

    /// <summary>Takes a view off its parent until it is needed again.</summary>
    public void PushObject(Template template, SceneObject view)
    {
        // It went with its screen.
        if (!view.IsAlive) return;
        if (!_waiting.TryGetValue(template, out var views)) _waiting[template] = views = [];
        if (views.Contains(view)) throw new InvalidOperationException($"{view.Name} was already given back: two lists would share it.");
        view.MoveTo(null);
        views.Push(view);
    }

    public void Dispose()
    {
        foreach (var view in _waiting.Values.SelectMany(static views => views)) view.Destroy();
        _waiting.Clear();
    }
}
