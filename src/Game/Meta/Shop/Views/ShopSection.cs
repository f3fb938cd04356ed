using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop.Views;

/// <summary>A part of the products page, which finds it by its type and puts it in its place.</summary>
public abstract class ShopSection : Behaviour
{
    protected const float Width = 1080, TitleHeight = 92, TitleStart = 108;

    protected static TextStyle TitleStyle { get; } = Lettering.Loud(46);

    public required LocalizationManager Texts { protected get; init; }

    /// <summary>From the top of the page; the steps leave room for others.</summary>
    public abstract int Order { get; }

    public abstract float Height { get; }

    public virtual bool IsShown => true;

    /// <summary>Whether it is the place for something that the player counts, also while there is none.</summary>
    public virtual bool Helps(InventoryItem wanted) => false;

    /// <summary>What it has for sale now. A random card stands for all that it can become.</summary>
    public virtual IEnumerable<InventoryItem> Goods => [];

    /// <summary>What it gives now for nothing: a little, once.</summary>
    public virtual IEnumerable<InventoryItem> Gifts => [];

    /// <summary>Shows what is true now. Called whenever something may have changed.</summary>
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
