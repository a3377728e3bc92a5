namespace Troupe.World;

/// <summary>
/// Lets a game begin before its world is whole: what its opening needs is made first, and after that whatever it asks for comes next.
/// </summary>
public sealed class Requests
{
    private readonly List<string> early = [];
    private Action<string>? makeNow;

    /// <summary>Asks for a file by its path below the world's folder. Its making is reported as progress like any other.</summary>
    public void Add(string file)
    {
        lock (early)
        {
            if (makeNow is null) early.Add(file);
            else makeNow(file);
        }
    }

    internal void Serve(Action<string>? by)
    {
        lock (early)
        {
            makeNow = by;
            if (by is not null) early.ForEach(by);
            early.Clear();
        }
    }
}
