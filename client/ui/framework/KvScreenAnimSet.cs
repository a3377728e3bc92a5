namespace Troupe.Client;

/// <summary>A part of a screen and how it comes in.</summary>
public class KvScreenAnimSet
{
    public KvScreenAnimMaker.eANIM animType = KvScreenAnimMaker.eANIM.MAIN_FROM_LEFT;
    public SceneObject? target;
}
