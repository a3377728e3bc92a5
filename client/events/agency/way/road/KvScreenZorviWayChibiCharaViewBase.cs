namespace Troupe.Client;

/// <summary>A place for an idol's chibi, who idles there once she has loaded.</summary>
public abstract class KvScreenZorviWayChibiCharaViewBase : Component
{
    protected const float c_CHIBICHARA_SCALE = 0.3f;

    [Set] public SceneObject chibiCharaParent;

    protected KvChibiChara? chibiChara;
    protected KvMasterCharacter? masterCharacter;
    private Action<KvChibiChara>? chibiCharaLoaded;

    public void CreateChibiChara(KvMasterCharacter pMasterCharacter, Action<KvChibiChara> cbLoaded, bool bIsActive)
    {
        (chibiCharaParent.Active, masterCharacter, chibiCharaLoaded) = (bIsActive, pMasterCharacter, cbLoaded);
        KvChibiChara.Load(chibiCharaParent, pMasterCharacter, chibi =>
        {
            if (chibi == null) return;
            chibi.Object.Scale = new Vector3(c_CHIBICHARA_SCALE);
            chibiChara = chibi;
            PlayChibiCharaAnimation(eCHIBICHARA_ANIM.IDLE2, null, ClipWrap.Loop);
            chibiCharaLoaded?.Invoke(chibi);
        });
    }

    public void PlayChibiCharaAnimation(eCHIBICHARA_ANIM eAnim, Action? pAnimEnd, ClipWrap eWarpMode)
    {
        chibiChara?.Stop(true);
        chibiChara?.Play(eAnim, pAnimEnd, eWarpMode);
    }

    public abstract void DisplayName();

    public abstract void HideName();

    protected override void OnDestroyed() => chibiCharaLoaded = null;
}
