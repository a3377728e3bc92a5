namespace Troupe.Client;

/// <summary>
/// A command of the script. One object runs all lines of its name throughout a live. What it cannot find, it leaves alone.
/// </summary>
public abstract class ZlCommandBase(string pCommandName)
{
    public string CommandName => pCommandName;

    public abstract void Execute(ZlCommandItem line, ZethLiveManager live);

    /// <summary>Whether a line's <see cref="ZlCommandItem.Target"/> means this index.</summary>
    protected static bool Means(int sTarget, int sIndex) => sTarget == sIndex || sTarget == ZlCommandItem.c_sALL;
}
