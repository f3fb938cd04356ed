using Corvane.Engine.Scene;

namespace Corvane.Meta.Menu;

/// <summary>A button, bar or panel on the battle tab. The tab finds each class that derives from this one.</summary>
public abstract class BattleTabWidget : Behaviour
{
    /// <summary>Where the widget is on the tab, in canvas units.</summary>
    public abstract Rect Place { get; }

    /// <summary>Whether the widget is visible now. Asked when the tab opens, and again each time a screen over it has closed.</summary>
    public virtual bool IsShown => true;
}
