namespace Troupe.Client;

/// <summary>Holds a list's items and lays them out in a row or a column. Lists make it; it goes with its object.</summary>
public class KvScrollGroup : Component
{
    public enum eSCROLLTYPE { HORIZONTAL, VERTICAL }

    public KvScrollItem? itemToClone;

    protected readonly List<KvScrollItem> mbrItemList = [];
    protected eSCROLLTYPE mbrScrollType;
    protected Vector2 mbrWidthHeight;
    private Action<KvScrollItem>? cbBeforeInit;

    public SceneObject CachedRectTransform => Object;

    public SceneObject? CachedParentRectTransform => Object.Parent;

    public List<KvScrollItem> GetItemList() => mbrItemList;

    public eSCROLLTYPE GetScrollType() => mbrScrollType;

    /// <summary>What the items take, with the gap after the last one.</summary>
    public Vector2 GetWidthHeight() => mbrWidthHeight;

    /// <summary>Runs for each new item before its <see cref="KvScrollItem.Init"/>.</summary>
    public void SetOnBeforeInit(Action<KvScrollItem>? callback) => cbBeforeInit = callback;

    /// <summary>The index that the item made as number <paramref name="sIndex"/> gets.</summary>
    public virtual int CalcIndex(int sIndex) => sIndex;

    /// <summary>Replaces all items.</summary>
    public virtual void CreateListItems(int sItemNum, eSCROLLTYPE eCreateType, float fInterSpace)
    {
        if (itemToClone == null) return;
        DestroyListItems();
        for (int i = 0; i < sItemNum; i++) AddItem(CalcIndex(i), PlaceOf(i, eCreateType, fInterSpace));
        EndCreation(sItemNum, eCreateType, fInterSpace);
    }

    protected void AddItem(int sIndex, Vector3 vPosition)
    {
        var item = itemToClone!.CopyAs(sIndex, Object, vPosition);
        cbBeforeInit?.Invoke(item);
        item.Init();
        mbrItemList.Add(item);
    }

    protected void EndCreation(int sItemNum, eSCROLLTYPE eCreateType, float fInterSpace)
    {
        itemToClone!.Object.Active = false;
        mbrScrollType = eCreateType;
        mbrWidthHeight = eCreateType == eSCROLLTYPE.HORIZONTAL
            ? new Vector2((itemToClone.widthX + fInterSpace) * sItemNum, itemToClone.heightY)
            : new Vector2(itemToClone.widthX, (itemToClone.heightY + fInterSpace) * sItemNum);
    }

    /// <summary>The middle of the n-th place, seen from the group's origin.</summary>
    protected Vector3 PlaceOf(int n, eSCROLLTYPE eType, float fInterSpace) => eType == eSCROLLTYPE.HORIZONTAL
        ? new Vector3(itemToClone!.widthX / 2 + (itemToClone.widthX + fInterSpace) * n, 0, 0)
        : new Vector3(0, -(itemToClone!.heightY / 2 + (itemToClone.heightY + fInterSpace) * n), 0);

    /// <summary>Takes over the items of a copied group, which know their indices.</summary>
    public void InitForClone(eSCROLLTYPE eCreateType, float fInterSpace)
    {
        Object.GetAllBelow(mbrItemList, true);
        if (mbrItemList.Count == 0) return;
        mbrScrollType = eCreateType;
        var last = mbrItemList[^1];
        var end = last.Object.LocalPosition;
        mbrWidthHeight = eCreateType == eSCROLLTYPE.HORIZONTAL
            ? new Vector2(end.X + last.widthX / 2 + fInterSpace, last.heightY)
            : new Vector2(last.widthX, MathF.Abs(end.Y - last.heightY / 2 - fInterSpace));
    }

    public void DestroyListItems()
    {
        foreach (var item in mbrItemList) DestroyNow(item.Object);
        mbrItemList.Clear();
    }

    public void DestroySelf() => DestroyNow(Object);
}
