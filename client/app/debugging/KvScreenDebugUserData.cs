namespace Troupe.Client;

/// <summary>Goes on to the screen of the <see cref="KvScreenDebugger"/>.</summary>
public class KvScreenDebugUserData : Component
{
    protected override void OnFrame()
    {
        if (KvScreenDebugger.I is { } debugger)
            KvUIManager.ReqScreen(debugger.dstScreenPath);
    }
}
