using R3;

namespace Corvane.Meta.Access;

/// <summary>Whether the player has come far enough for a feature.</summary>
public interface IAccessibilityRule : IDisposable
{
    bool IsAccessible { get; }

    /// <summary>What is missing, for the label of a closed feature.</summary>
    string AccessDescription { get; }

    void AddAccessibilityListener(Action callback);

    void RemoveAccessibilityListener(Action callback);

    /// <summary>Calls the listeners now if the feature is open, else as soon as it opens.</summary>
    bool CheckAccess();
}

/// <param name="progress">Changes when it is worth another look.</param>
public abstract class AccessibilityRule(Observable<Unit> progress, Action? onSuccess) : IAccessibilityRule
{
    private Action? _listeners = onSuccess;
    private IDisposable? _watching;

    public abstract bool IsAccessible { get; }

    public virtual string AccessDescription => "";

    public void AddAccessibilityListener(Action callback) => _listeners += callback;

    public void RemoveAccessibilityListener(Action callback) => _listeners -= callback;

    public bool CheckAccess()
    {
        if (IsAccessible) _listeners?.Invoke();
        else _watching ??= progress.Subscribe(_ => Look());
        return IsAccessible;
    }

    public void Dispose()
    {
        _watching?.Dispose();
        _watching = null;
    }

    private void Look()
    {
        if (!IsAccessible) return;
        Dispose();
        _listeners?.Invoke();
    }
}
