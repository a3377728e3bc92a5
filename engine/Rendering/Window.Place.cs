using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

/// <content>Its size and place, and whether it fills the screen, from one run to the next.</content>
public static unsafe partial class Window
{
    private static string? placeFile;
    private static WindowPlace place;
    private static Rect? standing;
    private static bool isChanged, isSettled;

    /// <summary>All at once and hidden as yet, so that it never shows in another size or place.</summary>
    private static SDL_Window* Create(string title, Vector2 size)
    {
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (placeFile is null) return SDL_CreateWindow(title, (int)size.X, (int)size.Y, flags);
        place = FindPlace(size);
        if (place.IsMaximised) flags |= SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        if (place.IsFullScreen) flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        var wishes = SDL_CreateProperties();
        SDL_SetStringProperty(wishes, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_X_NUMBER, (long)place.Area.X);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_Y_NUMBER, (long)place.Area.Y);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, (long)place.Area.Width);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, (long)place.Area.Height);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)flags);
        var made = SDL_CreateWindowWithProperties(wishes);
        SDL_DestroyProperties(wishes);
        return made;
    }

    /// <summary>As the player left it; in a size that suits the screen when there is nothing to go by.</summary>
    private static WindowPlace FindPlace(Vector2 layout)
    {
        using var displays = SDL_GetDisplays();
        var screens = new List<Rect>();
        for (int i = 0; i < displays?.Count; i++)
        {
            SDL_Rect free;
            if (SDL_GetDisplayUsableBounds(displays[i], &free)) screens.Add(new Rect(free.x, free.y, free.w, free.h));
        }
        if (screens.Count == 0) return new WindowPlace(new Rect(default, layout), false, false);
        string written = "";
        try { written = File.ReadAllText(placeFile!); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { /* The first start, or as good as that. */ }
        return WindowPlace.Find(written, layout, screens);
    }

    /// <summary>
    /// Notes the size and place that the player gives the window, not those that the desktop does: one half of the screen, or what it has
    /// as it leaves full screen, which may be smaller by its border each time. Its size may change before its state tells why, so a change
    /// counts only once the window stands still.
    /// </summary>
    private static void FollowPlace()
    {
        if (placeFile is null || IsMinimised) return;
        var flags = SDL_GetWindowFlags(window);
        bool isFullScreen = (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        // While it fills the screen nobody says what it goes back to.
        bool isMaximised = isFullScreen ? place.IsMaximised : (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        place = new WindowPlace(place.Area, isMaximised, isFullScreen);
        var area = ReadArea();
        var screen = ReadScreen();
        bool isTile = WindowPlace.IsTile(area.Size, screen.Size);
        if (isTile) place = place.Within(screen);
        bool isOwn = !isFullScreen && !isMaximised && !isTile;
        bool isMoving = isOwn && standing is { } before && before != area;
        standing = isOwn ? area : null;
        if (!isOwn || isMoving) isChanged = isMoving;
        else if (Lift(area)) isChanged = false;
        else if (isChanged) (isChanged, isSettled, place) = (false, true, place with { Area = area });
    }

    /// <summary>Right after the window shows: the game's first frames may be seconds apart.</summary>
    private static void Settle()
    {
        // On its way to filling the screen it stands nowhere yet.
        if (placeFile is null || place.IsMaximised || place.IsFullScreen) return;
        SDL_PumpEvents();
        Lift(ReadArea());
    }

    /// <summary>
    /// Moves a new window up by its title bar if the bar stands where the window should, as managers on X11 place it. The window library
    /// does that, too, but hears too late of some of KDE's title bars. Wherever else a manager has put the window, it stays.
    /// </summary>
    private static bool Lift(Rect area)
    {
        int top, left;
        if (isSettled || !SDL_GetWindowBordersSize(window, &top, &left, null, null) || top == 0
            || area.Min - place.Area.Min != new Vector2(left, top)) return false;
        SDL_SetWindowPosition(window, (int)place.Area.X, (int)place.Area.Y);
        // Otherwise the manager hears of it with the next frame.
        SDL_PumpEvents();
        return isSettled = true;
    }

    private static Rect ReadArea()
    {
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        return new Rect(x, y, width, height);
    }

    /// <summary>The one on which the window stands.</summary>
    private static Rect ReadScreen()
    {
        SDL_Rect screen;
        return SDL_GetDisplayBounds(SDL_GetDisplayForWindow(window), &screen) ? new Rect(screen.x, screen.y, screen.w, screen.h) : default;
    }

    private static void KeepPlace()
    {
        if (placeFile is null) return;
        try { Files.Write(placeFile, place.ToString()); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Plain($"the window's place is not kept: {e.Message}"); }
    }

    /// <summary>Leaves full screen, so that there is a bar to close the window with. The next start does not remember that.</summary>
    public static void ShowFrame()
    {
        placeFile = null;
        if (window is not null) SDL_SetWindowFullscreen(window, false);
    }

    private static void SwitchFullScreen() =>
        SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
}
