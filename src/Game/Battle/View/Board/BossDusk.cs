using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>Darkens the boards while a boss grows from the souls of other enemies. The boss and the souls stay bright.</summary>
public sealed class BossDusk(World world) : Behaviour, IWorldDraw, IUpdate
{
    private const float Depth = 0.56f, Seconds = 0.45f;

    private static readonly SKColor Violet = Palette.Rgb(0x2C1458);

    private float _dark;

    public void Update(float deltaTime)
    {
        var isDark = world.First<PreFightBossPhase>() is { } state && state.Get<PreFightBossPhase>().LastTime > Seconds;
        _dark = Math.Clamp(_dark + (isDark ? deltaTime : -deltaTime) / Seconds, 0, 1);
    }

    public void Draw(WorldPainter painter)
    {
        if (_dark > 0)
            painter.Painter.Stroke(new(0, 0, Stage.CanvasSize.X, Stage.CanvasSize.Y)).Fill(
                new Box(0, 0, Stage.CanvasSize.X, Stage.CanvasSize.Y), Violet.Fade(Depth * _dark));
    }
}
