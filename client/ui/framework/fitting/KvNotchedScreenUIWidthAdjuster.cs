namespace Troupe.Client;

/// <summary>Makes an object wider on a screen with a notch; it grows towards the named side.</summary>
public class KvNotchedScreenUIWidthAdjuster : Component
{
    public enum eANCHORPOS { LEFT, CENTER, RIGHT }

    public float adjustValue;
    public eANCHORPOS anchorPos = eANCHORPOS.CENTER;
    [Set] public SceneObject thisRectTransform;

    protected override void OnCreated()
    {
        if (!KvNotchedScreenJudger.IsNotchedScreen()) return;
        AdjustSize();
        AdjustPosition();
    }

    public void AdjustSize() => thisRectTransform.SizeDelta += new Vector2(adjustValue, 0);

    public void AdjustPosition() => thisRectTransform.LocalPosition += new Vector3(((int)anchorPos - 1) * adjustValue / 2, 0, 0);
}
