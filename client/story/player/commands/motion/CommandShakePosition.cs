namespace Kv;

/// <summary>Shakes an object's place. Neither the auto mode nor a skip minds it.</summary>
public sealed class CommandShakePosition : CommandTween
{
    public override string CommandName => "shakePosition";

    public override void Execute(string[] arguments, Program program) =>
        Run(arguments, program, Channel.Position, Motions.Shake, isTracked: false);
}
