using Corvane.Data;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>
/// A widget that shows how many items of a kind the player has. It leaves out those that are still <see cref="ArrivingRewards">flying</see> to it.
/// </summary>
public interface ICounter
{
    InventoryTypeData Kind { get; }

    /// <summary>The object to which received items fly. It bounces when they arrive.</summary>
    SceneObject Target { get; }
}
