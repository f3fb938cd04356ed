using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

/// <summary>Lets the player choose a folder.</summary>
public interface IFolderChooser
{
    /// <summary>Asks the player for a folder and returns its path. Null if he cancels.</summary>
    /// <exception cref="InvalidOperationException">The system has no dialog for that.</exception>
    Task<string?> Choose();
}

/// <summary>Lets the player choose a folder in the system's own dialog.</summary>
public sealed unsafe class SystemFolderChooser : IFolderChooser
{
    public Task<string?> Choose()
    {
        var answer = new TaskCompletionSource<string?>(TaskCreationOptions.RunContinuationsAsynchronously);
        SDL_ShowOpenFolderDialog(&OnAnswer, GCHandle.ToIntPtr(GCHandle.Alloc(answer)), null, (byte*)null, false);
        return answer.Task;
    }

    /// <summary>Called by the system with the player's answer, on any thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnAnswer(nint data, byte** folders, int filter)
    {
        var handle = GCHandle.FromIntPtr(data);
        var answer = (TaskCompletionSource<string?>)handle.Target!;
        handle.Free();
        if (folders is null) answer.SetException(new InvalidOperationException(SDL_GetError()));
        else answer.SetResult(Marshal.PtrToStringUTF8((nint)folders[0]));
    }
}
