/*
 * Loads a shadow and moves it in step with its chibi. Load copies the template, and Initialize
 * fetches the model and its clips before calling back; Play, Stop and Resume need that model, so
 * they must wait for the callback. One index, mbrCurrentAnimIndex, says which clip is in use or
 * that the shadow rests.
 */
using static Troupe.Client.eCHIBICHARA_ANIM;

namespace Troupe.Client;

/// <summary>
/// A chibi's shadow. It follows the animations in which she leaves her place, always at speed 1, and rests in all others.
/// </summary>
public class KvChibiCharaShadow : Component
{
    public const string c_ASSETBUNDLE_NAME = "chibichara/idol_sd_effect", c_MAIN_TEMPLATE_NAME = "eff_sd_shadow";
    private const string c_TEMPLATE_PATH = "Prefab/ChibiCharaShadow", c_ROOT_OBJECT = "root", c_ANIM_PREFIX = "eff_sd_shadow_anm_";

    /// <summary>
    /// The order here is also that of mbrAnimStates: DANCE is 0, POSE is 2, and an animation not
    /// listed, such as IDLE2, gives -1.
    /// </summary>
    public static readonly eCHIBICHARA_ANIM[] s_SUPPORTED_CHIBICHARA_ANIMS = [DANCE, BIG_JUMP, POSE, BANZAI_JUMP, JUMP, DANCE_SONG];

    private KvClipAnimation mbrAnim = null!;
    private ClipState?[] mbrAnimStates = [];
    private KvChibiBundle? mbrBundle;
    private SceneObject mbrRoot = null!;

    /// <summary>-1 while it rests.</summary>
    private int mbrCurrentAnimIndex = -1;

    /// <summary>
    /// The check for -1 comes first because it is no valid index. Null can also mean that the model
    /// lacks the clip.
    /// </summary>
    private ClipState? CurrentState => mbrCurrentAnimIndex < 0 ? null : mbrAnimStates[mbrCurrentAnimIndex];

    /// <summary>Calls back in a later frame; never once the parent is gone.</summary>
    public static void Load(SceneObject pParent, Action<KvChibiCharaShadow> cbOnLoaded) =>
        KvResourceManager.LoadResourceAsync<SceneObject>(c_TEMPLATE_PATH, template =>
        {
            if (pParent == null) return;
            var shadow = template.Copy().Get<KvChibiCharaShadow>()!;
            shadow.Object.SetParent(pParent);
            shadow.Initialize(() => cbOnLoaded(shadow));
        });

    public static string GetClipName(eCHIBICHARA_ANIM eAnim) => c_ANIM_PREFIX + eAnim.ToString().ToLowerInvariant();

    public void Initialize(Action cbOnReady) => mbrBundle = new(c_ASSETBUNDLE_NAME, c_MAIN_TEMPLATE_NAME, model =>
    {
        model.SetParent(Object);
        mbrAnim = model.Get<KvClipAnimation>()!;
        mbrRoot = model.Find(c_ROOT_OBJECT)!;
        mbrAnimStates = [.. s_SUPPORTED_CHIBICHARA_ANIMS.Select(x => mbrAnim.objAnim[GetClipName(x)])];
        cbOnReady();
    });

    public void Play(eCHIBICHARA_ANIM eAnim, Action? cbOnEnd, ClipWrap eWrap)
    {
        // Comes before the index changes, so that the old clip is rewound and not the new one.
        Stop(true);
        mbrCurrentAnimIndex = Array.IndexOf(s_SUPPORTED_CHIBICHARA_ANIMS, eAnim);
        if (CurrentState is not { } state)
        {
            // With no clip to drive it, the root goes back to neutral, so no offset from an
            // earlier jump remains. cbOnEnd is not called on this path.
            mbrRoot.LocalPosition = Vector3.Zero;
            mbrRoot.Scale = Vector3.One;
            mbrRoot.Angles = Vector3.Zero;
            return;
        }
        state.Wrap = eWrap;
        mbrAnim.Reset();
        mbrAnim.Play(cbOnEnd, state.Name);
    }

    public void Stop(bool bBackToStartFrame)
    {
        // The index stays as it is, so Resume can still find the same clip.
        if (bBackToStartFrame && CurrentState is { } state) state.Time = 0;
        mbrAnim.Stop();
    }

    public void Resume()
    {
        // Passes no callback, so the one given to Play is not handed over again.
        if (CurrentState is { } state) mbrAnim.Play(null, state.Name);
    }

    /// <summary>
    /// Shadows share one bundle path, so the bundle is unloaded only when its last user lets go.
    /// </summary>
    protected override void OnDestroyed() => mbrBundle?.Release(true);
}
