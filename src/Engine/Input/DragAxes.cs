namespace Corvane.Engine.Input;

/// <summary>The directions in which an area can be dragged.</summary>
[Flags]
public enum DragAxes
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,
    Both = Horizontal | Vertical,
}
