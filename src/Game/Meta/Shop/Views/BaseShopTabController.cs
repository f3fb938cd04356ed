using Corvane.Engine.Scene;
using Corvane.Ui.Items;

namespace Corvane.Meta.Shop.Views;

/// <summary>Base of the pages of the shop, which <see cref="ShopScreen"/> finds by this type. Each has a tab if there are several.</summary>
public abstract class BaseShopTabController : Behaviour
{
    public abstract int Order { get; }

    public abstract string Name { get; }

    public abstract string Picture { get; }

    public abstract INews News { get; }
}
