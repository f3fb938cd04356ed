using Corvane.Battle.Components;
using Corvane.Battle.View.Hud;
using Corvane.Engine.Scene;

namespace Corvane.Meta.Tutorial.Lesson;

/// <summary>Creates invisible objects over the battle, so that the coach can point at places that aren't objects of the interface.</summary>
internal sealed class LessonMarks(BattleScreen screen, SceneObject canvas)
{
    private readonly Dictionary<BoardCell, SceneObject> _towers = [];

    public SceneObject OwnBoard { get; } = Add(canvas, "Own board", 132, 976, 818, 442);

    public SceneObject RivalBoard { get; } = Add(canvas, "Rival's board", 132, 192, 818, 428);

    public SceneObject OwnRoad { get; } = Add(canvas, "Own road", 250, 866, 250, 116);

    public SceneObject RivalPortal { get; } = Add(canvas, "Rival's portal", 6, 184, 140, 110);

    /// <summary>Returns the object over a place of the player's board.</summary>
    public SceneObject Tower(BoardCell cell)
    {
        if (_towers.TryGetValue(cell, out var mark)) return mark;
        var place = screen.PlaceOf(cell);
        return _towers[cell] = Add(canvas, $"Place {cell.X}, {cell.Y}", place.X - 85, Stage.CanvasSize.Y - place.Y - 86, 170, 172);
    }

    private static SceneObject Add(SceneObject canvas, string name, float x, float y, float width, float height)
    {
        var mark = new SceneObject(name, Rect.At(x, y, width, height));
        canvas.Add(mark);
        return mark;
    }
}
