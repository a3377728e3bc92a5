/*
 * Leaves the waiting to the story's manager; without one the line does nothing.
 */
namespace Kv;

/// <summary>Waits for a tap.</summary>
public sealed class CommandInput : ICharagekiCommand
{
    public string CommandName => "input";

    public void Execute(string[] arguments, Program program) => CharagekiManager.I?.WaitUntilInput();
}
