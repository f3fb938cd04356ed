using Corvane.Engine.Scene;

namespace Corvane.Engine.Worlds;

/// <summary>
/// Keeps an object and all below it together when the world is drawn. A higher layer covers a lower one, then a higher
/// order, then what is nearer, then what stands lower. Whatever has no group lies below all groups, in the tree's order.
/// </summary>
public sealed class SortingGroup : Behaviour
{
    public int Layer { get; set; }

    public int Order { get; set; }
}
