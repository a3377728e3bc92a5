using static SDL.SDL3;

namespace Troupe.Engine;

/// <summary>What the machine's desktop offers beside the window. Without a window it is only remembered.</summary>
public static class Desktop
{
    private static string clipboard = "";
    private static Task opening = Task.CompletedTask;

    public static string Clipboard
    {
        get => Window.IsOpen ? SDL_GetClipboardText() ?? "" : clipboard;
        set
        {
            clipboard = value;
            if (Window.IsOpen) SDL_SetClipboardText(value);
        }
    }

    /// <summary>On, the screen never dims or sleeps while the game can be seen.</summary>
    public static bool KeepAwake
    {
        get;
        set
        {
            field = value;
            HoldAwake();
        }
    }

    internal static void HoldAwake()
    {
        // While an address is being opened these calls would wait for it, and the frame with them. They are made afterwards.
        if (!Window.IsOpen || !opening.IsCompleted) return;
        if (KeepAwake && !Window.IsMinimised) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    /// <summary>Says something in a box of the desktop's own, for when there is no window. It goes by itself where nobody reads it.</summary>
    public static void Tell(string title, string text) => Task.Run(() => ShowBox(title, text)).Wait(TimeSpan.FromMinutes(1));

    private static unsafe void ShowBox(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>The address opened last.</summary>
    public static string LastOpened { get; private set; } = "";

    /// <summary>Opens a well-formed http or https address; false for anything else. No shell sees it.</summary>
    public static bool OpenInBrowser(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri)) return false;
        if (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps) return false;
        LastOpened = uri.AbsoluteUri;
        if (!Window.IsOpen) return true;
        // Beside the frames, which a desktop whose service for this hangs would hold for half a minute.
        opening = Task.WhenAll(opening, Task.Run(() => SDL_OpenURL(uri.AbsoluteUri)));
        opening.ContinueWith(static _ => Background.Post(HoldAwake));
        return true;
    }
}
