namespace Kv;

/// <summary>Puts an object at x, y and z.</summary>
public sealed class CommandPosLocal : ICharagekiCommand
{
    public string CommandName => "posLocal";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        var position = line.Vector();
        CommonDef.ObjectFind(line.Word("target"))?.LocalPosition = position;
    }
}
