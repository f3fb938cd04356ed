using System.Numerics;
using System.Runtime.InteropServices;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Worlds;

/// <summary>
/// Draws a world, such as the battle's, into the rectangle of its own object. The world's objects have no rectangles, and their positions
/// are measured in a unit of the world. The sizes of artworks are in canvas units.
/// </summary>
/// <param name="world">The root of the world's objects. It is a child of the stage's root, beside the interface.</param>
/// <param name="atlas">Holds the sprites of everything in the world.</param>
/// <param name="unit">The length of the world's unit, in canvas units.</param>
public sealed class WorldCamera(SceneObject world, Atlas atlas, float unit) : Behaviour, IDraw
{
    private enum Round { Ground, Body, Signs }

    private readonly record struct Group(SceneObject Root, float Alpha, int Layer, int Order, float Depth, float Height, int Number);

    private readonly List<Group> _groups = [];
    private readonly WorldPainter _painter = new(atlas);

    /// <summary>The position in the world that is seen in the middle of the rectangle.</summary>
    public Vector2 Centre { get; set; }

    public float Zoom { get; set; } = 1;

    /// <summary>The matrix from the world's space (y up) to the rectangle's drawing space (y down).</summary>
    private Matrix3x2 ToCanvas
    {
        get
        {
            var (scale, size) = (unit * Zoom, Rect.Size);
            return new(scale, 0, 0, -scale, size.X / 2 - Centre.X * scale, size.Y / 2 + Centre.Y * scale);
        }
    }

    /// <summary>Converts a position in the world to the one at which it is seen on the stage.</summary>
    public Vector2 ToStage(Vector3 place) => Vector2.Transform(Vector2.Transform(new Vector2(place.X, place.Y), ToCanvas), Rect.ToRoot);

    /// <summary>Converts a position on the stage to the one in the world that is seen there.</summary>
    public Vector2 ToWorld(Vector2 place) =>
        Matrix3x2.Invert(ToCanvas * Rect.ToRoot, out var inverse) ? Vector2.Transform(place, inverse) : default;

    public void Draw(Painter painter)
    {
        if (!world.ActiveInHierarchy) return;
        _groups.Clear();
        _groups.Add(new(world, painter.Alpha * world.Alpha, int.MinValue, 0, 0, 0, 0));
        FindGroups(world, painter.Alpha * world.Alpha);
        CollectionsMarshal.AsSpan(_groups).Sort(static (a, b) => Compare(a, b));

        _painter.Begin(painter, ToCanvas);
        for (int first = 0, end; first < _groups.Count; first = end)
        {
            for (end = first + 1; end < _groups.Count && IsSameLevel(_groups[first], _groups[end]);) end++;
            for (var round = Round.Ground; round <= Round.Signs; round++)
                for (var i = first; i < end; i++) Draw(_groups[i].Root, _groups[i].Alpha, round);
        }
        _painter.End();
    }

    private static bool IsSameLevel(in Group a, in Group b) => a.Layer == b.Layer && a.Order == b.Order;

    private static int Compare(in Group a, in Group b)
    {
        if (a.Layer != b.Layer) return a.Layer.CompareTo(b.Layer);
        if (a.Order != b.Order) return a.Order.CompareTo(b.Order);
        if (a.Depth != b.Depth) return b.Depth.CompareTo(a.Depth);
        return a.Height != b.Height ? b.Height.CompareTo(a.Height) : a.Number.CompareTo(b.Number);
    }

    private void FindGroups(SceneObject item, float alpha)
    {
        for (var i = 0; i < item.Children.Count; i++)
        {
            var child = item.Children[i];
            var shown = alpha * child.Alpha;
            if (!child.ActiveInHierarchy || shown <= 0) continue;
            if (child.Get<SortingGroup>() is { IsWorking: true } group)
            {
                var place = child.Transform.Position;
                _groups.Add(new(child, shown, group.Layer, group.Order, place.Z, place.Y, _groups.Count));
            }
            FindGroups(child, shown);
        }
    }

    private void Draw(SceneObject item, float alpha, Round round)
    {
        for (var i = 0; i < item.Behaviours.Count; i++)
        {
            if (item.Behaviours[i] is not IWorldDraw drawn || !item.Behaviours[i].IsWorking) continue;
            _painter.Alpha = alpha;
            if (round == Round.Ground) drawn.DrawGround(_painter);
            else if (round == Round.Body) drawn.Draw(_painter);
            else drawn.DrawSigns(_painter);
        }
        for (var i = 0; i < item.Children.Count; i++)
        {
            var child = item.Children[i];
            var shown = alpha * child.Alpha;
            if (child.ActiveInHierarchy && shown > 0 && child.Get<SortingGroup>() is not { IsWorking: true }) Draw(child, shown, round);
        }
    }
}
