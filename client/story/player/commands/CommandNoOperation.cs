namespace Kv;

/// <summary>Lets a script use a word that does nothing.</summary>
public sealed class CommandNoOperation(string commandName) : ICharagekiCommand
{
    public string CommandName => commandName;

    public void Execute(string[] arguments, Program program) { }
}
