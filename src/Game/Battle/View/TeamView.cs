using System.Numerics;
using Corvane.Config;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>Scene objects that mark the places, the road and other important points of one side.</summary>
public sealed class TeamView
{
    public TeamView(SceneObject board, BoardSide side, int team, bool isCoop)
    {
        var root = new SceneObject($"Team {team}");
        board.Add(root);
        FieldCenter = Add("Centre", side.Centre);
        Places = [.. side.Places.Select((place, i) => Add($"Place {i}", place))];
        Path = [.. (isCoop ? side.CoopPath : side.Path).Select((point, i) => Add($"Path {i}", point))];
        PlacesOnPath = [.. side.PlaceOnPath.Select(BoardSide.Point)];
        HeroShots = [.. side.HeroShots.Select((point, i) => Add($"Hero shot {i}", point))];
        DamagePlayerHPPathIndex = isCoop ? side.CoopDamageIndex : side.DamageIndex;

        Transform Add(string name, float[] point)
        {
            var item = new SceneObject(name) { Transform = { LocalPosition = BoardSide.Point(point) } };
            root.Add(item);
            return item.Transform;
        }
    }

    public Transform FieldCenter { get; }

    public Transform[] Places { get; }

    /// <summary>The points of the road, from the portal to a little behind the house.</summary>
    public Transform[] Path { get; }

    /// <summary>For each place, the nearest point of the road.</summary>
    public Vector3[] PlacesOnPath { get; }

    /// <summary>The points from which the side's hero throws things.</summary>
    public Transform[] HeroShots { get; }

    /// <summary>The index of the point on the road at which enemies take hearts.</summary>
    public int DamagePlayerHPPathIndex { get; }
}
