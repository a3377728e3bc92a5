namespace Troupe.Client;

/// <summary>Makes an object higher on a screen with a notch; the named side stays where it is.</summary>
public class KvNotchedScreenUIHeightAdjuster : Component
{
    public enum eANCHORPOS { TOP, CENTER, BOTTOM }

    public float adjustValue;
    public eANCHORPOS anchorPos = eANCHORPOS.TOP;
    [Set] public SceneObject thisRectTransform;

    protected override void OnStarted()
    {
        if (!KvNotchedScreenJudger.IsNotchedScreen()) return;
        AdjustSize();
        AdjustPosition();
    }

    public void AdjustSize() => thisRectTransform.SizeDelta += new Vector2(0, adjustValue);

    public void AdjustPosition() => thisRectTransform.LocalPosition += new Vector3(0, ((int)anchorPos - 1) * adjustValue / 2, 0);
}
