namespace Troupe.World;

/// <summary>Files that several processes want at once.</summary>
internal static class Disk
{
    /// <summary>What the name of a file ends in while it is being written.</summary>
    public const string Unfinished = ".new";

    /// <summary>Whole or not at all, but without waiting for the disk: a file that a power cut spoils is made again.</summary>
    public static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string beside = $"{path}.{Environment.ProcessId}{Unfinished}";
        File.WriteAllBytes(beside, bytes);
        File.Move(beside, path, overwrite: true);
    }

    /// <summary>Waits until nobody else holds the file. A process that ends lets go of it.</summary>
    public static IDisposable Lock(string path, CancellationToken cancel)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        while (true)
        {
            cancel.ThrowIfCancellationRequested();
            try { return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (File.Exists(path)) { cancel.WaitHandle.WaitOne(100); }
        }
    }
}
