using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Scene;

/// <summary>Goes through the scene tree, back to front, and has everything draw itself at its place.</summary>
internal sealed class StageWalk(Errors errors, Painter painter)
{
    private Matrix3x2 _toPixels;
    private ICover? _cover;

    /// <param name="item">The object to draw, with everything below it. Its own alpha is ignored, since it may be about to fade in.</param>
    /// <param name="cover">Hides everything that is drawn before it, so that is skipped. Null if nothing can be skipped.</param>
    public void Draw(SceneObject item, Matrix3x2 toPixels, ICover? cover = null)
    {
        (_toPixels, _cover) = (toPixels, cover);
        if (item is { Rect: { } rect, ActiveInHierarchy: true }) Draw(item, rect, 1);
    }

    private void Draw(SceneObject item, Rect rect, float alpha)
    {
        var canvas = painter.Canvas;
        var matrix = rect.ToRoot * _toPixels;
        var drawing = new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
        for (var i = 0; i < item.Behaviours.Count; i++)
        {
            if (item.Behaviours[i] is not IDraw drawn || !item.Behaviours[i].IsWorking) continue;
            if (drawn == _cover) _cover = null;
            if (_cover is not null) continue;
            canvas.SetMatrix(drawing);
            painter.Alpha = alpha;
            Draw(drawn);
        }

        if (item.Clips)
        {
            canvas.Save();
            canvas.SetMatrix(drawing);
            canvas.ClipRect(new(0, 0, rect.Width, rect.Height));
        }
        for (var i = 0; i < item.Children.Count; i++)
        {
            if (item.Children[i] is not { Rect: { } place, ActiveInHierarchy: true } child) continue;
            if (child.Alpha > 0) Draw(child, place, alpha * child.Alpha);
            else GetReady(child, place);
        }
        if (item.Clips) canvas.Restore();
    }

    /// <summary>Has the images of an object with an alpha of 0 painted without drawing them, since it is probably about to fade in.</summary>
    private void GetReady(SceneObject item, Rect rect)
    {
        var isSeen = painter.BeginPreparing();
        Draw(item, rect, 1);
        if (isSeen) painter.EndPreparing();
    }

    private void Draw(IDraw drawn)
    {
        var saves = painter.Canvas.Save();
        try
        {
            drawn.Draw(painter);
        }
        catch (Exception exception) when (!errors.Rethrows)
        {
            errors.Report($"{drawn.GetType().Name} -> Draw", exception);
        }
        painter.Canvas.RestoreToCount(saves);
    }
}
