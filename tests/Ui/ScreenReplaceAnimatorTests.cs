/*
 * Checks the slide from one tab to another by counting pixels. Two tabs, each filled with a single
 * colour, are switched while the frames are drawn on a canvas, and the share of each colour tells
 * how much of each tab is in sight. The player and the canvas are shared by the helpers and must
 * have the same size.
 */
using Autofac;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class ScreenReplaceAnimatorTests : IDisposable
{
    private readonly Player _player = new(static builder =>
    {
        builder.RegisterType<RedTab>();
        builder.RegisterType<BlueTab>();
    });

    /// <summary>An image of a window that is wider than the game, so that there are bars on both sides.</summary>
    private readonly Canvas _canvas = new(700, 960);

    public ScreenReplaceAnimatorTests() => _player.Resize(700, 960);

    public void Dispose()
    {
        _player.Dispose();
        _canvas.Dispose();
    }

    [Fact]
    public void The_closed_tab_slides_out_beside_the_new_one()
    {
        var (screens, animator) = (_player.Get<Screens>(), _player.Get<ScreenReplaceAnimator>());
        screens.ShowScreenOnMainLayerImmediate<RedTab>();
        _player.Wait(0.1f);
        _player.Loop.Draw(_canvas.Surface);
        Assert.Equal((1f, 0f), Seen());

        Switch();
        _player.Wait(0.05f);
        var (red, blue) = Seen();
        // Together the tabs fill the game's whole area, so there is neither a gap between them nor
        // an overlap. The tolerance allows for mixed pixels at their border, which match neither
        // colour.
        Assert.Equal(1, red + blue, 0.01);
        Assert.InRange(blue, 0.2, 0.8);

        // This second switch comes while the first slide is still under way. It must leave no
        // animation running and only the new tab in sight.
        Switch();
        Assert.False(animator.IsProcessAnimation);
        _player.Wait(0.1f);
        Assert.Equal((0f, 1f), Seen());

        void Switch()
        {
            // Has to come before the old tab is closed: from then on, red can only come from what
            // was kept of it.
            animator.MakeTexture();
            screens.CloseScreensOnMainLayerExceptType();
            animator.StartReplaceAnimation(screens.ShowScreenOnMainLayerImmediate<BlueTab>()!, isLeft: false);
        }
    }

    /// <summary>
    /// Draws a new frame first, so the shares belong to the present moment and not to the last
    /// drawing.
    /// </summary>
    private (float Red, float Blue) Seen()
    {
        _player.Loop.Draw(_canvas.Surface);
        // The game takes 540 of the 700 columns, and the bars of 80 on each side are left out. A
        // tab that fills the game therefore counts as exactly 1.
        const float all = 540 * 960;
        return (_canvas.CountPixels(static pixel => pixel == SKColors.Red) / all, _canvas.CountPixels(static pixel => pixel == SKColors.Blue) / all);
    }

    private abstract class Tab(SKColor colour) : Screen
    {
        protected override IEnumerable<SceneObject> Compose() => [new("Paint", Rect.Fill()) { new Paint(colour) }];
    }

    private sealed class RedTab() : Tab(SKColors.Red);

    private sealed class BlueTab() : Tab(SKColors.Blue);

    private sealed class Paint(SKColor colour) : Behaviour, ICover
    {
        /// <summary>
        /// Only a fully opaque tab hides what is behind it. While it is faded, the things below
        /// still show through.
        /// </summary>
        public bool Hides(float alpha) => alpha >= 1;

        public void Draw(Painter painter)
        {
            using var paint = new SKPaint { Color = colour };
            painter.Canvas.DrawRect(0, 0, Rect.Width, Rect.Height, paint);
        }
    }
}
