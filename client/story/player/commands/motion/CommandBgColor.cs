/*
 * Passes "color", or white when the line gives none, to the main camera's background; if that
 * camera is not found, nothing changes.
 */
namespace Kv;

/// <summary>Sets the colour behind everything.</summary>
public sealed class CommandBgColor : ICharagekiCommand
{
    public string CommandName => "bgColor";

    public void Execute(string[] arguments, Program program)
    {
        string color = new Arguments(arguments).Word("color", CommandCommon.c_WHITE);
        if (CommonDef.ObjectFind(CommonDef.mainCameraName) is { } camera)
            CommandCommon.SetColorAfterAll(camera, color, CommandCommon.TargetType.Camera);
    }
}
