namespace Kv;

/// <summary>Takes a picture, a text or the camera's background to another colour.</summary>
public sealed class CommandColor : CommandTween
{
    public override string CommandName => "color";

    public override void Execute(string[] arguments, Program program)
    {
        if (new Arguments(arguments).Target is not { } target) return;
        var controller = target.GetOrAdd<ColorController>();
        controller.ParseExecute(arguments);
        if (program.isSkip) controller.EndTween(true);
        else TweenMonitor.AddMonitor(target, false);
    }
}
