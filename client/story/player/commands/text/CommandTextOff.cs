namespace Kv;

/// <summary>Removes a text box with all that is in it.</summary>
public sealed class CommandTextOff : ICharagekiCommand
{
    public string CommandName => "textOff";

    public void Execute(string[] arguments, Program program) => CommandCommon.Remove(new Arguments(arguments).Name("target"));
}
