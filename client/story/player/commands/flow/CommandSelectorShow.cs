namespace Kv;

/// <summary>With true it shows the answers, and the story stands until one is chosen.</summary>
public sealed class CommandSelectorShow : ICharagekiCommand
{
    public string CommandName => "selectorShow";

    public void Execute(string[] arguments, Program program)
    {
        bool shows = arguments.Length > 0 && TextFormater.KvFormatVarToBool(arguments[0]);
        CharagekiSelectorDefault.SetVisibility(shows);
        CharagekiSelector.SetVisibility(shows);
    }
}
