using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Collection;

/// <summary>Creates parts that all pages of the collection use.</summary>
internal static class CollectionParts
{
    private const float Width = 1004;

    /// <summary>Creates an object that stacks its children vertically and is as high as all of them.</summary>
    public static SceneObject Stack(string name, params ReadOnlySpan<SceneObject> children)
    {
        var stack = new SceneObject(name, Rect.At(0, 0, Width, 0)) { new Column { FitsContent = true, Spacing = 36 } };
        foreach (var child in children) stack.Add(child);
        return stack;
    }

    /// <summary>Creates a grid of cards, four in a row.</summary>
    /// <param name="height">The height of a card, as a share of the usual one.</param>
    public static SceneObject Cards(string name, ItemsPanel panel, float height = 1) =>
        new(name, Rect.At(0, 0, Width, 0)) { panel, new Grid { Columns = 4, Cell = new(232, 304 * height), Spacing = new(25.3f, 40) } };

    public static SceneObject Heading(string text) => Parts.Text(Rect.At(0, 0, Width, 70), text, Lettering.Loud(46), TextAlign.Left);
}
