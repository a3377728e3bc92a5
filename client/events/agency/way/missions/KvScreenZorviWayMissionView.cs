/*
 * Shows either the mission list or the achievement panel, with the idol's chibi beside them and
 * the rarity effect above. SlideList moves the list both in and out, and the panel appears only
 * once the list has slid away. The chibi loads asynchronously: until CreateChibiChara's callback
 * has set chibiChara, animations asked for are dropped and the header's back button does nothing.
 */
namespace Troupe.Client;

/// <summary>An idol in her spotlight, beside either her missions or the panel that tells of a reward.</summary>
public sealed class KvScreenZorviWayMissionView : Component
{
    /// <summary>The list never begins nearer to its end than this.</summary>
    private const int c_MISSION_INDEX_FROM_END = 3;

    [Set] public KvScrollListFast missionList;
    [Set] public KvAnimPlayer missionListAnimPlayer;
    [Set] public KvScreenZorviWayMissionAchievementView achievementView;
    [Set] public KvClipAnimation achievementAnimation;
    [Set] public SceneObject chibicharaParent, header, effectParent;
    [Set] public Image[] spotLightImages = [];
    [Set] public KvScreenZorviWayRarityUp rarityUpTemplate;
    public List<eCHIBICHARA_ANIM> chibiCharaAnimTypes = [];

    private KvChibiChara? chibiChara;
    private KvUIScreenTitle? titleHeader;
    private KvScreenZorviWayRarityUp? rarityUpEffect;

    public SceneObject GetEffectParent() => effectParent;

    /// <summary>There is no way back before the chibi has loaded.</summary>
    public void CreateHeader(string pLocalizeCode, Action cbBack) => titleHeader = KvUIScreenTitle.Load(header, pLocalizeCode, () =>
    {
        if (chibiChara != null) cbBack();
    }, KvDef.eSCREEN_TITLE_TYPE.STANDARD);

    public void SetTitleType(KvDef.eSCREEN_TITLE_TYPE eTitleType) => titleHeader?.SetTitleType(eTitleType);

    public void SetSpotLightColor(Color pColor)
    {
        // Takes over the hue only; each light keeps its own alpha.
        foreach (var light in spotLightImages) light.Color = pColor with { A = light.Color.A };
    }

    public KvScrollListFast CreateMissionList(int sItemNum, int sInitialiIndex)
    {
        missionList.itemNumPerGroup = sItemNum;
        // With 10 missions and index 9 the list begins at 7, the smaller of 9 and 10 - 3. With 2
        // missions the difference is -1, which Math.Max lifts to 0.
        missionList.Create(Math.Max(0, Math.Min(sInitialiIndex, sItemNum - c_MISSION_INDEX_FROM_END)));
        missionList.KeepWithinEnds();
        return missionList;
    }

    public bool IsDisplayMissionList() => missionListAnimPlayer.Object.Active;

    public void SwitchMissionList(Action cbAnimEnd)
    {
        // The list must be active before it slides in, whereas on leaving it is switched off only
        // after the slide.
        missionListAnimPlayer.Object.Active = true;
        achievementView.Object.Active = false;
        SlideList(isLeaving: false, cbAnimEnd);
    }

    public void SwitchMissionAchievement(Action cbAction) => SlideList(isLeaving: true, () =>
    {
        missionListAnimPlayer.Object.Active = false;
        achievementView.Object.Active = true;
        achievementAnimation.Play();
        cbAction();
    });

    public void CreateChibiChara(KvMasterCharacter pMasterCharacter, Action onClickUp) =>
        KvChibiChara.Load(chibicharaParent, pMasterCharacter, chibi =>
        {
            chibi.SetUnloadAllLoadedObjects(false);
            chibi.OnClickUp(onClickUp);
            // Must be set before Idle, which uses the field without a null test.
            chibiChara = chibi;
            Idle();
        });

    /// <summary>
    /// Needs at least one entry in chibiCharaAnimTypes to pick from.
    /// </summary>
    public void PlayChibiCharaRandomAnimation() =>
        PlayChibiCharaAnimation(chibiCharaAnimTypes[Loop.Random.Next(chibiCharaAnimTypes.Count)], ClipWrap.Loop);

    public void PlayChibiCharaAnimation(eCHIBICHARA_ANIM eAnim, ClipWrap eWrapMode)
    {
        chibiChara?.Stop(true);
        // The new clip starts one frame after the stop, and the view may be destroyed in between.
        // Idle is handed over as the callback, so the chibi returns to rest after the clip.
        KvWait.WaitFrame(1, () =>
        {
            if (!IsDestroyed) chibiChara?.Play(eAnim, Idle, eWrapMode);
        });
    }

    public void PlayRarityUpEffect(KvScreenZorviWayRarityUpParam pParam, Action cbEndAnim)
    {
        // Made at the first rise and reused for later ones, which is why it is switched on again
        // here and only hidden in HideRarityUpEffect.
        rarityUpEffect ??= rarityUpTemplate.Object.Copy(effectParent).Get<KvScreenZorviWayRarityUp>()!;
        rarityUpEffect.Object.Active = true;
        KvUIManager.GetCurrentScreen()?.OnBackKeyPressed(() => { });
        // Has to precede Play, because it chooses the clips that Play starts.
        rarityUpEffect.SetAnimationParam(pParam, cbEndAnim);
        rarityUpEffect.Play();
    }

    public void HideRarityUpEffect() => rarityUpEffect?.Object.Active = false;

    private void Idle()
    {
        chibiChara!.Stop(true);
        chibiChara.Play(eCHIBICHARA_ANIM.IDLE2);
    }

    private void SlideList(bool isLeaving, Action onEnd)
    {
        // One animation serves both directions, so the direction and the end callback are set anew
        // before each start.
        missionListAnimPlayer.animKeys[0].isReverse = isLeaving;
        missionListAnimPlayer.SetOnEndAll(onEnd);
        missionListAnimPlayer.PlayAll();
    }
}
