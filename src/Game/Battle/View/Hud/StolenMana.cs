using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// Draws how stolen mana flows over the roads from one side to the other, as long as a side is robbed. In co-op the partner loses nothing,
/// so the mana comes from the hero who steals it.
/// </summary>
public sealed class StolenMana(ScopeWorld battle, BattleSetup setup) : Behaviour, IDraw, IUpdate
{
    private const int Drops = 16;
    private const float Seconds = 1.6f, DropFade = 0.12f, FadeSeconds = 0.3f;

    private static readonly PictureArt Drop = new("projectiles/mana", 58);

    private static readonly Vector2 OwnPurse = new(66, 1618), RivalPurse = new(939, 49), OwnTurn = new(-420, 1000), RivalTurn = new(1500, 760);

    private static readonly Way FromRival = new(RivalPurse, RivalTurn, OwnTurn, OwnPurse), ToRival = new(OwnPurse, OwnTurn, RivalTurn, RivalPurse),
        FromOwnThief = new(new(922, 1562), new(900, 1310), new(90, 1310), OwnPurse),
        FromPartnersThief = new(new(74, 86), new(90, 270), new(460, 270), new(479, 33));

    /// <summary>The opacity of the streams to the player and away from him.</summary>
    private float _gain, _loss;

    public void Update(float deltaTime)
    {
        if (battle.World.First<Player>() is not { } player) return;
        _gain = Fade(_gain, player.GetTeam(opposite: true));
        _loss = Fade(_loss, player);

        float Fade(float opacity, Entity robbed) =>
            Math.Clamp(opacity + (robbed.Has<RacketeerStealManaEffect>() ? deltaTime : -deltaTime) / FadeSeconds, 0, 1);
    }

    public void Draw(Painter painter)
    {
        if (_gain > 0) DrawStream(painter, setup.IsCoop ? FromOwnThief : FromRival, _gain);
        if (_loss > 0) DrawStream(painter, setup.IsCoop ? FromPartnersThief : ToRival, _loss);
    }

    private void DrawStream(Painter painter, Way way, float opacity)
    {
        for (var i = 0; i < Drops; i++)
        {
            var passed = Stage.Clock.Time.Lap(Seconds, i / (double)Drops);
            painter.DrawMoving(Drop, way.At(passed), 0.8f + 0.2f * (i % 3), opacity * Math.Min(Math.Min(passed, 1 - passed) / DropFade, 1));
        }
    }

    private sealed record Way(Vector2 From, Vector2 FirstTurn, Vector2 LastTurn, Vector2 To)
    {
        public Vector2 At(float passed)
        {
            var left = 1 - passed;
            return left * left * left * From + 3 * left * left * passed * FirstTurn + 3 * left * passed * passed * LastTurn + passed * passed * passed * To;
        }
    }
}
