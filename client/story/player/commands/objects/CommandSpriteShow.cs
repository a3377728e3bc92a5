/*
 * Takes the switch only from arguments without "=", so that a value such as name=TRUE cannot be
 * taken for it.
 */
namespace Kv;

/// <summary>Shows an object with the word TRUE, and hides it otherwise.</summary>
public sealed class CommandSpriteShow : ICharagekiCommand
{
    public string CommandName => "spriteShow";

    public void Execute(string[] arguments, Program program)
    {
        var words = arguments.Where(argument => !argument.Contains('=')).Select(word => TextFormater.FormatText(word).ToUpperInvariant());
        // The last switch wins; with none, the object is hidden.
        bool shows = words.LastOrDefault(word => word is "TRUE" or "FALSE") == "TRUE";
        if (new Arguments(arguments).NameOrTarget is { Length: > 0 } name) CommonDef.ObjectFind(name)?.Active = shows;
    }
}
