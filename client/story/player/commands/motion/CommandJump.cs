namespace Kv;

/// <summary>Lets an object hop to x, y and z.</summary>
public sealed class CommandJump : CommandTween
{
    public override string CommandName => "jump";

    public override void Execute(string[] arguments, Program program) => Run(arguments, program, Channel.Position, Motions.Jump);
}
