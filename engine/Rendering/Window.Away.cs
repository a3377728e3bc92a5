using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <content>How it comes back after a click on one of its messages.</content>
public static unsafe partial class Window
{
    internal static string Title => SDL_GetWindowTitle(window) ?? "";

    /// <summary>Restores the window, in front and with the keyboard as far as the desktop allows.</summary>
    /// <param name="token">The desktop's permission for that; empty where it gives none.</param>
    internal static void ComeBack(string token)
    {
        string? driver = SDL_GetCurrentVideoDriver();
        if (driver == "wayland" && token.Length > 0)
        {
            // There, no window can restore itself, and only one that is about to show makes use of the permission.
            SDL_SetEnvironmentVariable(SDL_GetEnvironment(), "XDG_ACTIVATION_TOKEN", token, true);
            SDL_HideWindow(window);
            SDL_ShowWindow(window);
            return;
        }
        if (driver == "x11" && WindowManager.BringToFront(window)) return;
        SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }
}
