namespace Kv;

/// <summary>Removes a mask with all that is in it.</summary>
public sealed class CommandMaskOff : ICharagekiCommand
{
    public string CommandName => "maskOff";

    public void Execute(string[] arguments, Program program) => CommandCommon.Remove(new Arguments(arguments).Name("target"));
}
