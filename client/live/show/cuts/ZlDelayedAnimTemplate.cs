namespace Troupe.Client;

/// <summary>Shows a flat animation after a delay, with a picture put into one of its images: the words of a pair.</summary>
public class ZlDelayedAnimTemplate : Component
{
    /// <summary>The owner calls <see cref="MainUpdate"/>.</summary>
    public bool useMainUpdateInsteadOfUpdate;

    private ClipPlayer? animatedObj;
    private float showDelay;

    /// <summary>Seconds until it shows; null while it does not wait.</summary>
    private float? m_fDelayLeft;

    public static ZlDelayedAnimTemplate Create(ClipPlayer? pAnimated, Texture pText, string pTextObjName, float fDelay, string pName)
    {
        var delayed = new SceneObject(pName).Add<ZlDelayedAnimTemplate>();
        delayed.animatedObj = pAnimated;
        delayed.showDelay = fDelay;
        ZlDef.GameObjectFind(pAnimated?.Object, pTextObjName)?.Get<Image>()?.Sprite = new Sprite(pText);
        pAnimated?.Object.SetParent(delayed.Object);
        delayed.Stop();
        return delayed;
    }

    public void SetVisibiility(bool bVisible) => Object.Active = bVisible;

    public void Play()
    {
        m_fDelayLeft = showDelay;
        if (showDelay <= 0) MainUpdate();
    }

    public void Stop()
    {
        m_fDelayLeft = null;
        animatedObj?.Stop();
        animatedObj?.Object.Active = false;
    }

    /// <summary>After its clip it stays in sight.</summary>
    public void MainUpdate()
    {
        if (animatedObj is null || !((m_fDelayLeft -= Time.Delta) <= 0)) return;
        m_fDelayLeft = null;
        animatedObj.Object.Active = true;
        animatedObj.Rewind();
        if (animatedObj.Default is not null) animatedObj.Play();
    }

    protected override void OnFrame()
    {
        if (!useMainUpdateInsteadOfUpdate) MainUpdate();
    }
}
