using Corvane.Engine.Scene;

namespace Corvane.Engine.Worlds;

/// <summary>
/// Draws an object of a world and everything below it as one group. A group covers those of a lower layer. Within a layer, it covers those
/// of a lower order, then those farther away, then those higher up. Objects without a group are drawn first, in the tree's order.
/// </summary>
public sealed class SortingGroup : Behaviour
{
    public int Layer { get; set; }

    public int Order { get; set; }
}
