using System.Runtime.CompilerServices;

namespace Corvane.Engine.Platform;

/// <summary>
/// Memory for a large image to come. A system hands it out page by page when it is written on for the first time, which can take
/// longer than drawing the frame: another thread does that, while the game goes on.
/// </summary>
public sealed class ImageSpace : IDisposable
{
    /// <summary>Bytes that a graphics driver rounds rows up to, and that it takes beside the image so that the first row begins at such a place, too.</summary>
    private const int Row = 64, More = 112;

    private static readonly QuietThreads Helper = new("Space", 1);

    private readonly nint _space;
    private readonly Task _work = Task.CompletedTask;

    public ImageSpace(int width, int height)
    {
        var bytes = (width * 4 + Row - 1) / Row * Row * ((height + 3) / 4 * 4) + More;
        _space = ImageMemory.Take((nuint)bytes);
        if (_space != 0) _work = Task.Factory.StartNew(() => Clear(_space, bytes), CancellationToken.None, TaskCreationOptions.None, Helper);
    }

    public bool IsReady => _work.IsCompleted;

    public Task Ready => _work;

    /// <summary>The next image gets it.</summary>
    public void Dispose()
    {
        _work.Wait();
        if (_space != 0) ImageMemory.GiveTo(_space);
    }

    private static unsafe void Clear(nint space, int bytes) => Unsafe.InitBlockUnaligned((void*)space, 0, (uint)bytes);
}
