namespace Kv;

/// <summary>Labels the answer "button", from 1, with a text or with the cell of a code.</summary>
public sealed class CommandSelectorSet : ICharagekiCommand
{
    public string CommandName => "selectorSet";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        int index = line.Int("button", -1) - 1;
        string text = line.Name("text");
        text = csvFunc.GetCellFromCode(text)?.value ?? text;
        CharagekiSelectorDefault.SetTextInsideButton(index, text);
        CharagekiSelector.SetTextInsideButton(index, text);
    }
}
