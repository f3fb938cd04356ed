using Corvane.Dev.Kit;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class StagePainterTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Canvas _canvas = new(54, 96);
    private readonly SceneObject _cover = new("Cover", Rect.Fill()) { new Cover() };

    public StagePainterTests()
    {
        Stage.Painter.MostForNew = TimeSpan.Zero;
        Stage.Root.Add(new SceneObject("Stripes", Rect.Fill()) { new Stripes() });
        Stage.Root.Add(_cover);
    }

    private Stage Stage => _player.Loop.Stage;

    public void Dispose()
    {
        _player.Dispose();
        _canvas.Dispose();
    }

    [Fact]
    public void What_was_hidden_for_long_comes_to_light_as_a_whole()
    {
        _cover.Active = false;
        for (var i = 0; i < 10; i++) Draw();
        _cover.Active = true;
        for (var i = 0; i < 2000; i++) Draw();

        _cover.Active = false;
        Draw();
        Assert.True(Stage.Painter.IsComplete);
    }

    [Fact]
    public void A_picture_that_stays_lacks_nothing()
    {
        Draw();
        _cover.Active = false;
        using var picture = Stage.Painter.TakePicture()!;
        using var pixels = SKBitmap.FromImage(picture);
        Assert.DoesNotContain(pixels.Pixels, static pixel => pixel.Alpha == 0);
    }

    /// <summary>The old page still slides out when the next one is left.</summary>
    [Fact]
    public void A_picture_stays_as_it_was_taken_when_the_next_one_is()
    {
        Stage.Painter.KeepsPicture = true;
        for (var i = 0; i < 20; i++)
        {
            _player.Loop.Draw(_canvas.Surface with { IsSoftware = true });
            Thread.Sleep(1);
        }
        using var covered = Stage.Painter.TakePicture()!;
        var before = Read(covered);
        _cover.Active = false;
        using var open = Stage.Painter.TakePicture()!;

        Assert.NotEqual(before, Read(open));
        Assert.Equal(before, Read(covered));

        static SKColor[] Read(SKImage picture)
        {
            using var pixels = SKBitmap.FromImage(picture);
            return pixels.Pixels;
        }
    }

    /// <summary>A popup asks it when it opens.</summary>
    [Fact]
    public void What_is_missing_is_known_also_when_the_window_has_got_another_canvas()
    {
        using (var old = new Canvas(54, 96)) _player.Loop.Draw(old.Surface);
        Assert.True(Stage.Painter.HasAll());
    }

    /// <summary>Texts, pictures, glyphs and everything else of the kit, by many threads at a time.</summary>
    [Theory]
    [InlineData("widgets")]
    [InlineData("figures")]
    public void What_other_threads_paint_looks_the_same(string page)
    {
        using var canvas = new Canvas(540, 960);
        _player.Loop.Do(() => _ = _player.Get<Screens>().ShowScreenOnTopLayer<KitScreen>(kit => kit.Select(page)));
        _player.Wait(1);
        // They open all files, too.
        var pixels = DrawAll();
        Stage.Painter.Dispose();
        Stage.Painter.MostForNew = TimeSpan.MaxValue;
        Assert.DoesNotContain(DrawAll().Zip(pixels), static pixel => !AreAlike(pixel.First, pixel.Second));

        SKColor[] DrawAll()
        {
            do
            {
                _player.Loop.Draw(canvas.Surface);
            }
            while (!Stage.Painter.IsComplete);
            // What is asked for as the last of an atlas is on its next image.
            _player.Loop.Draw(canvas.Surface);
            return canvas.Pixels;
        }

        static bool AreAlike(SKColor one, SKColor other) =>
            Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) < 12;
    }

    private void Draw() => _player.Loop.Draw(_canvas.Surface);

    private sealed class Cover : Behaviour, ICover
    {
        public bool Hides(float alpha) => true;

        public void Draw(Painter painter) => painter.Canvas.DrawColor(SKColors.Blue);
    }

    private sealed class Stripes : Behaviour, IDraw
    {
        public void Draw(Painter painter)
        {
            for (var i = 0; i < 10; i++) painter.Draw(new Stripe(i));
        }
    }

    private sealed record Stripe(int Index) : Artwork
    {
        public override SKRect Measure(Assets assets) => SKRect.Create(0, Index * 192, 1080, 192);

        public override void Paint(Painter painter) => painter.Canvas.DrawColor(SKColors.Red);
    }
}
