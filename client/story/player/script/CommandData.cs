namespace Kv;

/// <summary>One line of a script: its first word and what stands between the commas after it.</summary>
public sealed class CommandData(string commandName, string[] arguments)
{
    public string CommandName { get; set; } = commandName;
    public string[] Arguments { get; set; } = arguments;

    /// <summary>Every argument with a blank after it.</summary>
    public string BuildConcatArguments() => string.Concat(Arguments.Select(argument => argument + " "));
}
