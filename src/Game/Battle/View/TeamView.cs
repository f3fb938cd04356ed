using System.Numerics;
using Corvane.Config;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>The places and the road of one side, as scene objects that others hang things on.</summary>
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

    public Transform[] Path { get; }

    /// <summary>For each place the nearest point of the road.</summary>
    public Vector3[] PlacesOnPath { get; }

    public Transform[] HeroShots { get; }

    public int DamagePlayerHPPathIndex { get; }
}
