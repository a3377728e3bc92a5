namespace Kv;

/// <summary>Pushes an object's size and lets it swing back.</summary>
public sealed class CommandPunchScale : CommandTween
{
    public override string CommandName => "punchScale";

    public override void Execute(string[] arguments, Program program) => Run(arguments, program, Channel.Scale, Motions.Punch);
}
