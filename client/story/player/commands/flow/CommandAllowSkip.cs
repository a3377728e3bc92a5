namespace Kv;

/// <summary>TRUE lets taps cut movements, typing and waits short; a story begins without that.</summary>
public sealed class CommandAllowSkip : ICharagekiCommand
{
    public string CommandName => "allowSkipInput";

    public void Execute(string[] arguments, Program program)
    {
        if (CharagekiManager.I is not { } story || story.GetVMState() is not { } state) return;
        bool allows = arguments.Length > 0 && bool.TryParse(TextFormater.FormatText(arguments[0]), out bool flag) && flag;
        if (!allows && program.isSkip && state.AllowSkipInput) state.ExitExec = true;
        story.SetAllowSkipState(allows);
    }
}
