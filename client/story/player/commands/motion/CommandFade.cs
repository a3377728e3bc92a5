/*
 * Starts a fade on the shared fade manager, which Create must have set up before Instance is read.
 */
namespace Kv;

/// <summary>Uncovers the story from a colour, or with "inout" false covers it.</summary>
public sealed class CommandFade : ICharagekiCommand
{
    public string CommandName => "fade";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        bool uncovers = line.Flag("inout", true);
        float seconds = line.Float("duration", 0.5f);
        // The script's own alpha is dropped: "33669980" becomes "336699ff". Fewer than six digits
        // throw.
        var (r, g, b, a) = CommandCommon.ReadColor(line.Word("color", CommandCommon.c_WHITE)[..6] + "ff");
        CharagekiFadeManager.Create();
        var fade = CharagekiFadeManager.Instance!;
        if (uncovers) fade.FadeIn(seconds, r, g, b, a, null);
        else fade.FadeOut(seconds, r, g, b, a, null);
        // A skip completes the fade at once; otherwise a monitor is added unless one is already
        // there.
        if (program.isSkip) fade.FinishFade();
        else if (fade.FindMonitor() is null) fade.AddMonitor();
    }
}
