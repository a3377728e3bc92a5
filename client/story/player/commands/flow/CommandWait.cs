namespace Kv;

/// <summary>Waits for so many seconds, unless the story skips; without any, until the player skips.</summary>
public sealed class CommandWait : ICharagekiCommand
{
    public string CommandName => "wait";

    public void Execute(string[] arguments, Program program)
    {
        if (CharagekiManager.I is not { } story || story.GetVMState() is not { Wait: false } state) return;
        if (arguments.Length == 0)
        {
            state.Wait = true;
            return;
        }
        float seconds = Math.Max(0, TextFormater.KvFormatVarToFloat(arguments[0]));
        if (!program.isSkip) story.WaitCharageki(seconds);
    }
}
