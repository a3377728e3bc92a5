using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <summary>
/// The window manager of an X11 desktop, asked as a panel asks it when a window's entry is clicked. The window library can only put the
/// window on the screen and wait until it is there, which many managers refuse for one on another workspace.
/// </summary>
internal static unsafe partial class WindowManager
{
    private const string Library = "libX11.so.6";
    private const uint OnAllWorkspaces = uint.MaxValue;

    /// <summary>Goes to the window's workspace, restores the window and gives it the keyboard. Nothing waits until that is done.</summary>
    /// <returns>False where the manager knows no workspaces, and nothing was asked.</returns>
    public static bool BringToFront(SDL_Window* window)
    {
        const int asPanel = 2;
        var (display, id) = Find(window);
        if (FindWorkspace(display, id) is not { } workspace) return false;
        // Some managers only mark a window that is asked for from another workspace.
        if (workspace != OnAllWorkspaces) Ask(display, GetRoot(display), "_NET_CURRENT_DESKTOP", (nint)workspace);
        Ask(display, id, "_NET_ACTIVE_WINDOW", asPanel);
        Flush(display);
        return true;
    }

    /// <summary>
    /// Whether the window is off the screen, as managers take those of a workspace that is left. False on any other kind of desktop.
    /// </summary>
    public static bool Hides(SDL_Window* window)
    {
        const int onScreen = 2;
        var (display, id) = Find(window);
        if (display == 0 || GetAttributes(display, id, out var found) == 0) return false;
        return found.Showing != onScreen || IsKeptForPreviews(display, id);
    }

    /// <summary>
    /// The managers of KDE, GNOME and Cinnamon leave the windows of all workspaces on the screen and only cover them. KDE's is known by a
    /// property of each window, the others by one of the root. With other managers a workspace's number does not tell whether it is seen:
    /// every screen may show one of its own.
    /// </summary>
    private static bool IsKeptForPreviews(nint display, nint window)
    {
        nint root = GetRoot(display);
        if ((ReadNumber(display, window, "_KDE_NET_WM_FRAME_STRUT") ?? ReadNumber(display, root, "_GTK_WORKAREAS_D0")) is null) return false;
        // On Wayland, GNOME tells X11 programs the current one only after the first change.
        return FindWorkspace(display, window) is { } workspace && workspace != OnAllWorkspaces
            && ReadNumber(display, root, "_NET_CURRENT_DESKTOP") is { } current && workspace != current;
    }

    private static (nint Display, nint Id) Find(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        return (SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0),
            (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
    }

    private static uint? FindWorkspace(nint display, nint window) => ReadNumber(display, window, "_NET_WM_DESKTOP");

    /// <summary>The first one of a property, or null where the window has no such property.</summary>
    private static uint? ReadNumber(nint display, nint window, string property)
    {
        const int anyKind = 0;
        nint name = GetName(display, property, onlyKnown: 0);
        ReadProperty(display, window, name, start: 0, length: 1, delete: 0, anyKind, out _, out _, out _, out _, out nint* value);
        if (value is null) return null;
        uint number = (uint)*value;
        Free(value);
        return number;
    }

    /// <summary>Managers listen at the root, whatever window is meant.</summary>
    private static void Ask(nint display, nint window, string what, nint value)
    {
        const int clientMessage = 33;
        const nint toManagers = 1 << 19 | 1 << 20;
        var request = new Request
        {
            Kind = clientMessage, Window = window, What = GetName(display, what, onlyKnown: 0), Bits = 32, Value = value,
        };
        Send(display, GetRoot(display), propagate: 0, toManagers, request);
    }

    /// <summary>A message to another program, as the library lays out its events. The values after the first are all 0 here.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 24 * sizeof(long))]
    private struct Request
    {
        public int Kind;
        public nint Number;
        public int IsSent;
        public nint Display, Window, What;
        public int Bits;
        public nint Value;
    }

    /// <summary>What the library knows of a window; the rest of it is of no use here.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 17 * sizeof(long))]
    private struct Attributes
    {
        [FieldOffset(92)] public int Showing;
    }

    [LibraryImport(Library, EntryPoint = "XGetWindowAttributes")]
    private static partial int GetAttributes(nint display, nint window, out Attributes found);

    [LibraryImport(Library, EntryPoint = "XDefaultRootWindow")]
    private static partial nint GetRoot(nint display);

    [LibraryImport(Library, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetName(nint display, string name, int onlyKnown);

    [LibraryImport(Library, EntryPoint = "XGetWindowProperty")]
    private static partial int ReadProperty(nint display, nint window, nint name, nint start, nint length, int delete, nint asked,
        out nint kind, out int bits, out nint count, out nint left, out nint* value);

    [LibraryImport(Library, EntryPoint = "XFree")]
    private static partial int Free(nint* value);

    [LibraryImport(Library, EntryPoint = "XSendEvent")]
    private static partial int Send(nint display, nint window, int propagate, nint mask, in Request request);

    [LibraryImport(Library, EntryPoint = "XFlush")]
    private static partial int Flush(nint display);
}
