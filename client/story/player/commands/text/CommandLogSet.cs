/*
 * Adds the cell's text to the backlog. When the code leads to no cell, the entry has empty words
 * but still carries the code last.
 */
namespace Kv;

/// <summary>Notes a cell in the backlog without showing it.</summary>
public sealed class CommandLogSet : ICharagekiCommand
{
    public string CommandName => "logSet";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        string code = line.Name("csv");
        var cell = csvFunc.GetCellFromCode(code);
        CharagekiManager.I?.InternalAddBacklog(new(cell is null ? "" : code, cell?.value ?? "", line.Name("voice"), code));
    }
}
