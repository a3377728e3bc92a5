namespace Troupe.Client;

/// <summary>A note of the script's author; it shows nowhere.</summary>
public class ZlCommandPrintf() : ZlCommandBase("printf")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live) { }
}
