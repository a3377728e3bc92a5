/*
 * Creates the picture below its parent, hides it, then sets its sprite and colour; when no picture
 * can be made, the rest is skipped.
 */
namespace Kv;

/// <summary>Makes a picture, hidden until "spriteShow".</summary>
public sealed class CommandSprite(IExternalDataProvider externalDataProvider) : ICharagekiCommand
{
    public string CommandName => "sprite";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        if (CommandCommon.CreatePicture(CommonDef.spritePath, line, line.Word("parent"), line.NameOrTarget) is not { } made) return;
        made.Active = false;
        // A file that is not found leaves the sprite as it was created.
        if (CommandCommon.FindSprite(line.Name("file"), externalDataProvider) is { } sprite) made.Get<Image>()!.Sprite = sprite;
        CommandCommon.SetColorAfterAll(made, line.Word("color", CommandCommon.c_WHITE), CommandCommon.TargetType.Image);
    }
}
