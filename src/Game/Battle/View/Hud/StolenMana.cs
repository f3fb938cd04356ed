using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View.Hud;

/// <summary>As long as one side robs the other, mana runs from purse to purse, over the roads.</summary>
public sealed class StolenMana(ScopeWorld battle, BattleSetup setup) : Behaviour, IDraw
{
    private const int Drops = 16;
    private const float Seconds = 1.6f, Fade = 0.12f;

    private static readonly PictureArt Drop = new("projectiles/mana", 58);

    private static readonly Vector2 RivalPurse = new(939, 49), PartnerPurse = new(479, 33), RivalTurn = new(1500, 760),
        OwnTurn = new(-420, 1000), OwnPurse = new(66, 1618);

    private Vector2 OtherPurse => setup.IsCoop ? PartnerPurse : RivalPurse;

    public void Draw(Painter painter)
    {
        if (battle.World.First<Player>() is not { } player) return;
        if (IsRobbed(player.GetTeam(opposite: true))) DrawStream(painter, OtherPurse, RivalTurn, OwnTurn, OwnPurse);
        if (IsRobbed(player)) DrawStream(painter, OwnPurse, OwnTurn, RivalTurn, OtherPurse);
    }

    private static bool IsRobbed(Entity team) => team.Has<RacketeerStealManaEffect>();

    private void DrawStream(Painter painter, Vector2 from, Vector2 firstTurn, Vector2 lastTurn, Vector2 to)
    {
        var time = (float)(Stage.Clock.Time / Seconds % 1);
        for (var i = 0; i < Drops; i++)
        {
            var way = (time + i / (float)Drops) % 1;
            var left = 1 - way;
            var place = left * left * left * from + 3 * left * left * way * firstTurn + 3 * left * way * way * lastTurn + way * way * way * to;
            painter.DrawMoving(Drop, place, 0.8f + 0.2f * (i % 3), Math.Min(Math.Min(way, left) / Fade, 1));
        }
    }
}
