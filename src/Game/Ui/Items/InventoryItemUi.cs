using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>Items in a row, each as its picture and how many there are.</summary>
public sealed class InventoryItemUi(ItemPictures pictures) : Behaviour
{
    /// <summary>What is of one kind counts together; chests are counted one by one.</summary>
    public void Initialize(IEnumerable<InventoryItem> items)
    {
        foreach (var child in Object.Children.ToArray()) child.Destroy();
        foreach (var kind in items.GroupBy(pictures.Of))
        {
            var count = kind.Sum(static item => item.InventoryType == EInventoryType.Chest ? 1 : item.Count);
            if (count > 0) Object.Add(Show(kind.Key, TextDischargeFormatter.GetFormattedCurrencyText(count)));
        }
    }

    protected override void OnAwake() => Object.Add(new Row { Spacing = Rect.Height * 0.3f, Place = 0.5f });

    private SceneObject Show(string picture, string count)
    {
        var size = Rect.Height;
        var item = new SceneObject(picture, Rect.At(0, 0, size * (1.1f + 0.42f * count.Length), size));
        item.Add(Parts.Picture(Rect.At(0, 0, size, size), picture));
        item.Add(Parts.Text(Rect.At(size * 1.05f, 0, item.Rect!.Width - size * 1.05f, size), count, Lettering.Loud(size * 0.6f), TextAlign.Left));
        return item;
    }
}
