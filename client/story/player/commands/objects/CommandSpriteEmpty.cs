namespace Kv;

/// <summary>Makes a rectangle of one colour, or a holder for other objects.</summary>
public sealed class CommandSpriteEmpty : ICharagekiCommand
{
    public string CommandName => "spriteEmpty";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        if (CommandCommon.CreatePicture(CommonDef.spriteEmptyPath, line, line.Word("parent"), line.NameOrTarget) is { } made)
            CommandCommon.SetColorAfterAll(made, line.Word("color", CommandCommon.c_WHITE), CommandCommon.TargetType.Image);
    }
}
