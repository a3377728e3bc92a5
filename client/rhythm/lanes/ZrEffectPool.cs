namespace Troupe.Client;

/// <summary>
/// Copies of one object, made once and lent out. A copy comes back by being hidden, and the pool never grows: while all
/// are shown, there is none to have.
/// </summary>
public class ZrEffectPool
{
    private List<SceneObject>? pPoolList;
    private string pPoolName = "";

    public void CreatePool(string pName, SceneObject pSrcObj, int sCount, SceneObject pAddRoot)
    {
        pPoolName = pName;
        if (pPoolList is not null) return;
        pPoolList = new List<SceneObject>(sCount);
        for (int i = 0; i < sCount; i++)
        {
            var copy = pSrcObj.Copy(pAddRoot);
            copy.Name = $"{pPoolName}[{i}]";
            copy.Scale = Vector3.One;
            copy.LocalPosition = Vector3.Zero;
            copy.Active = false;
            pPoolList.Add(copy);
        }
    }

    /// <summary>Shows a free one and returns it.</summary>
    public SceneObject? FindObject()
    {
        for (int i = 0; i < pPoolList?.Count; i++)
        {
            if (pPoolList[i].Active) continue;
            pPoolList[i].Active = true;
            return pPoolList[i];
        }
        return null;
    }

    public void HideAll()
    {
        for (int i = 0; i < pPoolList?.Count; i++) pPoolList[i].Active = false;
    }

    public void DestroyAll()
    {
        for (int i = 0; i < pPoolList?.Count; i++) EngineObject.Destroy(pPoolList[i]);
    }
}
