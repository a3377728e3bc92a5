namespace Troupe.Client;

/// <summary>In the start scene it leads to a screen of one's choice instead of the game's first one.</summary>
public class KvScreenDebugger : Component
{
    public KvScreenDef.eSCREENPATHTYPE dstScreenPath;

    public static KvScreenDebugger? I { get; private set; }

    protected override void OnCreated()
    {
        if (IsActiveAndEnabled) I = this;
    }

    protected override void OnDestroyed() => I = null;
}
