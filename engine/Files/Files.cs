namespace Troupe.Engine;

/// <summary>
/// The one way to local files. Whole files are written beside and renamed, so that a file is there whole or not at
/// all, whatever happens meanwhile.
/// </summary>
public static class Files
{
    private const int NoSpaceLeft = 28, ReadOnlyFileSystem = 30;
    private const string Unfinished = ".new";

    /// <summary>The game's own data folder. The game may wipe it, so it is never a shared one.</summary>
    public static string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "troupe");

    /// <summary>What the program ships with, read-only.</summary>
    public static string ShippedFolder { get; set; } = FindShipped();

    /// <summary>Writes the whole file or, when that fails, leaves the old one untouched and throws.</summary>
    /// <param name="outlivesPower">
    /// Waits until the disk has the bytes. Without that a power cut may leave an empty file, which only a check of its hash would notice.
    /// </param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool outlivesPower = true)
    {
        string beside = $"{path}.{Guid.NewGuid():N}{Unfinished}";
        try
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
            using (var file = new FileStream(beside, FileMode.CreateNew, FileAccess.Write, FileShare.None))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: outlivesPower);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch (Exception e)
        {
            try { File.Delete(beside); }
            catch (Exception second) when (second is IOException or UnauthorizedAccessException) { /* The first failure tells more. */ }
            if (IsDiskFull(e)) throw new IOException(Describe(e), e);
            throw;
        }
    }

    /// <summary>Deletes what a kill in the middle of writing has left below a folder, in which nobody writes at the moment.</summary>
    public static void DeleteUnfinished(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*" + Unfinished, SearchOption.AllDirectories)) Delete(file);
    }

    public static void Write(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Afterwards the folder is there, and nobody but its owner may look into it.</summary>
    public static void CreatePrivateFolder(string path)
    {
        var folder = Directory.CreateDirectory(path);
        if (!OperatingSystem.IsWindows()) folder.UnixFileMode = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
    }

    /// <summary>Afterwards there is no such file, whether or not there was one, or a folder for it.</summary>
    public static void Delete(string path)
    {
        try { File.Delete(path); }
        catch (DirectoryNotFoundException) { /* Nothing to delete. */ }
    }

    /// <summary>
    /// Joins a path that came from outside to a folder. Rooted names and ".." are refused: the result always lies
    /// in the folder.
    /// </summary>
    public static string Inside(string folder, string relative)
    {
        string root = Path.GetFullPath(folder);
        string full = Path.GetFullPath(Path.Combine(root, relative));
        bool inside = full.StartsWith(Path.TrimEndingDirectorySeparator(root) + Path.DirectorySeparatorChar, StringComparison.Ordinal);
        if (!inside || Path.IsPathRooted(relative) || relative.Contains('\0') || relative.Split('/', '\\').Contains(".."))
            throw new IOException($"'{relative}' leads out of its folder");
        return full;
    }

    /// <summary>Also for what <see cref="Write(string, ReadOnlySpan{byte}, bool)"/> throws.</summary>
    public static bool IsDiskFull(Exception e) => e is IOException
        && ((e.HResult & 0xFFFF) == NoSpaceLeft || e.InnerException is { } cause && IsDiskFull(cause));

    /// <summary>The place may not be written, by this user or by anybody.</summary>
    public static bool IsRefused(Exception e) =>
        e is UnauthorizedAccessException || e is IOException && (e.HResult & 0xFFFF) == ReadOnlyFileSystem;

    /// <summary>The message of a failure; a full disk always says "Disk full".</summary>
    public static string Describe(Exception e) =>
        IsDiskFull(e) && !e.Message.Contains("Disk full") ? $"Disk full: {e.Message}" : e.Message;

    /// <summary>The resources folder beside the program, or above it in a source tree.</summary>
    private static string FindShipped()
    {
        for (string? at = AppContext.BaseDirectory; at is not null; at = Path.GetDirectoryName(at))
            if (Directory.Exists(Path.Combine(at, "resources"))) return Path.Combine(at, "resources");
        return Path.Combine(AppContext.BaseDirectory, "resources");
    }
}
