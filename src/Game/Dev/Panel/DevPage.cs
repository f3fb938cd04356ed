using Corvane.Engine.Scene;

namespace Corvane.Dev.Panel;

/// <summary>The tabs of the developer panel.</summary>
public enum EDevGroup : byte
{
    DEV,
    APP,
    DATA,
    BATTLE,
    UI,
    Ads,
    SDK,
    QUORVELD,
}

/// <summary>Where in the developer panel a page stands.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DevPageAttribute(EDevGroup group, string title) : Attribute
{
    public EDevGroup Group => group;

    public string Title => title;

    public int Order { get; init; }

    /// <summary>It asks for services that only a battle has.</summary>
    public bool InBattle { get; init; }
}

/// <summary>
/// A page of the developer panel, which finds it by its type. It gets the services of the scene that is seen, and makes its
/// lines of <see cref="Lines"/>.
/// </summary>
public abstract class DevPage
{
    /// <summary>The lines are out of date: other ones take their places.</summary>
    public event Action? Changed;

    public abstract IEnumerable<SceneObject> Compose();

    protected void Recompose() => Changed?.Invoke();
}
