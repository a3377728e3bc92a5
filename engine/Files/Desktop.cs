using static SDL.SDL3;

namespace Troupe.Engine;

/// <summary>What the machine's desktop offers beside the window. Without a window it is only remembered.</summary>
public static class Desktop
{
    private static string clipboard = "";
    private static bool keepAwake;

    public static string Clipboard
    {
        get => Window.IsOpen ? SDL_GetClipboardText() ?? "" : clipboard;
        set
        {
            clipboard = value;
            if (Window.IsOpen) SDL_SetClipboardText(value);
        }
    }

    /// <summary>On, the screen never dims or sleeps.</summary>
    public static bool KeepAwake
    {
        get => keepAwake;
        set
        {
            if (keepAwake == value) return;
            keepAwake = value;
            if (!Window.IsOpen) return;
            if (value) SDL_DisableScreenSaver();
            else SDL_EnableScreenSaver();
        }
    }

    /// <summary>The address opened last.</summary>
    public static string LastOpened { get; private set; } = "";

    /// <summary>Opens a well-formed http or https address; false for anything else. No shell sees it.</summary>
    public static bool OpenInBrowser(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri)) return false;
        if (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps) return false;
        LastOpened = uri.AbsoluteUri;
        if (Window.IsOpen) SDL_OpenURL(uri.AbsoluteUri);
        return true;
    }
}
