/*
 * Clears the machine's Wait flag, which a "wait" without seconds sets.
 */
namespace Kv;

/// <summary>Ends a wait.</summary>
public sealed class CommandStart : ICharagekiCommand
{
    public string CommandName => "start";

    public void Execute(string[] arguments, Program program) => CharagekiManager.I?.GetVMState()?.Wait = false;
}
