namespace Kv;

/// <summary>Makes an unseen picture that cuts whatever is put into it to its shape.</summary>
public sealed class CommandMask(IExternalDataProvider externalDataProvider) : ICharagekiCommand
{
    public string CommandName => "mask";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        if (CommandCommon.CreatePicture(CommonDef.maskPath, line, "", line.Name("name")) is not { } made) return;
        if (CommandCommon.FindSprite(line.Name("file"), externalDataProvider) is { } sprite) made.GetOrAdd<Image>().Sprite = sprite;
    }
}
