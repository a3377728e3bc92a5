using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <content>Whether it is put away, and how it comes back after a click on one of its messages.</content>
public static unsafe partial class Window
{
    private const int MillisecondsBetweenLooks = 250;
    private static long nextLook;

    /// <summary>
    /// Wayland never says that a window is minimised or on another workspace, only that nobody can see it. GNOME does not even say that:
    /// there <see cref="Compositor"/> finds out. On X11 a window that nobody can see may just lie behind another one, where the game goes
    /// on, so the window manager is asked.
    /// </summary>
    private static bool IsPutAway
    {
        get
        {
            var flags = SDL_GetWindowFlags(window);
            if ((flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0) return true;
            // A window with the keyboard is not put away, whatever else the desktop says.
            if ((flags & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0) return false;
            if (SDL_GetCurrentVideoDriver() != "wayland") return WindowManager.Hides(window);
            if ((flags & SDL_WindowFlags.SDL_WINDOW_OCCLUDED) != 0) return true;
            return (flags & SDL_WindowFlags.SDL_WINDOW_MOUSE_FOCUS) == 0 && Compositor.Hides();
        }
    }

    /// <summary>
    /// Looks now and then for what no event tells: that the manager of an X11 desktop, or GNOME on Wayland, has hidden the window. A window
    /// with the keyboard is not hidden.
    /// </summary>
    private static void FollowWorkspace()
    {
        bool isInUse = !IsMinimised && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0;
        if (isInUse || Environment.TickCount64 < nextLook) return;
        nextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
        Pause(IsPutAway);
    }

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
