namespace Kv;

/// <summary>What a line of a script may name. It acts on the scene and on the machine's flags, and never jumps.</summary>
public interface ICharagekiCommand
{
    string CommandName { get; }

    /// <param name="arguments">The same array each time the line runs; not to be changed.</param>
    void Execute(string[] arguments, Program program);
}
