/*
 * Builds a slide-in and a slide-out player from animSets and gives them to a KvScreen or a
 * KvSwitchListItem. MakeAnim copies a stock key for each set, points it at the set's target, and
 * derives the way out by reversing the way in. The getters make the players on demand, so targets
 * set in the editor are served on creation even when setAutomatically is off. After a change of
 * animSets, the MakeAndSet methods rebuild both players and hand them over again.
 */
namespace Troupe.Client;

/// <summary>
/// Lets the parts of a screen slide in with motions from stock, and out the same way. It hands both animations to its
/// screen or sub-screen.
/// </summary>
public class KvScreenAnimMaker : Component
{
    /// <summary>
    /// Each value is the index of its key in the stock template, so the order must match there;
    /// BOTTOM takes the key at index 3.
    /// </summary>
    public enum eANIM { MAIN_FROM_RIGHT, LEFT, RIGHT, BOTTOM, TOP, MAIN_FROM_LEFT, MAIN_FROM_RIGHT_LONG, MAIN_FROM_LEFT_LONG }

    private const string c_TEMPLATE_PATH = "Template/ScreenAnimation";

    public KvSwitchListItem? targetSwitchListItem;
    public KvScreen? targetScreen;
    public List<KvScreenAnimSet> animSets = [];
    public bool setAutomatically = true;

    /// <summary>Gives each part a canvas, so that its motion rebuilds no other meshes; the second lets that canvas take touches.</summary>
    public bool addCanvas = true, addRaycaster = true;

    /// <summary>
    /// Loaded by the first MakeAnim and kept as a pattern: MakeKey copies from it and leaves it
    /// unchanged.
    /// </summary>
    private KvAnimKey[]? s_OriginalAnimKeys;
    private KvAnimPlayer? mbrStartAnim, mbrEndAnim;

    protected override void OnCreated()
    {
        if (setAutomatically) MakeAnim(false);
        if (targetScreen != null) SetToScreen(targetScreen);
        if (targetSwitchListItem != null) SetToSwitchListItem(targetSwitchListItem);
    }

    /// <summary>Makes what is missing, or both anew.</summary>
    public void MakeAnim(bool bOverride)
    {
        s_OriginalAnimKeys ??= LoadOriginalAnimKeys();
        if (bOverride || mbrStartAnim == null)
        {
            DestroyNow(mbrStartAnim);
            mbrStartAnim = Object.Add<KvAnimPlayer>();
            // Must come before the way out, which is derived from these keys.
            mbrStartAnim.animKeys = animSets.ConvertAll(MakeKey);
        }
        if (bOverride || mbrEndAnim == null)
        {
            DestroyNow(mbrEndAnim);
            mbrEndAnim = Object.Add<KvAnimPlayer>();
            // Works on copies, so flipping isReverse leaves the way in as it was: a key with false
            // gets a partner with true.
            mbrEndAnim.animKeys = mbrStartAnim.animKeys.ConvertAll(key =>
            {
                var back = key.Copy(false);
                back.isReverse = !key.isReverse;
                return back;
            });
        }
    }

    private static KvAnimKey[] LoadOriginalAnimKeys()
    {
        // Only the keys are wanted, so the copied template is destroyed once they have been copied
        // out. Keys beyond the eight motions of eANIM are ignored.
        var stock = KvResourceManager.LoadResource<SceneObject>(c_TEMPLATE_PATH)!.Copy();
        KvAnimKey[] keys = [.. stock.Get<KvAnimPlayer>()!.animKeys.Take(Enum.GetValues<eANIM>().Length).Select(key => key.Copy(false))];
        DestroyNow(stock);
        return keys;
    }

    private KvAnimKey MakeKey(KvScreenAnimSet set)
    {
        // A copy for each set, so two parts with the same motion keep their own targets.
        var key = s_OriginalAnimKeys![(int)set.animType].Copy(false);
        key.theObject = set.target;
        // A canvas that the part already has is kept with its own touch setting; addRaycaster
        // counts only for a new one.
        if (addCanvas && set.target != null && set.target.Get<Canvas>() is null) set.target.Add<Canvas>().TakesPointer = addRaycaster;
        return key;
    }

    public KvAnimPlayer GetStartAnim()
    {
        if (mbrStartAnim == null) MakeAnim(false);
        return mbrStartAnim!;
    }

    public KvAnimPlayer GetEndAnim()
    {
        if (mbrEndAnim == null) MakeAnim(false);
        return mbrEndAnim!;
    }

    public void SetToScreen(KvScreen pScreen)
    {
        // The screen keeps these very players. MakeAnim(true) destroys them, so the new ones must
        // be handed over again afterwards.
        pScreen.animSlideIn = GetStartAnim();
        pScreen.animSlideOut = GetEndAnim();
    }

    public void SetToSwitchListItem(KvSwitchListItem pListItem)
    {
        pListItem.animSwitchIn = GetStartAnim();
        pListItem.animSwitchOut = GetEndAnim();
    }

    /// <summary>
    /// Players already made keep their old keys until MakeAnim(true) runs.
    /// </summary>
    public void SetScreenAnimSets(List<KvScreenAnimSet> pScreenAnimSets) => animSets = pScreenAnimSets;

    /// <summary>For its own screen unless another one is given.</summary>
    public void MakeAndSetToScreen(KvScreen? pScreen)
    {
        MakeAnim(true);
        // With null, targetScreen must be set.
        SetToScreen(pScreen == null ? targetScreen! : pScreen);
    }

    public void MakeAndSetToSwitchListItem(KvSwitchListItem? pListItem)
    {
        MakeAnim(true);
        SetToSwitchListItem(pListItem == null ? targetSwitchListItem! : pListItem);
    }
}
