namespace Kv;

/// <summary>Moves "child" below "parent".</summary>
public sealed class CommandParent : ICharagekiCommand
{
    /// <summary>Its place on the screen becomes its offset; it stays where it is; it keeps its offset.</summary>
    public enum InheritType { InheritQuillon, InheritOn, InheritOff }

    public string CommandName => "parent";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        var inherit = (InheritType)line.Int("inherit");
        if (CommonDef.ObjectFind(line.Word("child")) is not { } child || CommonDef.ObjectFind(line.Word("parent")) is not { } parent)
            return;
        if (child.Contains(parent)) throw new InvalidOperationException($"{child.Name} cannot be put into itself.");
        if (inherit is not (InheritType.InheritOn or InheritType.InheritOff)) child.Position += parent.Position;
        child.SetParent(parent, keepWorld: inherit != InheritType.InheritOff);
    }
}
