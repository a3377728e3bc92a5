/*
 * Loads one chibi under a parent object and plays animations on her by the kind of moment: idle,
 * speaking, training or celebrating. The named Play methods choose a kind and a wrap mode, and
 * PlayCharaAnim turns the kind into the chibi's own animation. Initialize must have loaded her
 * first; until then the play calls have no effect.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>Holds the chibi of the special lessons. While it is hidden she does nothing.</summary>
public class KvScreenSpecialLessonChara : Component
{
    public enum eSP_LESSON_ANIM_TYPE { IDLE2, IDLE_SPEAK, VOCAL_LESSON, DANCE_LESSON, VISUAL_LESSON, NORMAL_LESSON_END, KIZUNA_LESSON_END }

    /// <summary>
    /// PlayCharaAnim looks kinds up with the indexer, which throws for a missing key, so a new enum
    /// value needs an entry here.
    /// </summary>
    private static readonly Dictionary<eSP_LESSON_ANIM_TYPE, eCHIBICHARA_ANIM> s_CHARA_ANIM_DICT = new()
    {
        [eSP_LESSON_ANIM_TYPE.IDLE2] = eCHIBICHARA_ANIM.IDLE2,
        [eSP_LESSON_ANIM_TYPE.IDLE_SPEAK] = eCHIBICHARA_ANIM.IDLE1_SPEAK,
        [eSP_LESSON_ANIM_TYPE.VOCAL_LESSON] = eCHIBICHARA_ANIM.DANCE_SONG,
        [eSP_LESSON_ANIM_TYPE.DANCE_LESSON] = eCHIBICHARA_ANIM.DANCE,
        [eSP_LESSON_ANIM_TYPE.VISUAL_LESSON] = eCHIBICHARA_ANIM.POSE,
        [eSP_LESSON_ANIM_TYPE.NORMAL_LESSON_END] = eCHIBICHARA_ANIM.BIG_JUMP,
        [eSP_LESSON_ANIM_TYPE.KIZUNA_LESSON_END] = eCHIBICHARA_ANIM.BANZAI_JUMP,
    };

    [Set] public SceneObject chibiCharaParent;

    /// <summary>
    /// Null until the load calls back, and again after Dismiss; the calls made through it are
    /// skipped meanwhile.
    /// </summary>
    private KvChibiChara? chibiChara;

    /// <summary>She takes the place of whoever stood here.</summary>
    public void Initialize(int sCharacterId, Action cbOnLoaded)
    {
        Dismiss();
        KvChibiChara.Load(chibiCharaParent, GetMasterCharacterByMasterCharacterId(sCharacterId), chibi =>
        {
            chibiChara = chibi;
            cbOnLoaded();
        }, bShadow: true, bBirthday: true);
    }

    public void SetEnabled(bool bEnabled) => chibiChara?.SetAnimEnabled(bEnabled);

    public void HideChibiChara() => Object.Active = false;

    public void PlaySpeakIdleAnim() => PlayCharaAnim(eSP_LESSON_ANIM_TYPE.IDLE_SPEAK, null, ClipWrap.Loop);

    public void PlayIdleAnim() => PlayCharaAnim(eSP_LESSON_ANIM_TYPE.IDLE2, null, ClipWrap.Loop);

    public void PlayLessonAnim(eSP_LESSON_TYPE eType, Action cbAnimEnd)
    {
        KvWait.StopAll();
        PlayCharaAnim(eType switch
        {
            eSP_LESSON_TYPE.VISUAL => eSP_LESSON_ANIM_TYPE.VISUAL_LESSON,
            eSP_LESSON_TYPE.DANCE => eSP_LESSON_ANIM_TYPE.DANCE_LESSON,
            _ => eSP_LESSON_ANIM_TYPE.VOCAL_LESSON,
        }, cbAnimEnd, ClipWrap.Once);
    }

    public void PlayLessonEndAnim(bool bIsKizuna) =>
        PlayCharaAnim(bIsKizuna ? eSP_LESSON_ANIM_TYPE.KIZUNA_LESSON_END : eSP_LESSON_ANIM_TYPE.NORMAL_LESSON_END, null, ClipWrap.Loop);

    public void PlayCharaAnim(eSP_LESSON_ANIM_TYPE eType, Action? cbOnEnd, ClipWrap eWrap)
    {
        // When she is hidden or not loaded, nothing is played and cbOnEnd is dropped, so a caller
        // that waits for it, as the lesson show does after PlayLessonAnim, gets no call.
        if (Object.Active) chibiChara?.Play(s_CHARA_ANIM_DICT[eType], cbOnEnd, eWrap);
    }

    protected override void OnFrame() => chibiChara?.MainUpdate();

    protected override void OnDestroyed() => Dismiss();

    private void Dismiss()
    {
        if (chibiChara is null) return;
        chibiChara.Unload();
        // The shadow is an object of its own and is reached through the chibi, so it is fetched
        // and destroyed before she is.
        Destroy(chibiChara.GetShadow()?.Object);
        Destroy(chibiChara.Object);
        chibiChara = null;
    }
}
