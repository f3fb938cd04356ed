using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Corvane.Engine.Platform;

public static unsafe class SystemLanguages
{
    /// <summary>The languages that are set in the player's system, as in "de_DE". The preferred one comes first.</summary>
    public static IReadOnlyList<string> Read()
    {
        using var locales = SDL_GetPreferredLocales();
        if (locales is null) return [];
        var names = new string[locales.Count];
        for (var i = 0; i < names.Length; i++)
        {
            var language = Marshal.PtrToStringUTF8((nint)locales[i].language);
            names[i] = Marshal.PtrToStringUTF8((nint)locales[i].country) is { } country ? $"{language}_{country}" : language!;
        }
        return names;
    }
}
