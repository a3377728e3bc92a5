namespace Troupe.Client;

/// <summary>The colour behind everything, at once.</summary>
public class ZlCommandBgColor() : ZlCommandBase("bgColor")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live) =>
        live.theMainCamera.Background = line.Color("color", Color.Black);
}
