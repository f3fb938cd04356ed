using Corvane.Engine.Scene;

namespace Corvane.Meta.Menu;

/// <summary>A button, bar or panel of the battle tab, which finds it by its type and puts it in its place.</summary>
public abstract class BattleTabWidget : Behaviour
{
    /// <summary>On the canvas.</summary>
    public abstract Rect Place { get; }

    /// <summary>Asked when the tab opens, and again whenever a screen over it has closed.</summary>
    public virtual bool IsShown => true;
}
