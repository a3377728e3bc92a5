namespace Kv;

/// <summary>No skip runs past this line.</summary>
public sealed class CommandSkipInput : ICharagekiCommand
{
    public string CommandName => "skipInput";

    public void Execute(string[] arguments, Program program) => CharagekiManager.I?.GetVMState()?.SkipInput |= program.isSkip;
}
