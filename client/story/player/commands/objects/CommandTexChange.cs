namespace Kv;

/// <summary>Gives an object another picture, or none when the file is missing.</summary>
public sealed class CommandTexChange(IExternalDataProvider externalDataProvider) : ICharagekiCommand
{
    public string CommandName => "texChange";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        if (CommonDef.ObjectFind(line.NameOrTarget) is not { } target) return;
        var image = target.Get<Image>() ?? throw new InvalidOperationException($"{target.Name} shows no picture.");
        image.Sprite = CommandCommon.FindSprite(line.Name("file"), externalDataProvider);
    }
}
