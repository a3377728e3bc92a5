namespace Troupe.Engine;

/// <summary>What the program ships with; see <see cref="ResourceStore"/>. A changed file counts from the next load on.</summary>
public static class Resources
{
    private static ShippedStore store = new(Files.ShippedFolder);

    /// <summary>The files themselves, anew after <see cref="Files.ShippedFolder"/> has changed.</summary>
    public static ResourceStore Store => store.Folder == Files.ShippedFolder ? store : store = new ShippedStore(Files.ShippedFolder);

    public static T? Load<T>(string path) where T : class => Store.Load<T>(path);

    /// <inheritdoc cref="ResourceStore.LoadAsync{T}"/>
    public static void LoadAsync<T>(string path, Action<T?> done) where T : class => Store.LoadAsync(path, done);

    public static bool Exists(string path) => Store.Exists(path);

    private sealed class ShippedStore(string folder) : ResourceStore
    {
        public string Folder => folder;

        protected internal override string? Find(string path, ReadOnlySpan<string> endings)
        {
            foreach (string ending in endings)
            {
                string file = Files.Inside(folder, path + ending);
                if (File.Exists(file)) return file;
            }
            return null;
        }

        protected internal override byte[] Read(string file) => File.ReadAllBytes(file);

        /// <summary>What came from another folder counts no more.</summary>
        protected override long StampOf(string file) =>
            file.StartsWith(Files.ShippedFolder, StringComparison.Ordinal) ? File.GetLastWriteTimeUtc(file).Ticks : -1;
    }
}
