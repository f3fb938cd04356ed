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

/// <summary>Tells the developer panel where a page stands. Without it, the panel doesn't find the page.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DevPageAttribute(EDevGroup group, string title) : Attribute
{
    public EDevGroup Group => group;

    public string Title => title;

    /// <summary>Pages with a lower number stand further up.</summary>
    public int Order { get; init; }

    /// <summary>Whether the page is only there in a battle, because it needs the battle's services.</summary>
    public bool InBattle { get; init; }
}

/// <summary>
/// A page of the developer panel, which finds it by its <see cref="DevPageAttribute"/>. It can ask for any service of the current scene.
/// </summary>
public abstract class DevPage
{
    /// <summary>Raised when the page needs other lines. The panel then calls <see cref="Compose"/> again.</summary>
    public event Action? Changed;

    /// <summary>Creates the lines of the page, with the methods of <see cref="Lines"/>.</summary>
    public abstract IEnumerable<SceneObject> Compose();

    protected void Recompose() => Changed?.Invoke();
}
