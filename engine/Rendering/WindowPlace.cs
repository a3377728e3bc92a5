using System.Globalization;
using System.Text.RegularExpressions;

namespace Troupe.Engine;

/// <summary>
/// Where a window stands by itself, in the desktop's units from its upper left, and what it fills instead. Written as
/// "1334x750 at 293,165", "maximised" and "full screen" after that.
/// </summary>
internal readonly partial record struct WindowPlace(Rect Area, bool IsMaximised, bool IsFullScreen)
{
    /// <summary>The smallest that a window can be made.</summary>
    public static readonly Vector2 Least = new(480, 270);

    /// <summary>What was written, as far as the screens of today have room for it; for anything else a place in the middle.</summary>
    /// <param name="layout">The size in which all is as it was laid out: taken if it neither looks lost on the screen nor fills it.</param>
    /// <param name="screens">What each of them leaves free, the first one first.</param>
    public static WindowPlace Find(string written, Vector2 layout, IReadOnlyList<Rect> screens)
    {
        var match = Written().Match(written);
        float Number(int group) => match.Success ? int.Parse(match.Groups[group].ValueSpan, CultureInfo.InvariantCulture) : 0;
        var area = new Rect(Number(3), Number(4), Number(1), Number(2));
        var free = screens.FirstOrDefault(screen => screen.Contains(area.Center), screens[0]);
        bool fits = Vector2.Clamp(area.Size, Least, free.Size) == area.Size && !IsTile(area.Size, free.Size);
        float most = MathF.Min(free.Width / layout.X, free.Height / layout.Y);
        var size = fits ? area.Size : Vector2.Round(layout * Math.Clamp(1, most * 2 / 3, most * 0.9f));
        // The bar by which it is moved must not be lost above the screen.
        if (!fits || !free.Contains(area.Center) || area.Y <= free.Y) area = new Rect(Vector2.Round(free.Center - size / 2), size);
        return new WindowPlace(area, match.Groups[5].Success, match.Groups[6].Success);
    }

    /// <summary>
    /// Whether a window is so narrow and tall because the desktop fills half of the screen with it: no player makes it so for a wide
    /// picture. Few desktops tell of it, and panels and title bars take a part of the height.
    /// </summary>
    public static bool IsTile(Vector2 size, Vector2 screen) =>
        size.X <= MathF.Ceiling(screen.X / 2) && size.Y > screen.Y * 0.75f && size.X / size.Y < 4 / 3f;

    /// <summary>Moved wholly onto the screen: a player who lets the window fill half of it drags it beyond the edge first.</summary>
    public WindowPlace Within(Rect screen)
    {
        var last = Vector2.Max(screen.Min, screen.Max - Area.Size);
        return this with { Area = new Rect(Vector2.Clamp(Area.Min, screen.Min, last), Area.Size) };
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Area.Width}x{Area.Height} at {Area.X},{Area.Y}{(IsMaximised ? " maximised" : "")}{(IsFullScreen ? " full screen" : "")}");

    [GeneratedRegex(@"^(\d{1,5})x(\d{1,5}) at (-?\d{1,5}),(-?\d{1,5})( maximised)?( full screen)?$")]
    private static partial Regex Written();
}
