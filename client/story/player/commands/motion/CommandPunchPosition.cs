namespace Kv;

/// <summary>Pushes an object's place and lets it swing back. Neither the auto mode nor a skip minds it.</summary>
public sealed class CommandPunchPosition : CommandTween
{
    public override string CommandName => "punchPosition";

    public override void Execute(string[] arguments, Program program) =>
        Run(arguments, program, Channel.Position, Motions.Punch, isTracked: false);
}
