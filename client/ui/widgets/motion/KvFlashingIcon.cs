namespace Troupe.Client;

/// <summary>
/// Objects that take turns at being shown; the owner calls <see cref="Update"/> once per frame. All sets with the same
/// time and count switch in step.
/// </summary>
public class KvFlashingIcon(float fChangeTime)
{
    private readonly List<SceneObject> iconObjects = [];
    private float changeTime = fChangeTime;
    private int mbrCurrentIndex;

    public void AddIcon(SceneObject pIcon)
    {
        iconObjects.Add(pIcon);
        ChangeDisplayObject();
    }

    /// <summary>Lets an icon take turns with the others, or hides it and takes it out; answers which.</summary>
    public bool Show(SceneObject pIcon, bool bIsShown)
    {
        if (bIsShown && !HasSameIcon(pIcon)) AddIcon(pIcon);
        if (bIsShown) return true;
        iconObjects.Remove(pIcon);
        return pIcon.Active = false;
    }

    public bool HasSameIcon(SceneObject pIcon) => iconObjects.Contains(pIcon);

    /// <summary>Hides them all and forgets them.</summary>
    public void ClearIcon()
    {
        foreach (var icon in iconObjects) icon.Active = false;
        iconObjects.Clear();
    }

    public void SetChangeTime(float fChangeTime) => changeTime = fChangeTime;

    public void Update()
    {
        if (iconObjects.Count == 0 || changeTime <= 0) return;
        mbrCurrentIndex = (int)(Time.Now % (changeTime * iconObjects.Count) / changeTime);
        ChangeDisplayObject();
    }

    public void ChangeDisplayObject()
    {
        for (int i = 0; i < iconObjects.Count; i++) iconObjects[i].Active = i == mbrCurrentIndex;
    }
}
