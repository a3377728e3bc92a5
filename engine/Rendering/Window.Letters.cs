using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <content>
/// The locale for letters, by which X11's library reads what an input method works on. In the plain one, "C", a word like "ABｃ" would
/// hang the game.
/// </content>
public static partial class Window
{
    /// <summary>Sets one where there is none, or one that is not installed: there the first あ would end the game.</summary>
    private static void FindLetters()
    {
        if (UseLetters("") is null or "C" or "POSIX") SDL_setenv_unsafe("LC_ALL"u8, "C.UTF-8"u8, 1);
        // The window's title is still set in the plain one, which every desktop's tools can read.
        UseLetters("C");
    }

    /// <param name="language">Empty for the player's own.</param>
    /// <returns>Null when the system lacks them.</returns>
    private static string? UseLetters(string language)
    {
        // Numbers and dates stay as every library expects them.
        const int lettersOnly = 0;
        return Marshal.PtrToStringUTF8(SetLocale(lettersOnly, language));
    }

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);
}
