namespace Troupe.Client;

/// <summary>An overlay for developers that marks the lanes' borders and where touches do not count. It is switched off.</summary>
public class ZrRhythmDebugLane : Component
{
    public static ZrRhythmDebugLane? I { get; private set; }

    public ZrRhythmViewPresenter? theRhythmPresenter;
    public List<SceneObject> pImg_TapInvalidAreas = [];
    public SceneObject? pSrc_LaneBorder, pRoot_LaneBorder;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    /// <summary>Always none.</summary>
    public static ZrRhythmDebugLane? Create(ZrRhythmViewPresenter presenter) => null;

    public static void Destroy()
    {
        if (I != null) Destroy(I.Object);
    }
}
