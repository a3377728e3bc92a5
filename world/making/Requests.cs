namespace Troupe.World;

/// <summary>
/// Lets a game begin before its world is whole: what its opening needs is made first, and after that whatever it asks for comes next.
/// </summary>
public sealed class Requests
{
    private Action<string>? makeNow;

    /// <summary>Asks for a file by its path below the world's folder. Its making is reported as progress like any other.</summary>
    public void Add(string file) => Volatile.Read(ref makeNow)?.Invoke(file);

    internal void Serve(Action<string>? by) => Volatile.Write(ref makeNow, by);
}
