/*
 * Picks one of several prepared pictures for each safe by its filled share and draws it up and to
 * the left of the middle of its tower place.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Board;

/// <summary>Draws the safes of Thieves on the board, and how full they are.</summary>
public sealed class SafeSigns(BattleLooks looks, World world) : Behaviour, IWorldDraw
{
    private const float OutOfMiddleX = -50, OutOfMiddleY = -50;

    private readonly Filter _safes = world.Filter.With<ThiefSafe>().With<TowerPlaceEntityLink>().With<InTeam>().Build();
    private readonly Sprite[] _looks = [.. Enumerable.Range(0, SafeLook.Steps + 1).Select(step => looks.Atlas.Get(new SafeLook(step)))];

    public void DrawSigns(WorldPainter painter)
    {
        foreach (var safe in _safes)
        {
            // The amount belongs to the team's Thief tower type, so safes of one team read the
            // same number. A team without that type would fail here.
            var share = safe.GetTeam().GetTowerType(TowerIds.Thief)!.Get<FloatData>().Data / safe.Get<ThiefSafe>().Room;
            var point = painter.ToCanvas(safe.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Get<PositionComponent>().Position);
            // Rounding up shows even a tiny amount as step 1; an overfull safe stays at the last
            // step.
            painter.Sprites.Add(
                _looks[(int)Math.Clamp(MathF.Ceiling(share * SafeLook.Steps), 0, SafeLook.Steps)], point.X + OutOfMiddleX, point.Y + OutOfMiddleY);
        }
    }
}
