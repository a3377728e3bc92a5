/*
 * Builds a chibi from several loads that may finish in any order. Load copies the template and
 * hands over to Initialize, which asks for the model and, if wanted, the shadow and the presents,
 * and counts them in. Only when the last has arrived is the shadow put in its place and the caller
 * told. Her share of the bundle is held until Unload or her destruction.
 */
namespace Troupe.Client;

/// <content>Her model, her shadow and her presents.</content>
public partial class KvChibiChara
{
    public const string c_ASSET_BUNDLE_FORMAT = "chibichara/idol_sd_{0:000}", c_MAIN_TEMPLATE_FORMAT = "idol_sd_{0:000}";
    private const string c_TEMPLATE_PATH = "Prefab/ChibiChara", c_ROOT_OBJECT = "root", c_EFFECT = "Effect";

    private KvChibiBundle? mbrBundle;
    /// <summary>
    /// Read only at the moment of release, so a change after Unload has no effect.
    /// </summary>
    private bool mbrUnloadAllLoadedObjects = true;

    /// <summary>Calls back in a later frame, when all that was asked for is there; never once the parent is gone.</summary>
    /// <param name="bBirthday">On her birthday she stands among presents.</param>
    public static void Load(SceneObject pParent, KvMasterCharacter pMstChara, Action<KvChibiChara>? cbOnLoaded, bool bShadow = false,
        bool bBirthday = false) => KvResourceManager.LoadResourceAsync<SceneObject>(c_TEMPLATE_PATH, template =>
    {
        if (pParent == null) return;
        var chibi = template.Copy().Get<KvChibiChara>()!;
        chibi.Object.SetParent(pParent);
        chibi.Initialize(pMstChara, cbOnLoaded, bShadow, bBirthday);
    });

    /// <summary>Loads at once; each subscriber gets her, however late he comes.</summary>
    public static Observable<KvChibiChara> LoadAsObservable(SceneObject parent, KvMasterCharacter masterCharacter,
        bool enableShadow = false, bool enableBirthdayEffect = false)
    {
        // The subject keeps her and the completion for late subscribers. If the parent is gone
        // before the template arrives, Load drops the callback, and the stream neither gives a
        // value nor ends.
        var loaded = new ReplaySubject<KvChibiChara>(1);
        Load(parent, masterCharacter, chibi =>
        {
            loaded.OnNext(chibi);
            loaded.OnCompleted();
        }, enableShadow, enableBirthdayEffect);
        return loaded;
    }

    /// <summary>
    /// Id 7 with IDLE2 gives idol_sd_007_idle2. The model's clips must bear these names, or
    /// TakeModel finds no state for them.
    /// </summary>
    public static string GetClipName(int sCharacterId, eCHIBICHARA_ANIM eAnim) =>
        $"{string.Format(c_MAIN_TEMPLATE_FORMAT, sCharacterId)}_{eAnim.ToString().ToLowerInvariant()}";

    /// <summary>Whether her pictures go with the bundle.</summary>
    public void SetUnloadAllLoadedObjects(bool bUnload) => mbrUnloadAllLoadedObjects = bUnload;

    /// <summary>Gives back her share of the bundle, as her destruction does.</summary>
    public void Unload() => mbrBundle?.Release(mbrUnloadAllLoadedObjects);

    /// <summary>
    /// Does nothing more after an explicit Unload, because KvChibiBundle.Release returns at once
    /// for a user already off its list.
    /// </summary>
    protected override void OnDestroyed() => Unload();

    private void Initialize(KvMasterCharacter pMstChara, Action<KvChibiChara>? cbOnLoaded, bool bShadow, bool bBirthday)
    {
        // Must come first: LoadProps and TakeModel both read it.
        mbrMstChara = pMstChara;
        // The model counts 1 and each extra 1 more, so shadow and birthday together make 3. The
        // count is complete before anything is asked for, since LoadProps may call Arrive straight
        // away.
        int id = pMstChara.masterCharacterId, pending = 1 + (bShadow ? 1 : 0) + (bBirthday ? 1 : 0);
        if (bBirthday) LoadProps(Arrive);
        if (bShadow)
            KvChibiCharaShadow.Load(Object, shadow =>
            {
                mbrShadow = shadow;
                Arrive();
            });
        mbrBundle = new(string.Format(c_ASSET_BUNDLE_FORMAT, id), string.Format(c_MAIN_TEMPLATE_FORMAT, id), model =>
        {
            TakeModel(model);
            Arrive();
        });

        void Arrive()
        {
            if (--pending > 0) return;
            // The canvas root comes with the model, so the shadow, which hangs on her own object
            // until now, can move there only after both have arrived.
            mbrShadow?.Object.SetParent(mbrCanvasRoot.Object);
            mbrShadow?.Object.PlaceFirst();
            cbOnLoaded?.Invoke(this);
        }
    }

    private void TakeModel(SceneObject pModel)
    {
        // The model needs a KvClipAnimation, a root with a Canvas and, found from that root, an
        // Effect with a Canvas; later code uses them without null checks.
        pModel.SetParent(Object);
        var root = pModel.Find(c_ROOT_OBJECT)!;
        mbrAnim = pModel.Get<KvClipAnimation>()!;
        mbrEffect = root.Find(c_EFFECT)!;
        mbrCanvasRoot = root.Get<Canvas>()!;
        mbrCanvasEffect = mbrEffect.Get<Canvas>()!;
        // CurrentState indexes this array by the enum's number, so the enum's values must run from
        // 0 without gaps.
        mbrAnimStates = [.. Enum.GetValues<eCHIBICHARA_ANIM>().Select(x => mbrAnim.objAnim[GetClipName(mbrMstChara.masterCharacterId, x)])];
        mbrAnim.objAnim.Default = mbrAnimStates[(int)eCHIBICHARA_ANIM.IDLE2]?.Clip;
    }

    private void LoadProps(Action cbOnLoaded)
    {
        var today = KvMasterManager.GetMasterData<KvMasterBirthdayChibicharaAssets>().Values
            .FirstOrDefault(row => row.characterId == mbrMstChara.masterCharacterId && row.IsInTimeRange());
        if (today is null)
        {
            // No row for her today still counts as an arrival; otherwise pending would stay above
            // 0 and the caller would wait for ever.
            cbOnLoaded();
            return;
        }
        KvResourceManager.LoadResourceAsync<SceneObject>(KvChibiCharaProp.c_PRESENT_BOX_TEMPLATE_PATH, template =>
        {
            // She may have been destroyed while the template was loading.
            if (IsDestroyed) return;
            mbrChibicharaProp = template.Copy(Object).Get<KvChibiCharaProp>()!;
            mbrChibicharaProp.SetUp(today.characterId, today.imagePath);
            mbrChibicharaProp.Object.PlaceFirst();
            mbrChibicharaProp.ShowConfettiParticle();
            cbOnLoaded();
        });
    }
}
