using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <summary>
/// What draws a Wayland desktop. It asks for a window's next picture only while somebody can see the last one. GNOME tells in no other way
/// that the window is minimised or on another workspace.
/// </summary>
internal static unsafe partial class Compositor
{
    private const string Library = "libwayland-client.so.0";

    /// <summary>Milliseconds without an answer after which a picture counts as unseen. A busy machine shows it late.</summary>
    private const int LongestDelay = 2000;

    /// <summary>
    /// Milliseconds for which a window that was put away has to be seen before it counts as back. GNOME's overview shows it, too, while the
    /// player looks for another one.
    /// </summary>
    private const int LongestGlance = 3000;

    private static readonly nint* Listener = MakeListener();
    private static nint answerKind;
    private static long? asked;
    private static long lastSilence;

    /// <summary>Asks to hear of the picture that is about to be shown, once it has been seen. Does nothing on other desktops.</summary>
    public static void Ask(SDL_Window* window)
    {
        const uint frame = 3;
        if (asked is not null) return;
        nint surface;
        // Each picture asks, so the name must not be copied.
        fixed (byte* name = SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER)
            surface = SDL_GetPointerProperty(SDL_GetWindowProperties(window), name, 0);
        if (surface == 0) return;
        if (answerKind == 0) answerKind = NativeLibrary.GetExport(NativeLibrary.Load(Library), "wl_callback_interface");
        nint toBeMade = 0;
        AddListener(Request(surface, frame, &toBeMade, answerKind, GetVersion(surface)), Listener, 0);
        asked = Environment.TickCount64;
    }

    /// <summary>Whether nobody sees the window. Ask it regularly: once a picture was seen, this shows another to find out anew.</summary>
    public static bool Hides()
    {
        long now = Environment.TickCount64;
        bool isSeen = asked is null;
        if (isSeen) Renderer.ShowAgain();
        else if (now - asked > LongestDelay) lastSilence = now;
        return Window.IsMinimised ? !isSeen || now - lastSilence < LongestGlance : now == lastSilence;
    }

    /// <summary>For a window that shows anew: the desktop may never answer for its last picture.</summary>
    public static void Forget() => (asked, lastSilence) = (null, 0);

    private static nint* MakeListener()
    {
        nint* made = (nint*)NativeMemory.Alloc((nuint)sizeof(nint));
        *made = (nint)(delegate* unmanaged<nint, nint, uint, void>)&Hear;
        return made;
    }

    [UnmanagedCallersOnly]
    private static void Hear(nint data, nint answer, uint time)
    {
        Destroy(answer);
        asked = null;
    }

    [LibraryImport(Library, EntryPoint = "wl_proxy_marshal_array_constructor_versioned")]
    private static partial nint Request(nint to, uint what, nint* arguments, nint kind, uint version);

    [LibraryImport(Library, EntryPoint = "wl_proxy_get_version")]
    private static partial uint GetVersion(nint proxy);

    [LibraryImport(Library, EntryPoint = "wl_proxy_add_listener")]
    private static partial int AddListener(nint proxy, nint* listener, nint data);

    [LibraryImport(Library, EntryPoint = "wl_proxy_destroy")]
    private static partial void Destroy(nint proxy);
}
