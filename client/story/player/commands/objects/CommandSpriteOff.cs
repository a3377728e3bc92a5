namespace Kv;

/// <summary>Removes a picture with all that is in it.</summary>
public sealed class CommandSpriteOff : ICharagekiCommand
{
    public string CommandName => "spriteOff";

    public void Execute(string[] arguments, Program program) => CommandCommon.Remove(new Arguments(arguments).Name("target"));
}
