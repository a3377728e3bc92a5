namespace Kv;

/// <summary>Shakes an object's angles. Neither the auto mode nor a skip minds it.</summary>
public sealed class CommandShakeRotation : CommandTween
{
    public override string CommandName => "shakeRotation";

    public override void Execute(string[] arguments, Program program) =>
        Run(arguments, program, Channel.Rotation, Motions.Shake, isTracked: false);
}
