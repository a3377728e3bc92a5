namespace Kv;

/// <summary>Turns an object to angles, or with "from" from them; 720 is two turns.</summary>
public sealed class CommandRotate : CommandTween
{
    public override string CommandName => "rotate";

    public override void Execute(string[] arguments, Program program) => Run(arguments, program, Channel.Rotation, Motions.Straight);
}
