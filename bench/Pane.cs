/*
 * Lets a game loop draw to a canvas of its own, which it replaces when the size changes. Resize
 * only notes the wish; Draw carries it out once the loop says that it is prepared, and keeps the
 * old size until then.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Platform;
using Corvane.Tests.Playing;

namespace Corvane.Bench;

/// <summary>Takes the place of a window, but draws in memory. Before the size changes, the game can prepare its images, as with a window.</summary>
internal sealed class Pane : IDisposable
{
    private readonly GameLoop _loop;
    private Canvas _canvas;
    private (int Width, int Height)? _next;
    private bool _isDrawn;

    public Pane(GameLoop loop, int width, int height)
    {
        _loop = loop;
        _loop.Stage.Painter.HasHelpers = true;
        _loop.Resize(width, height);
        _canvas = new(width, height);
    }

    /// <summary>
    /// Belongs to the current canvas, so ask again after each Draw.
    /// </summary>
    public Surface Surface => _canvas.Surface;

    public (int Width, int Height) Size => (_canvas.Surface.Width, _canvas.Surface.Height);

    public void Resize(int width, int height) => _next = (width, height);

    public void Draw()
    {
        if (_next is var (width, height) && _loop.Prepare(width, height))
        {
            _next = null;
            _canvas.Dispose();
            _canvas = new(width, height);
            _loop.Resize(width, height);
            // A new canvas doesn't hold the last frame, so the loop mustn't count on its pixels.
            _isDrawn = false;
        }
        _loop.Draw(_canvas.Surface, isKept: _isDrawn);
        _isDrawn = true;
        ImageMemory.GiveBack();
    }

    public void Dispose() => _canvas.Dispose();
}
