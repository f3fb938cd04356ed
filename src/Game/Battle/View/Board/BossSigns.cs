/*
 * Draws warnings for what bosses aim at: a turning aim, a falling meteor, flying ice and a
 * downgrade chip. The filters are built once, and DrawSigns runs through them on each call, so a
 * sign vanishes as soon as its entity no longer matches. No state is kept between calls; motion
 * comes from the stage clock and from the times in the components.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>
/// Draws what bosses are about to do to towers, such as the ice that flies at them, as long as the player can do something about it.
/// </summary>
public sealed class BossSigns(BattleLooks looks, World world) : Behaviour, IWorldDraw
{
    private const float ThrowHeight = 130, TowerHeight = 80;

    /// <summary>
    /// Where a meteor starts from, relative to its target on the canvas: 420 to the right and 900
    /// above, as y grows downwards.
    /// </summary>
    private static readonly SKPoint Sky = new(420, -900);

    private readonly Sprite
        _aim = looks.Atlas.Get(new AimLook()),
        _meteor = looks.Atlas.Get(new PictureArt("effects/comet", 150)),
        _ice = looks.Atlas.Get(new PictureArt("projectiles/ice", 84)),
        _downgrade = looks.Atlas.Get(new ChipLook("arrow-down", Palette.Red.Full));

    private readonly Filter
        _aimedAt = world.Filter.With<ChosenTowerPlaceForDestroy>().With<PositionComponent>().Build(),
        _struck = world.Filter.With<CreateMeteorRequest>().With<PositionComponent>().Build(),
        _freezing = world.Filter.With<FreezeTowerDelay>().With<TransformComponent>().Build(),
        _cursed = world.Filter.With<CurseDowngradeTierTower>().With<TransformComponent>().Without<ClearEntity>().Build();

    public void DrawSigns(WorldPainter painter)
    {
        var time = Stage.Clock.Time;
        var pulse = time.Swing(12);
        foreach (var place in _aimedAt)
        {
            var point = painter.ToCanvas(place.Get<PositionComponent>().Position);
            painter.Sprites.Add(_aim, point.X, point.Y, 1 + 0.08f * pulse, angle: time.Turn(1));
        }
        foreach (var tower in _cursed)
        {
            // The sign goes as soon as the boss behind the curse is no longer valid.
            if (!tower.Get<CurseDowngradeTierTower>().Boss.IsValid()) continue;
            var point = painter.ToCanvas(tower.Get<TransformComponent>().Position);
            painter.Sprites.Add(_downgrade, point.X, point.Y - TowerHeight, 1.7f + 0.15f * pulse);
        }
        foreach (var place in _struck)
            if (place.Get<CreateMeteorRequest>().FallenShare is > 0 and var fallen) DrawMeteor(painter, place, fallen);
        foreach (var tower in _freezing) DrawIce(painter, tower, time);
    }

    /// <summary>Draws a falling meteor. It comes from the upper right, since its picture flies to the lower left.</summary>
    private void DrawMeteor(WorldPainter painter, Entity place, float fallen)
    {
        // The rest of the way sets both offset and size. At a share of 0.25, the meteor is 315
        // right of the target, 675 above it and drawn at 1.75; it lands at 1.
        var (point, left) = (painter.ToCanvas(place.Get<PositionComponent>().Position), 1 - fallen);
        painter.Sprites.Add(_meteor, point.X + left * Sky.X, point.Y + left * Sky.Y, 1 + left, angle: -0.35f);
    }

    private void DrawIce(WorldPainter painter, Entity tower, double time)
    {
        ref var ice = ref tower.Get<FreezeTowerDelay>();
        // The flight starts at the parent, so without its transform there is no point to draw
        // from.
        if (!ice.Parent.IsValid() || !ice.Parent.Has<TransformComponent>()) return;
        var (from, to) = (painter.ToCanvas(ice.Parent.Get<TransformComponent>().Position), painter.ToCanvas(tower.Get<TransformComponent>().Position));
        // Runs from 0 at the parent to 1 at the tower as LastTime falls from the full delay to 0.
        var way = 1 - Math.Clamp(ice.LastTime / ice.Parent.Get<FreezeTowersAbility>().FreezeTowerDelay, 0, 1);
        // The last term bends the straight way into an arc. It is 0 at both ends, 97.5 after a
        // quarter of the way and 130 halfway.
        painter.Sprites.Add(_ice, float.Lerp(from.X, to.X, way), float.Lerp(from.Y, to.Y, way) - 4 * way * (1 - way) * ThrowHeight, angle: time.Turn(8));
    }
}
