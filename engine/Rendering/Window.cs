using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <summary>The one window. Closed, it can be opened again.</summary>
public static unsafe partial class Window
{
    private static SDL_Window* window;
    private static bool isAsked;

    public static bool IsOpen { get; private set; }

    /// <summary>Put away: minimised, on another workspace or, on most Wayland desktops, wholly covered by other windows.</summary>
    public static bool IsMinimised { get; private set; }

    /// <summary>Opens the window, or throws with a sentence that says what is missing.</summary>
    /// <param name="unseen">Draws for pictures only; that works without a desktop, too.</param>
    /// <param name="keptIn">
    /// The file that brings the window back as the player left it. A first one gets a size that suits the screen; without such a file
    /// the window has exactly the size asked for.
    /// </param>
    public static void Open(string title, int width = 1334, int height = 750, bool unseen = false, string? keptIn = null)
    {
        if (window is null)
        {
            if (unseen) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
            placeFile = keptIn;
            Make(title, width, height);
        }
        else
        {
            SDL_SetWindowTitle(window, title);
            SDL_SetWindowSize(window, width, height);
            SDL_ShowWindow(window);
        }
        IsOpen = true;
        IsMinimised = isAsked = false;
        clockOffset = double.NegativeInfinity;
        Fit();
        Desktop.HoldAwake();
    }

    private static void Make(string title, int width, int height)
    {
        // Touches and the mouse are told apart here, so the library need not imitate one with the other.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // The text fields themselves show the word that an input method is still working on.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        // Otherwise the library asks X11 desktops to switch off their effects for the game.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        // Only the game says when the screen has to stay awake.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        // Without that folder there is no Wayland, and its library would complain of being asked.
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "x11"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        // The library would make events of signals such as Ctrl+C, and only the frames of an open window read those.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        if (OperatingSystem.IsLinux()) FindLetters();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"Troupe needs a graphical desktop to open its window ({SDL_GetError()}).");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        // Flat pictures need no depth, and without it the software renderer takes its fast path.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
        window = Create(title, new Vector2(width, height));
        if (window is not null)
        {
            // Before the window shows: later this would resize a maximised one, and Weston, a Wayland desktop, ends a game for that.
            SDL_SetWindowMinimumSize(window, (int)WindowPlace.Least.X, (int)WindowPlace.Least.Y);
            SDL_ShowWindow(window);
        }
        var context = window is null ? null : SDL_GL_CreateContext(window);
        if (context is null)
        {
            string reason = SDL_GetError() ?? "";
            if (window is not null) SDL_DestroyWindow(window);
            window = null;
            throw new InvalidOperationException($"Troupe needs OpenGL 3.3 to draw, which this desktop does not offer ({reason}).");
        }
        ShowIcon();
        if (OperatingSystem.IsLinux()) UseLetters("");
        Settle();
        // The loop holds the frame rate itself.
        SDL_GL_SetSwapInterval(0);
        Gpu.Start(name => SDL_GL_GetProcAddress(name));
    }

    /// <summary>For title bar and panel. Most Wayland desktops take it from an entry in their menu instead.</summary>
    private static void ShowIcon()
    {
        var icon = SDL_LoadPNG(Path.Combine(Files.ShippedFolder, "Icon.png"));
        if (icon is null) return;
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>Hides the window; its pictures stay with the graphics for the next opening.</summary>
    public static void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        KeepPlace();
        SDL_HideWindow(window);
        DesktopMessages.End();
    }

    /// <summary>Leaves the window standing with its last picture, as if it were closed, until it is opened again.</summary>
    public static void Freeze() => IsOpen = false;

    /// <summary>Takes in what the system reports; false when the window is to close.</summary>
    internal static bool Pump()
    {
        if (!IsOpen) return true;
        CompareClocks();
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch (e.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED: isAsked = true; break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: Fit(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED
                    or SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    Compositor.Forget();
                    Pause(IsPutAway);
                    Renderer.Touch();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                    SoundWatch.LookAgain();
                    Scene.Tell(Hook.Focused, true);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    LetGo();
                    Scene.Tell(Hook.Focused, false);
                    break;
                // A loop stepped by hand gets only what is injected.
                default: if (!Loop.ByHand) TakeInput(e); break;
            }
        }
        FollowTextArea();
        FollowWorkspace();
        FollowPlace();
        return !isAsked;
    }

    private static void Pause(bool paused)
    {
        if (IsMinimised == paused) return;
        IsMinimised = paused;
        LetGo();
        Desktop.HoldAwake();
        Scene.Tell(Hook.Paused, paused);
    }

    private static void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Screen.Fit(width, height);
    }

    /// <summary>Brings the drawn picture to the screen.</summary>
    internal static void Show()
    {
        Compositor.Ask(window);
        SDL_GL_SwapWindow(window);
    }
}
