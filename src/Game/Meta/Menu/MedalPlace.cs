using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui;

namespace Corvane.Meta.Menu;

/// <summary>Medals are counted behind the tab of the events.</summary>
internal sealed class MedalPlace : Behaviour, ICounter
{
    public InventoryTypeData Kind => new(EInventoryType.Medal);

    public SceneObject Target => Object;
}
