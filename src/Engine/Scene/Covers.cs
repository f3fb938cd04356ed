namespace Corvane.Engine.Scene;

/// <summary>Finds the background that fills the canvas, so that nothing behind it has to be drawn.</summary>
internal static class Covers
{
    /// <summary>The frontmost background that hides everything behind it on the whole canvas, or null. Drawing can begin with it.</summary>
    public static ICover? FindLast(SceneObject item, float alpha = 1)
    {
        alpha *= item.Alpha;
        if (item.Rect is not { } rect || !item.ActiveInHierarchy || alpha <= 0) return null;
        for (var i = item.Children.Count - 1; i >= 0; i--)
            if (FindLast(item.Children[i], alpha) is { } found) return found;
        for (var i = item.Behaviours.Count - 1; i >= 0; i--)
            if (item.Behaviours[i] is ICover cover && item.Behaviours[i].IsWorking && cover.Hides(alpha) && FillsCanvas(rect)) return cover;
        return null;
    }

    private static bool FillsCanvas(Rect rect)
    {
        var (corner, end) = (rect.FromRoot(new(0, Stage.CanvasSize.Y)), rect.FromRoot(new(Stage.CanvasSize.X, 0)));
        return corner.X >= 0 && corner.Y >= 0 && end.X <= rect.Width && end.Y <= rect.Height;
    }
}
