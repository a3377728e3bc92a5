namespace Troupe.Client;

/// <summary>The one place where paths of downloaded files could be rewritten for a platform.</summary>
public static class KvFilePathProcessor
{
    public static string Correct(string path) => path;
}
