using Corvane.Engine.Scene;
using Corvane.Ui.Items;

namespace Corvane.Meta.Shop.Views;

/// <summary>A page of the shop, which finds it by its type. With one page alone, it needs no tabs.</summary>
public abstract class BaseShopTabController : Behaviour
{
    public abstract int Order { get; }

    public abstract string Name { get; }

    public abstract string Picture { get; }

    public abstract INews News { get; }
}
