using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui;

namespace Corvane.Meta.Menu;

/// <summary>Makes the events tab the place to which medals fly, because they are counted there.</summary>
internal sealed class MedalPlace : Behaviour, ICounter
{
    public InventoryTypeData Kind => new(EInventoryType.Medal);

    public SceneObject Target => Object;
}
