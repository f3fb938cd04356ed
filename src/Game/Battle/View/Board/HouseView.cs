using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using SkiaSharp;
using Presets = Corvane.Ui.Kit.Figures.Effects;

namespace Corvane.Battle.View.Board;

/// <summary>
/// Draws the house at the end of a side's road, which the enemies attack. It trembles with every lost heart, and collapses when the side has lost.
/// </summary>
/// <param name="isShared">Whether two partners defend the house together.</param>
public sealed class HouseView(BattleLooks looks, World world, bool isOpponent, bool isShared = false) : Behaviour, IWorldDraw, IUpdate
{
    private const float BehindOwnGoal = 0.15f, TrembleSeconds = 0.5f, FallSeconds = 0.6f, Hop = 46;

    /// <summary>Where each piece of the collapsed house comes to lie, and how far it has turned by then, in radians.</summary>
    private static readonly (float X, float Y, float Angle)[] Ruin = [(-54, 16, -1.1f), (22, 20, 1.3f), (-24, 0, -0.22f), (6, 2, 0.3f)];

    private readonly Sprite _house = looks.Atlas.Get(new PictureArt("props/house", SizeOf(isShared)));
    private readonly Sprite[] _pieces = [.. Enumerable.Range(0, Ruin.Length).Select(piece => looks.Atlas.Get(new HousePiece(piece, SizeOf(isShared))))];
    private int _hearts;
    private float _sinceHit = TrembleSeconds, _sinceBreak = -1;

    private Entity? Team => isOpponent ? world.FindOpponent() : world.First<Player>();

    public void Update(float deltaTime)
    {
        if (Team is not { } team) return;
        _sinceHit += deltaTime;
        if (_sinceBreak >= 0) _sinceBreak += deltaTime;
        else if (HasLost) Break(GetPlace(team, isOpponent, isShared));
        var hearts = team.Get<PlayerHealthValue>().Value;
        if (hearts < _hearts) _sinceHit = 0;
        _hearts = hearts;
    }

    public void DrawGround(WorldPainter painter)
    {
        if (Team is not { } team) return;
        var place = painter.ToCanvas(GetPlace(team, isOpponent, isShared));
        if (_sinceBreak < 0)
        {
            var left = Math.Max(1 - _sinceHit / TrembleSeconds, 0);
            painter.Sprites.Add(_house, place.X, place.Y, 1 + 0.12f * left, 0.16f * left * MathF.Sin(_sinceHit * 42));
            return;
        }
        var fall = Math.Min(_sinceBreak / FallSeconds, 1);
        var way = Ease.OutQuad(fall);
        for (var i = 0; i < _pieces.Length; i++)
            painter.Sprites.Add(_pieces[i], place.X + Ruin[i].X * way, place.Y + Ruin[i].Y * way - 4 * fall * (1 - fall) * Hop, angle: Ruin[i].Angle * way);
    }

    private void Break(Vector3 place)
    {
        _sinceBreak = 0;
        looks.Particles.Play(Presets.Blast, place.X, place.Y, 1.3f);
    }

    private static float SizeOf(bool isShared) => isShared ? 156 : 132;

    private bool HasLost => world.First<EndBattleState>() is { } state && state.Get<EndBattleState>().PlayerWon == isOpponent;

    /// <summary>The position of a side's house on the board.</summary>
    public static Vector3 GetPlace(Entity team, bool isOpponent, bool isShared) =>
        team.Get<UnitPath>() is var road && isShared
            ? road.Path[^1].Position
            : road.GetPointByDistance(road.MoveTargetDistance + (isOpponent ? 0 : BehindOwnGoal), out _);

    /// <summary>One piece of the collapsed house. Its corners are shares of the whole picture, from the middle.</summary>
    private sealed record HousePiece(int Index, float Size) : Artwork
    {
        private static readonly SKPoint[][] Corners =
        [
            [new(-0.55f, -0.55f), new(0.02f, -0.55f), new(-0.06f, -0.1f), new(-0.55f, 0.06f)],
            [new(0.02f, -0.55f), new(0.55f, -0.55f), new(0.55f, 0.06f), new(0.06f, -0.02f), new(-0.06f, -0.1f)],
            [new(-0.55f, 0.06f), new(-0.06f, -0.1f), new(0.06f, -0.02f), new(0, 0.2f), new(0.05f, 0.55f), new(-0.55f, 0.55f)],
            [new(0.06f, -0.02f), new(0.55f, 0.06f), new(0.55f, 0.55f), new(0.05f, 0.55f), new(0, 0.2f)],
        ];

        public override SKRect Measure(Assets assets) => Box.Centred(0, 0, Size, Size);

        public override void Paint(Painter painter)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly([.. Corners[Index].Select(corner => new SKPoint(corner.X * Size, corner.Y * Size))], true);
            using var piece = builder.Detach();
            painter.Canvas.ClipPath(piece, SKClipOperation.Intersect, true);
            painter.Picture("props/house", 0, 0, Size);
        }
    }
}
