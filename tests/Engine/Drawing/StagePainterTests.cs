/*
 * Checks what the stage painter shows and how often it paints, with helping threads and without.
 * The constructor puts ten slow red stripes on the stage and a blue cover over them; a test then
 * switches the cover or the stripes' alpha and draws frames by hand. Red pixels tell that the
 * stripes reached the canvas, and the shared counter tells how many were painted, seen or not. One
 * test leaves this scene aside and compares whole pages of widgets.
 */
using Corvane.Dev.Kit;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class StagePainterTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Canvas _canvas = new(54, 96);
    private readonly SceneObject _cover = new("Cover", Rect.Fill()) { new Cover() };

    /// <summary>
    /// Raised with Interlocked, because stripes may be painted by several threads at once.
    /// </summary>
    private int _painted;

    public StagePainterTests()
    {
        _player.Resize(54, 96);
        Stage.Painter.HasHelpers = true;
        Stage.Root.Add(new SceneObject("Stripes", Rect.Fill()) { new Stripes(() => Interlocked.Increment(ref _painted)) });
        // Added after the stripes, so that it is drawn over them.
        Stage.Root.Add(_cover);
    }

    private Stage Stage => _player.Loop.Stage;

    public void Dispose()
    {
        _player.Dispose();
        _canvas.Dispose();
    }

    [Fact]
    public void A_frame_rather_comes_late_than_without_what_others_still_paint()
    {
        _cover.Active = false;
        Draw();
        // There is only one Draw, so that single frame has to wait for all the stripes. Painted
        // one after the other, they take at least 200 milliseconds.
        Assert.Equal(_canvas.Pixels.Length, _canvas.CountPixels(static pixel => pixel == SKColors.Red));
    }

    [Fact]
    public void What_was_hidden_for_long_keeps_its_images()
    {
        _cover.Active = false;
        Draw();
        _cover.Active = true;
        for (var i = 0; i < 2000; i++) Draw();
        _cover.Active = false;
        Draw();
        // The count of ten covers the whole test: if the images were dropped during the 2000
        // covered frames, the last Draw would paint stripes again and raise it.
        Assert.Equal(Stripes.Count, _painted);
    }

    [Fact]
    public async Task Who_waits_for_something_has_it_painted_though_nobody_sees_it_yet()
    {
        Draw();
        // On a busy machine, the helping threads may begin late.
        var waiting = Stage.Painter.WaitFor(Stage.Root, mostSeconds: 1000);
        // The test has to run the loop itself while it waits; the await below then only passes on
        // an error, if there was one.
        while (!waiting.IsCompleted)
        {
            _player.Loop.Step(0.0001f);
            Draw();
        }
        await waiting;
        Assert.Equal(Stripes.Count, _painted);
    }

    [Fact]
    public void A_much_larger_window_gets_ready_though_its_images_need_more_room_than_there_is()
    {
        Draw();
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                Draw();
                // 1080 x 1920 has 400 times the pixels of the 54 x 96 canvas. Prepare is asked
                // again after each frame until it says yes, for a minute at most.
                return Stage.Painter.Prepare(1080, 1920);
            },
            TimeSpan.FromMinutes(1)));
    }

    [Fact]
    public void What_was_written_before_follows_the_letters_of_a_new_language()
    {
        Stage.Painter.HasHelpers = false;
        _cover.Active = false;
        Stage.Root.Add(new SceneObject("Number", Rect.Fill()) { new Label("400", Lettering.Loud(600)) });
        Draw();
        var before = _canvas.Pixels;
        Stage.Assets.Fonts.Only = "Nunito-Black";
        Draw();
        // The arrays are compared by content, so this relies on Pixels giving a new array at each
        // reading.
        Assert.NotEqual(before, _canvas.Pixels);
    }

    [Fact]
    public void What_has_no_alpha_yet_is_painted_by_others_and_not_seen()
    {
        _cover.Active = false;
        Stage.Root.Find("Stripes")!.Alpha = 0;
        SpinWait.SpinUntil(() =>
        {
            Draw();
            return _painted == Stripes.Count;
        });
        Assert.DoesNotContain(SKColors.Red, _canvas.Pixels);
    }

    [Fact]
    public void A_picture_lacks_nothing()
    {
        Draw();
        _cover.Active = false;
        using var picture = Stage.Painter.RecordPicture()!;
        // The covered frame left the canvas blue, so a stripe missing from the picture would show
        // up as blue pixels.
        _canvas.Surface.Canvas.DrawPicture(picture);
        Assert.All(_canvas.Pixels, static pixel => Assert.Equal(SKColors.Red, pixel));
    }

    /// <summary>Shows a page with all kinds of widgets. It is painted by many threads at a time, and then again by one.</summary>
    [Theory]
    [InlineData(EKitPage.Widgets)]
    [InlineData(EKitPage.Figures)]
    public void What_other_threads_paint_looks_the_same(EKitPage page)
    {
        using var canvas = new Canvas(540, 960);
        _player.Resize(540, 960);
        _player.Loop.Do(() => _ = _player.Get<Screens>().ShowScreenOnTopLayer<KitScreen>(kit => kit.Select(page)));
        _player.Wait(1);
        // The other threads come first, so that they also have to open the files.
        var pixels = DrawAll();
        Stage.Painter.Dispose();
        // Helpers go off only after the first pass. The painter is used again after its Dispose,
        // this time with the calling thread alone.
        Stage.Painter.HasHelpers = false;
        Assert.DoesNotContain(DrawAll().Zip(pixels), static pixel => !AreAlike(pixel.First, pixel.Second));

        SKColor[] DrawAll()
        {
            _player.Loop.Draw(canvas.Surface);
            return canvas.Pixels;
        }

        // The differences of the three channels are added up: 3 + 4 + 4 = 11 still passes, 4 + 4 +
        // 4 = 12 doesn't. Alpha is not compared.
        static bool AreAlike(SKColor one, SKColor other) =>
            Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) < 12;
    }

    private void Draw() => _player.Loop.Draw(_canvas.Surface);

    private sealed class Cover : Behaviour, ICover
    {
        public bool Hides(float alpha) => true;

        public void Draw(Painter painter) => painter.Canvas.DrawColor(SKColors.Blue);
    }

    /// <summary>Draws ten red stripes, each of which takes long to paint.</summary>
    /// <param name="painted">Called whenever a stripe is painted, by any thread.</param>
    private sealed class Stripes(Action painted) : Behaviour, IDraw
    {
        public const int Count = 10;

        public void Draw(Painter painter)
        {
            for (var i = 0; i < Count; i++) painter.Draw(new Stripe(i, painted));
        }
    }

    /// <summary>
    /// A record, so the stripe made anew in every frame equals the earlier one with the same index
    /// and action.
    /// </summary>
    private sealed record Stripe(int Index, Action Painted) : Artwork
    {
        /// <summary>
        /// Ten stripes of 192 fill the height of 1920: the last one begins at 1728.
        /// </summary>
        public override SKRect Measure(Assets assets) => SKRect.Create(0, Index * 192, 1080, 192);

        public override void Paint(Painter painter)
        {
            // Longer than a frame.
            Thread.Sleep(20);
            painter.Canvas.DrawColor(SKColors.Red);
            Painted();
        }
    }
}
