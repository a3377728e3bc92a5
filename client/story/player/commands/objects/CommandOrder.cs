namespace Kv;

/// <summary>Gives an object its place among its siblings; 0 is the hindmost.</summary>
public sealed class CommandOrder : ICharagekiCommand
{
    public string CommandName => "order";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        int order = line.Int("order");
        if (line.Target is { Parent: { } parent } target) target.Index = Math.Clamp(order, 0, parent.Children.Count - 1);
    }
}
