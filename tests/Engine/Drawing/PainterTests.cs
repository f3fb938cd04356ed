/*
 * Draws small artworks onto a canvas of 200 by 200 pixels and judges the result by counting pixels
 * of a pure colour, or by how often an artwork was painted. Some tests use the painter directly,
 * others go through an atlas with a sprite batch or a particle field. In each case the painter's
 * Begin has to come first, as it sets the surface and the scale for the drawing that follows.
 */
using System.Collections.Concurrent;
using Corvane.Engine.Drawing;
using Corvane.Engine.Particles;
using Corvane.Tests.Playing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class PainterTests : IDisposable
{
    private readonly Canvas _canvas = new(200, 200);
    private readonly Painter _painter = new(new Assets(Content.Folder));

    public void Dispose() => _canvas.Dispose();

    [Fact]
    public void Equal_artworks_are_painted_once_for_each_size()
    {
        // Dots are records, so two of them are equal if they share this bag and the colour. Ten
        // colours give ten paintings, the second frame none, the new scale ten more. Returning to
        // the first scale paints nothing, so its images must have been kept.
        var log = new ConcurrentBag<float>();

        Frame(1);
        Frame(1);
        Assert.Equal(10, log.Count);
        Frame(0.5f);
        Assert.Equal(20, log.Count);
        Frame(1);
        Assert.Equal(20, log.Count);

        void Frame(float scale)
        {
            _painter.Begin(_canvas.Surface, scale);
            for (var i = 0; i < 10; i++) _painter.Draw(new Dot(log, new(255, 0, (byte)i)));
        }
    }

    [Fact]
    public void Sprites_stay_right_when_the_atlas_grows()
    {
        using var atlas = new Atlas();
        var batch = new SpriteBatch(atlas);
        // This sprite is fetched before the atlas grows and drawn again afterwards, so it has to
        // find its image even then.
        var (red, last) = (atlas.Get(new Dot([], SKColors.Red)), (Sprite?)null);
        Draw();
        // More dots than the first image of the atlas has room for.
        for (var i = 0; i < 3000; i++) atlas.Get(new Dot([], new SKColor((uint)(0xFF0000FF + i * 256))));
        last = atlas.Get(new Dot([], SKColors.Yellow));
        Draw();

        // A circle with a radius of 10 covers about 314 pixels. Those at its smoothed edge have
        // other colours, hence the range. The 3000 dots between are all fully blue, so none is
        // mistaken for red or yellow.
        Assert.InRange(Count(SKColors.Red), 200, 400);
        Assert.InRange(Count(SKColors.Yellow), 200, 400);

        void Draw()
        {
            _canvas.Surface.Canvas.Clear();
            _painter.Begin(_canvas.Surface, 1);
            batch.Begin(_painter);
            batch.Add(red, 100, 100);
            if (last is not null) batch.Add(last, 50, 50);
            batch.End();
        }

        int Count(SKColor colour) => _canvas.CountPixels(pixel => pixel == colour);
    }

    [Fact]
    public void A_sprite_looks_as_painted_though_no_air_is_drawn_with_it()
    {
        using var atlas = new Atlas();
        var batch = new SpriteBatch(atlas);
        var flash = new Slope();
        _painter.Begin(_canvas.Surface, 1);
        _painter.Draw(flash, 100, 100);
        var painted = CountRed();
        _canvas.Surface.Canvas.Clear();
        var sprite = atlas.Get(flash);
        batch.Begin(_painter);
        // The odd position has to end up on whole pixels, here 100 and 100. Otherwise the edges
        // would be blended anew and the count would differ.
        batch.Add(sprite, 100.3f, 99.8f);
        batch.End();

        // The line is about 189 long and 12 wide, some 2260 pixels. The range makes sure that the
        // comparison is not one of nothing with nothing.
        Assert.InRange(painted, 1000, 3000);
        Assert.Equal(painted, CountRed());

        int CountRed() => _canvas.CountPixels(static colour => colour == SKColors.Red);
    }

    [Fact]
    public void A_running_effect_allocates_nothing_and_ends_only_when_it_is_stopped()
    {
        var effect = new ParticleEffect(0.5f, new ParticleLayer("effects/dot", 5, 20, 40) { Travel = 30, Arc = 360 });
        using var atlas = new Atlas();
        var field = new ParticleField(atlas);
        var endless = field.Play(effect, 100, 100, loops: true);
        // Over three seconds of an effect that takes half a second, so it has looped several times
        // and its storage is filled before the measurement.
        Frames(100);

        Assert.Equal(0, Allocations.Of(() => Frames(100)));

        Assert.True(field.IsPlaying(endless));
        field.Stop(endless);
        Frames(5);
        // Stopping lets what is already in the air live on: after 0.17 seconds the effect still
        // counts as playing, after 0.83 it does not.
        Assert.True(field.IsPlaying(endless));
        Frames(20);
        Assert.False(field.IsPlaying(endless));

        // Stopping an effect that has already ended must not stop the one that took its place.
        var next = field.Play(effect, 0, 0);
        field.Stop(endless);
        Assert.True(field.IsPlaying(next));

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                field.Advance(0.033f);
                _painter.Begin(_canvas.Surface, 1);
                field.Draw(_painter);
            }
        }
    }

    [Fact]
    public void An_artwork_that_fails_leaves_the_others_alone()
    {
        _painter.Begin(_canvas.Surface, 1);
        Assert.Throws<FileNotFoundException>(() => _painter.Draw(new Broken()));
        _painter.Draw(new Dot([], SKColors.Red), 100, 100);

        Assert.InRange(_canvas.CountPixels(static colour => colour == SKColors.Red), 200, 400);
    }

    private sealed record Broken : Artwork
    {
        public override SKRect Measure(Assets assets) => new(0, 0, 10, 10);

        /// <summary>
        /// Fails with a saved state and an empty clip left on the canvas. If the painter did not
        /// undo both, the dot drawn next would be invisible.
        /// </summary>
        public override void Paint(Painter painter)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(default);
            painter.Picture("nothing", 0, 0, 10);
        }
    }

    private sealed record Slope : Artwork
    {
        public override SKRect Measure(Assets assets) => new(-95, -95, 95, 95);

        /// <summary>
        /// A thin diagonal in a large box, so that most of the measured area is empty.
        /// </summary>
        public override void Paint(Painter painter) => painter.Canvas.Line(-80, -50, 80, 50, 12, SKColors.Red);
    }

    private sealed record Dot(ConcurrentBag<float> Log, SKColor Colour) : Artwork
    {
        public override SKRect Measure(Assets assets) => new(-10, -10, 10, 10);

        public override void Paint(Painter painter)
        {
            Log.Add(painter.Scale);
            painter.Canvas.Fill(Box.Circle(0, 0, 10), Colour);
        }
    }
}
