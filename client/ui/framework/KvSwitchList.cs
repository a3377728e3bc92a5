namespace Troupe.Client;

/// <summary>
/// The sub-screens of a screen, of which one is shown. The old one slides out, then the new one slides in; the back key
/// waits meanwhile. Ask <see cref="IsSwitching"/> before switching.
/// </summary>
public class KvSwitchList : Component
{
    public List<SceneObject> itemTemplates = [];

    /// <summary>Makes every sub-screen at once and keeps them, instead of a new one for each visit.</summary>
    public bool isObjectCacheEnabled;
    [Set] public SceneObject? itemParent;

    /// <summary>Its end animation plays along when the screen leaves.</summary>
    [Set] public KvScreenAnimMaker? animMakerToCombine;

    public Action? OnSwitchInStart, OnSwitchInEnd, OnSwitchOutStart, OnSwitchOutEnd;

    private readonly Dictionary<int, SceneObject> mbrCachedObjectDic = [];
    private KvSwitchListItem? mbrCurrentItem;
    private KvAnimPlayer? mbrCombinedAnim;
    private int mbrCurrentIndex;
    private bool mbrIsFirstSwitchIn = true, mbrIsSwitching = true;

    public int GetIndex() => mbrCurrentIndex;

    /// <summary>Which one is shown first; only before the list starts.</summary>
    public void SetIndex(int sIndex) => mbrCurrentIndex = sIndex;

    public bool IsSwitching() => mbrIsSwitching;

    protected override void OnCreated()
    {
        if (itemParent == null) itemParent = Object;
        if (!isObjectCacheEnabled) return;
        for (int i = 0; i < itemTemplates.Count; i++) mbrCachedObjectDic[i] = Build(i);
    }

    protected override void OnStarted() => InitialScreen(mbrCurrentIndex);

    protected override void OnDestroyed()
    {
        if (mbrCurrentItem != null) DestroyNow(mbrCurrentItem.Object);
    }

    private SceneObject Build(int sIndex)
    {
        var copy = itemTemplates[sIndex].Copy(itemParent);
        copy.Active = false;
        // A sub-screen is no screen of the manager's.
        DestroyNow(copy.Get<KvScreen>());
        return copy;
    }

    /// <summary>Shows a sub-screen without one going before it.</summary>
    public void InitialScreen(int sIndex)
    {
        var next = isObjectCacheEnabled ? mbrCachedObjectDic[sIndex] : Build(sIndex);
        mbrCurrentItem = next.Get<KvSwitchListItem>()!;
        mbrCurrentItem.SetParentList(this);
        next.Active = true;
        SwitchIn(mbrCurrentItem);
        UpdateScreenEndAnim(mbrCurrentItem);
    }

    private void SwitchIn(KvSwitchListItem item)
    {
        mbrIsSwitching = true;
        float delay = mbrIsFirstSwitchIn ? KvUIManager.I?.startAnimDelay ?? 0 : 0;
        item.animSwitchIn.SetOnEndAll(() =>
        {
            mbrIsSwitching = false;
            OnSwitchInEnd?.Invoke();
            item.OnSwitchInEnd?.Invoke();
            if (!mbrIsFirstSwitchIn) return;
            KvDef.AddDelayToAnimKeys(item.animSwitchIn, -delay);
            mbrIsFirstSwitchIn = false;
        });
        item.OnSwitchInStart?.Invoke();
        OnSwitchInStart?.Invoke();
        KvDef.AddDelayToAnimKeys(item.animSwitchIn, delay);
        item.animSwitchIn.ResetAll();
        item.animSwitchIn.PlayAll();
    }

    /// <summary>Goes to another sub-screen; with a negative number to the next, after the last to the first.</summary>
    public void SwitchScreen(int sIndex)
    {
        var item = mbrCurrentItem!;
        mbrIsSwitching = true;
        KvUIManager.I!.InternalSetEnableBackkey(false);
        item.animSwitchOut.SetOnEndAll(() =>
        {
            mbrIsSwitching = false;
            item.Object.Active = false;
            mbrCurrentIndex = sIndex < 0 ? (mbrCurrentIndex + 1) % itemTemplates.Count : sIndex;
            OnSwitchOutEnd?.Invoke();
            item.OnSwitchOutEnd?.Invoke();
            KvUIManager.I!.InternalSetEnableBackkey(true);
            InitialScreen(mbrCurrentIndex);
        });
        item.OnSwitchOutStart?.Invoke();
        OnSwitchOutStart?.Invoke();
        item.animSwitchOut.ResetAll();
        item.animSwitchOut.PlayAll();
    }

    /// <summary>When the whole screen leaves, what it shows now slides out.</summary>
    private void UpdateScreenEndAnim(KvSwitchListItem item)
    {
        DestroyNow(mbrCombinedAnim);
        if (KvUIManager.GetCurrentScreen() is not { } screen) return;
        var end = item.animSwitchOut;
        if (animMakerToCombine != null)
        {
            end = mbrCombinedAnim = Object.Add<KvAnimPlayer>();
            end.animKeys = KvDef.CombineAnimKeys(item.animSwitchOut, animMakerToCombine.GetEndAnim());
        }
        screen.animSlideOut = end;
        end.SetOnStartAll(() =>
        {
            if (item.IsSwitchInAnimPlaying()) item.animSwitchIn.ResetAll();
            if (item.IsSwitchOutAnimPlaying()) item.animSwitchOut.ResetAll();
        });
    }
}
