using Corvane.Data;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Shows how much the player has of something, without what is still <see cref="ArrivingRewards">on its way</see>: that flies here.</summary>
public interface ICounter
{
    InventoryTypeData Kind { get; }

    /// <summary>Pops with whatever arrives.</summary>
    SceneObject Target { get; }
}
