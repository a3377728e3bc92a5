using Troupe.Engine;

namespace Troupe.Server;

/// <summary>The small files of the server's folder that can be made again: none of them keeps it from starting.</summary>
internal sealed class MadeAgain(string folder, Action<string> log)
{
    public string PathOf(string name) => Path.Combine(folder, name);

    /// <param name="read">Throws when the text is of no use.</param>
    /// <param name="make">The text of a new one.</param>
    public T Read<T>(string name, Func<string, T> read, Func<string> make)
    {
        if (File.Exists(PathOf(name)))
        {
            try { return read(File.ReadAllText(PathOf(name))); }
            catch (Exception e) when (e is not IOException) { Tell(name); }
        }
        string text = make();
        Files.Write(PathOf(name), text);
        return read(text);
    }

    public void Tell(string name) => log($"{PathOf(name)} is of no use and is made again");
}
