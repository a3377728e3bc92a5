namespace Kv;

/// <summary>Removes the copy of a template.</summary>
public sealed class CommandTemplateOff : ICharagekiCommand
{
    public string CommandName => "prefabOff";

    public void Execute(string[] arguments, Program program) => CommandCommon.Remove(new Arguments(arguments).NameOrTarget);
}
