namespace Troupe.Client;

/// <content>An idol's missions above the road, and her step to the next one.</content>
public sealed partial class KvScreenZorviWay
{
    private KvScreenZorviWayMission? idolMission;
    private KvWaitToken? cacheWaitToken;

    /// <summary>Whose missions the player has come to from reward to reward, while the road beneath still stands as it was.</summary>
    private KvMasterCharacter? guest;

    public void CbBack()
    {
        if (!view.IsTheMissionDisplayed())
        {
            KvScreenZorviWayDomain.BackScreen();
            return;
        }
        if (IsDisplayMissionList()) DestroyScreenMission();
        thisScreen.OnBackKeyPressed(CbBack);
    }

    public bool IsDisplayMissionList() => idolMission != null && idolMission.IsDisplayMissionList();

    public void CreateMissionScreen(int sCharacterIndex, KvMasterCharacter pCharacter, KvScreenZorviWayCharacterInfo pCharacterInfo,
        bool bIsPlayPopUpMission, KvResponseClearedMissions? pOpenClearMissions)
    {
        view.SetBlurEnable(true);
        view.SetActiveHeader(false);
        // The blurred still is taken from this frame, which still has the road.
        cacheWaitToken = KvWait.WaitFrame(1, () =>
        {
            view.ShowMissionView();
            pOpenClearMissions?.RequestMissionAchieveDialogs();
        });
        CreateIdolMission(view.GetMissionParent(), pCharacter, pCharacterInfo, CbBack,
            cleared => CbNextStep(sCharacterIndex, pCharacterInfo, pCharacter, cleared), bIsPlayPopUpMission);
    }

    public void CreateIdolMission(SceneObject pParent, KvMasterCharacter pCharacter, KvScreenZorviWayCharacterInfo pCharacterInfo,
        Action cbBack, Action<KvResponseClearedMissions?> cbNextStepAction, bool bIsPlayPopUpMission)
    {
        if (idolMission != null) return;
        idolMission = KvScreenZorviWayMission.Create(pParent, pCharacter, pCharacterInfo, cbBack, cbNextStepAction, bIsPlayPopUpMission);
        idolMission.FindNextReward = () =>
            domain.FindNextReward(pCharacter) is { } next ? cleared => ShowGuest(next, false, cleared) : null;
    }

    /// <summary>Puts her missions in the place of those that are shown, without the way over the road.</summary>
    private void ShowGuest(KvMasterCharacter idol, bool hasStepped, KvResponseClearedMissions? cleared)
    {
        guest = idol;
        DeleteIdolMission();
        CreateIdolMission(view.GetMissionParent(), idol, InfoOf(idol), CbBack, next =>
        {
            if (InfoOf(idol).GetCurrentMissionInfo().HasGivenRewards()) TellOfTheEnd(next);
            else ShowGuest(idol, true, next);
        }, hasStepped);
        // The roads' own missions get no dialog here: the player is led from one of their rewards to the next.
        string[] known = KvResponseClearedMissions.IgnoreTypesDefault;
        cleared?.RequestBeginnerAndComebackMissionAchieveDialog(known, () => cleared.RequestMissionAchievementDialogNormal(known));
    }

    public void DeleteIdolMission()
    {
        Destroy(idolMission?.Object);
        idolMission = null;
    }

    public void DestroyScreenMission()
    {
        view.SetBlurEnable(false);
        view.HideMissionView();
        view.SetActiveHeader(true);
        DeleteIdolMission();
        if (guest is not null) LayRoadOf(guest);
        else foreach (var pair in chibiCharas) pair.PlayChibiCharaAnimation(eCHIBICHARA_ANIM.IDLE2, ClipWrap.Loop, null);
        guest = null;
        ShowGifts();
    }

    /// <summary>Anew, with all that has been received since; the ring turns to her unit.</summary>
    private void LayRoadOf(KvMasterCharacter idol)
    {
        var logo = unitListItems.Where(item => domain.GetMasterUnit(item.GetItemIndex()).keyId == idol.unitId)
            .MinBy(item => MathF.Abs(item.GetPositionInContentSpace().Y))!;
        view.PlaceUnitList(logo);
        domain.SetSelecetedUnitIndex(logo.GetItemIndex());
        Refresh();
    }

    /// <summary>
    /// A reward is received and her road has gone on already: the next step lights up, she jumps there and its mission opens.
    /// </summary>
    public void CbNextStep(int sCharacterIndex, KvScreenZorviWayCharacterInfo pCharacterInfo, KvMasterCharacter pCharacter,
        KvResponseClearedMissions? pClearedMissions)
    {
        var mission = pCharacterInfo.GetCurrentMissionInfo();
        int step = pCharacterInfo.GetMissionProgress();
        var pair = chibiCharas[sCharacterIndex];
        pair.SetActiveAchivementIcon(false);
        if (mission.HasGivenRewards())
        {
            TellOfTheEnd(pClearedMissions);
            PlayStepAnim(FindStep(sCharacterIndex, step), mission, step < 1);
            return;
        }

        DestroyScreenMission();
        view.SetActiveScrollBarrier(true);
        if (FindStep(sCharacterIndex, step) is { } next) next.PlayReleaseAnimation(Jump);
        else Jump();

        void Jump()
        {
            PlayStepAnim(FindStep(sCharacterIndex, step - 1), pCharacterInfo.GetMissionInfo(step - 1), step - 1 < 1);
            pair.PlayRootJumpAnim();
            pair.PlayChibiCharaAnimation(eCHIBICHARA_ANIM.JUMP, ClipWrap.Once, Rejoice);
            var chibi = pair.GetMainChibiCharaObj();
            var target = CalcStepPosition(sCharacterIndex, step);
            var way = KvScreenZorviWayDomain.CalcChibiCharaMoveDistance(chibi.Position, target);
            view.PlayChibiCharaMoveAnim(chibi, chibi.LocalPosition, chibi.LocalPosition + way);
            if (view.OverhangAt(target) is > 0 and var overhang) view.ScrollStepContent(new(-overhang, 0, 0));
        }

        void Rejoice()
        {
            pair.SetActiveAchivementIcon(pCharacterInfo.CanReciveRewards());
            pair.PlayChibiCharaAnimation(eCHIBICHARA_ANIM.BANZAI_JUMP, ClipWrap.Once, () =>
            {
                view.SetActiveScrollBarrier(false);
                CreateMissionScreen(sCharacterIndex, pCharacter, pCharacterInfo, true, pClearedMissions);
            });
        }
    }

    private void TellOfTheEnd(KvResponseClearedMissions? cleared)
    {
        KvDialogMessageWindow.SetTexts("", KvScreenZorviWayDomain.GetLastMissionMessage());
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.SetOnPopDownEnd(() =>
        {
            if (IsDestroyed) return;
            DestroyScreenMission();
            thisScreen.OnBackKeyPressed(CbBack);
            cleared?.RequestMissionAchieveDialogs();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }
}
