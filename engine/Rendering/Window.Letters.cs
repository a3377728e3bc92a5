using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <content>
/// The letters of the player's language. X11 reads in them what an input method works on; in plain Latin it never comes back from "ABｃ".
/// </content>
public static partial class Window
{
    /// <summary>Where the system names none, or some that it lacks, the first あ would end the game.</summary>
    private static void FindLetters()
    {
        if (UseLetters("") is null or "C" or "POSIX") SDL_setenv_unsafe("LC_ALL"u8, "C.UTF-8"u8, 1);
        // The title is still set in plain ones, which every desktop's tools can read.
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
