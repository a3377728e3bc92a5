/*
 * Hands the scale channel and the shake motion to Run, tracked by default, so a skip completes it
 * unless it loops endlessly.
 */
namespace Kv;

/// <summary>Shakes an object's size.</summary>
public sealed class CommandShakeScale : CommandTween
{
    public override string CommandName => "shakeScale";

    public override void Execute(string[] arguments, Program program) => Run(arguments, program, Channel.Scale, Motions.Shake);
}
