namespace Kv;

/// <summary>Pushes an object's angles and lets it swing back. Neither the auto mode nor a skip minds it.</summary>
public sealed class CommandPunchRotation : CommandTween
{
    public override string CommandName => "punchRotation";

    public override void Execute(string[] arguments, Program program) =>
        Run(arguments, program, Channel.Rotation, Motions.Punch, isTracked: false);
}
