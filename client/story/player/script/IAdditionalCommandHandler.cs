namespace Kv;

/// <summary>A command whose line stands for several steps.</summary>
public interface IAdditionalCommandHandler
{
    /// <summary>Called once for each line while compiling; what it adds follows the line's own step.</summary>
    void AddCommand(string[] arguments, List<AdditionalCommandEntry> additionalCommands);
}

public sealed record AdditionalCommandEntry(string CommandName, string[] Arguments);
