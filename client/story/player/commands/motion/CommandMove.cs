namespace Kv;

/// <summary>Moves an object to x, y and z, or with "from" from there.</summary>
public sealed class CommandMove : CommandTween
{
    public override string CommandName => "move";

    public override void Execute(string[] arguments, Program program) => Run(arguments, program, Channel.Position, Motions.Straight);
}
