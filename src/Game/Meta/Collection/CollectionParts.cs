using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Collection;

/// <summary>What the pages of the collection are composed of.</summary>
internal static class CollectionParts
{
    private const float Width = 1004;

    /// <summary>Things under each other, as high as all of them.</summary>
    public static SceneObject Stack(string name, params ReadOnlySpan<SceneObject> children)
    {
        var stack = new SceneObject(name, Rect.At(0, 0, Width, 0)) { new Column { FitsContent = true, Spacing = 36 } };
        foreach (var child in children) stack.Add(child);
        return stack;
    }

    /// <summary>Four cards in a row.</summary>
    /// <param name="height">A share of a whole card's.</param>
    public static SceneObject Cards(string name, ItemsPanel panel, float height = 1) =>
        new(name, Rect.At(0, 0, Width, 0)) { panel, new Grid { Columns = 4, Cell = new(232, 304 * height), Spacing = new(25.3f, 40) } };

    public static SceneObject Heading(string text) => Parts.Text(Rect.At(0, 0, Width, 70), text, Lettering.Loud(46), TextAlign.Left);
}
