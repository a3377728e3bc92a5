namespace Troupe.Client;

/// <summary>The way to share on this machine.</summary>
public static class DefaultSharer
{
    public static IShare GetSharer() => new EditorSharer();

    public static void Share(string text, string imagePath) => GetSharer().Share(text, imagePath);
}
