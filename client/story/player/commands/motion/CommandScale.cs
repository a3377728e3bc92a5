namespace Kv;

/// <summary>Scales an object to x, y and z, or with "from" from there.</summary>
public sealed class CommandScale : CommandTween
{
    public override string CommandName => "scale";

    public override void Execute(string[] arguments, Program program) => Run(arguments, program, Channel.Scale, Motions.Straight);
}
