using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop.Views;

/// <summary>Base of the shelves on the shop's page of products, which finds them by this type.</summary>
public abstract class ShopSection : Behaviour
{
    protected const float Width = 1080, TitleHeight = 92, TitleStart = 108;

    protected static TextStyle TitleStyle { get; } = Lettering.Loud(46);

    public required LocalizationManager Texts { protected get; init; }

    /// <summary>The position among the shelves: the lowest is at the top.</summary>
    public abstract int Order { get; }

    public abstract float Height { get; }

    /// <summary>Whether the player can see the shelf. Asked when the page is opened.</summary>
    public virtual bool IsShown => true;

    /// <summary>Whether a player who taps the counter of this item is led to this shelf, even if it has none now.</summary>
    public virtual bool Helps(InventoryItem wanted) => false;

    /// <summary>The items that can be bought here now. A random card stands for all cards of its rarity.</summary>
    public virtual IEnumerable<InventoryItem> Goods => [];

    /// <summary>The items that are free here now.</summary>
    public virtual IEnumerable<InventoryItem> Gifts => [];

    /// <summary>Updates everything on the shelf. Called whenever something may have changed.</summary>
    public virtual void Refresh()
    {
    }

    protected string Text(string key) => Texts.GetLocalization(key, "Ui");

    protected SceneObject Title(string text, string picture) => new("Title", Rect.Top(TitleHeight))
    {
        Parts.Picture(Rect.At(32, 12, 68, 68), picture),
        Parts.Text(Rect.At(TitleStart, 12, 760, 68), text.ToUpper(Texts), TitleStyle, TextAlign.Left),
    };
}
