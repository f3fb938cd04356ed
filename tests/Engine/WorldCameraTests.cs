/*
 * Checks where a world camera shows things, what it draws on top and that drawing a moving crowd
 * allocates nothing. The camera sits on a board within the stage and shows a separate world
 * object, to which the tests add coloured squares. The squares take their sprites from the same
 * atlas that the camera was given. The window is half the size of the canvas, so the board's 1000
 * x 1600 units become 500 x 800 pixels.
 */
using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Tests.Playing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine;

public sealed class WorldCameraTests : IDisposable
{
    private readonly GameLoop _loop = new(new TestLog(), new Assets(Content.Folder), throwOnError: true);
    private readonly Canvas _canvas = new(540, 960);
    private readonly SceneObject _world = new("world");
    private readonly Atlas _atlas;
    private readonly WorldCamera _camera;

    public WorldCameraTests()
    {
        _atlas = new();
        _camera = new(_world, _atlas, unit: 160);
        _loop.Stage.Root.Add(_world);
        _loop.Stage.Root.Add(new SceneObject("board", Rect.At(40, 200, 1000, 1600)) { _camera });
        _loop.Resize(540, 960);
    }

    public void Dispose()
    {
        _atlas.Dispose();
        _canvas.Dispose();
    }

    [Fact]
    public void A_place_of_the_world_is_seen_where_a_tap_finds_it()
    {
        _camera.Centre = new(2, 3);
        _camera.Zoom = 1.5f;
        _loop.Step(0.02f);

        var seen = _camera.ToStage(new(3, 4, 7));

        // The middle of the board is 40 + 500 across and 1920 - 200 - 800 up. The point lies one
        // world unit right of and above the camera's centre, and one unit is 160 * 1.5 = 240. Its
        // depth of 7 has no effect on the place.
        Assert.Equal(new Vector2(40 + 500 + 240, 1920 - 200 - 800 + 240), seen);
        Assert.Equal(0, Vector2.Distance(new(3, 4), _camera.ToWorld(seen)), 0.0001);
    }

    [Theory]
    [InlineData(0, 0, 0, 0, "blue")] // the one that came later
    [InlineData(1, 0, 0, 0, "red")] // a higher layer
    [InlineData(0, 1, 0, 0, "red")] // a higher order
    [InlineData(0, 0, -1, 0, "red")] // nearer
    [InlineData(0, 0, 0, -0.01f, "red")] // lower on the board
    public void What_covers_what(int layer, int order, float depth, float height, string expected)
    {
        var red = Square(SKColors.Red, new SortingGroup { Layer = layer, Order = order });
        red.Transform.LocalPosition = new(0, height, depth);
        _world.Add(red);
        _world.Add(Square(SKColors.Blue, new SortingGroup()));
        // Comes last but has no sorting group, and must still not cover the other two.
        _world.Add(Square(SKColors.Lime, null));
        _loop.Step(0.02f);
        _loop.Draw(_canvas.Surface);

        var seen = new[] { ("red", SKColors.Red), ("blue", SKColors.Blue), ("lime", SKColors.Lime) }
            .MaxBy(colour => _canvas.CountPixels(pixel => pixel == colour.Item2)).Item1;

        Assert.Equal(expected, seen);
    }

    [Fact]
    public void A_moving_crowd_is_drawn_without_allocating()
    {
        // Mixes squares with and without a group, so that both kinds are measured.
        for (var i = 0; i < 300; i++) _world.Add(Square(SKColors.Red, i % 2 == 0 ? new SortingGroup() : null));
        // The first frames may allocate, as sprites are painted and lists grow; only a later one
        // is measured.
        for (var i = 0; i < 3; i++) MoveAndDraw();

        Assert.Equal(0, Allocations.Of(MoveAndDraw));

        void MoveAndDraw()
        {
            // An index instead of foreach, since an enumerator could itself allocate and spoil the
            // count.
            for (var i = 0; i < _world.Children.Count; i++) _world.Children[i].Transform.LocalPosition += new Vector3(0.01f, 0.02f, 0);
            _loop.Step(0.02f);
            _loop.Draw(_canvas.Surface);
        }
    }

    private SceneObject Square(SKColor colour, SortingGroup? group)
    {
        var item = new SceneObject("square") { new Spot(_atlas.Get(new Plain(colour))) };
        if (group is not null) item.Add(group);
        return item;
    }

    private sealed class Spot(Sprite sprite) : Behaviour, IWorldDraw
    {
        public void Draw(WorldPainter painter)
        {
            var place = painter.ToCanvas(Transform.Position);
            painter.Sprites.Add(sprite, place.X, place.Y);
        }
    }

    private sealed record Plain(SKColor Colour) : Artwork
    {
        /// <summary>
        /// Reaches 50 to all sides of the origin, so a square is centred on its object's position.
        /// </summary>
        public override SKRect Measure(Assets assets) => new(-50, -50, 50, 50);

        public override void Paint(Painter painter) => painter.Canvas.Clear(Colour);
    }
}
