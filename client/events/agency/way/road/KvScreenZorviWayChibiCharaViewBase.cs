/*
 * Loads a chibi below chibiCharaParent, plays animations on it and fades in a name that is made at
 * its first display. The chibi arrives through a callback, and until then requests to play or to
 * show the name are dropped, not kept for later.
 */
namespace Troupe.Client;

/// <summary>A place for an idol's chibi, who idles there once she has loaded.</summary>
public abstract class KvScreenZorviWayChibiCharaViewBase : Component
{
    private const float c_CHIBICHARA_SCALE = 0.3f;

    [Set] public SceneObject chibiCharaParent;

    /// <summary>Her name stands apart from her: at her own small scale nobody could read it.</summary>
    [Set] public SceneObject nameParent;

    private KvChibiChara? chibiChara;
    private KvChibiCharaName? chibiCharaName;
    private Action<KvChibiChara>? chibiCharaLoaded;

    public void CreateChibiChara(KvMasterCharacter pMasterCharacter, Action<KvChibiChara> cbLoaded, bool bIsActive)
    {
        chibiCharaParent.Active = bIsActive;
        chibiCharaLoaded = cbLoaded;
        KvChibiChara.Load(chibiCharaParent, pMasterCharacter, chibi =>
        {
            if (chibi == null) return;
            chibi.Object.Scale = new Vector3(c_CHIBICHARA_SCALE);
            chibiChara = chibi;
            // Idling starts before the callback, so that an animation the callback plays replaces
            // it and not the other way round.
            PlayChibiCharaAnimation(eCHIBICHARA_ANIM.IDLE2, null, ClipWrap.Loop);
            chibiCharaLoaded?.Invoke(chibi);
        });
    }

    /// <summary>
    /// Without a chibi nothing plays and pAnimEnd is not called, so nothing vital may wait for it.
    /// </summary>
    public void PlayChibiCharaAnimation(eCHIBICHARA_ANIM eAnim, Action? pAnimEnd, ClipWrap eWarpMode)
    {
        chibiChara?.Stop(true);
        chibiChara?.Play(eAnim, pAnimEnd, eWarpMode);
    }

    public virtual void DisplayName()
    {
        if (chibiChara == null) return;
        chibiCharaName ??= KvChibiCharaName.Create(nameParent, chibiChara.GetMasterCharacter().name, false);
        chibiCharaName.Object.Active = true;
        chibiCharaName.Object.LocalPosition = default;
        chibiCharaName.PlayFadeAnimation();
    }

    public void HideName() => chibiCharaName?.Object.Active = false;

    /// <summary>
    /// A chibi that arrives after this no longer reaches the caller.
    /// </summary>
    protected override void OnDestroyed() => chibiCharaLoaded = null;
}
