/*
 * Passes texts straight to and from the desktop's clipboard, keeping no copy.
 */
namespace Troupe.Client;

/// <summary>The system's clipboard.</summary>
public static class KvClipboard
{
    public static void SetClipboard(string pText) => Desktop.Clipboard = pText;

    public static string GetClipboard() => Desktop.Clipboard;
}
