/*
 * Runs a lesson's show as a chain: StartLessonEffect, Train, ShowResult, Stamp, ChangeCostume,
 * ShowReward. Most steps hand the next one over as a callback, but the result waits for a tap
 * before Stamp. SkipLessonEffect handles the taps and goes by lessonState, which the steps set as
 * they begin. The card already holds the server's answer when the chain starts, so the counts and
 * parameters shown are the new ones. TutorialPressStamped is a path of its own, which stamps cells
 * without banner or training.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <content>A lesson as it is seen: banner, training, result, stamp, perhaps the costume change, and the reward.</content>
public partial class KvScreenSpecialLesson
{
    /// <summary>The cell that the tutorial stamps next, counted from 1.</summary>
    private int tutorialStampCount = 2;

    /// <summary>
    /// SkipLessonEffect chooses by this value. NON is the default, set again once stamping is over,
    /// and a tap does nothing in it.
    /// </summary>
    private enum eLESSON_STATE { NON, LESSON_START, LESSON_ANIMATUIN = 4, LESSON_END, STAMP_AND_COUNTING }

    private const float c_LESSON_EFFECT_SKIP_DELAY_TIME = 0.8f, c_BGM_FADE_OUT_TIME = 1, c_TUTORIAL_STAMP_TIME = 0.3f;
    private const float c_CHIBICHARA_PARENT_SCALE = 0.95f, c_CHIBICHARA_LESSON_SCALE = 1.45f, c_BACKGROUND_LESSON_SCALE = 1.15f;
    private static readonly Vector3 c_CHIBICHARA_DEFAULT_POS = new(177, -117, 0), c_CHIBICHARA_LESSON_POS = new(0, -77, 0);
    /// <summary>
    /// Indexed by the lesson type's value, in the same order as c_LessonTypeStringArray: vocal,
    /// dance, visual.
    /// </summary>
    private static readonly AnimationSeCueType[] c_LESSON_SOUNDS =
        [AnimationSeCueType.SE_ANI_SPLS_005_3, AnimationSeCueType.SE_ANI_SPLS_005_2, AnimationSeCueType.SE_ANI_SPLS_005];

    [Set] public KvScreenSpecialLessonStartUI startUi;
    [Set] public KvScreenSpecialLessonEndUI endUi;
    [Set] public KvScreenSpecialLessonChangeEffect changeEffect;

    /// <summary>What surrounds her while she trains, by type.</summary>
    [Set] public List<SceneObject> inLessonLabels = [];

    private eLESSON_STATE lessonState;
    private SceneObject? currentShowUi;
    private KvAudioSource? lessonSe;

    private void SetActiveUI(SceneObject? pPanel)
    {
        // The old panel is hidden before the new one is shown, so passing the panel that is
        // already up leaves it visible.
        currentShowUi?.Active = false;
        currentShowUi = pPanel;
        pPanel?.Active = true;
    }

    private void Stage(Vector3 place, float chibiScale, float backgroundScale)
    {
        targetChara.Object.LocalPosition = place;
        targetChara.chibiCharaParent.Scale = new(chibiScale, chibiScale, 1);
        backgroundImage.Object.Scale = new(backgroundScale, backgroundScale, 1);
    }

    private void ReturnToTheBook()
    {
        SetActiveUI(lessonTopPanel);
        Stage(c_CHIBICHARA_DEFAULT_POS, c_CHIBICHARA_PARENT_SCALE, 1);
        targetChara.PlaySpeakIdleAnim();
    }

    private void StartLessonEffect()
    {
        lessonState = eLESSON_STATE.LESSON_START;
        skipButton.Object.Active = true;
        Stage(c_CHIBICHARA_LESSON_POS, c_CHIBICHARA_LESSON_SCALE, c_BACKGROUND_LESSON_SCALE);
        targetChara.PlayIdleAnim();
        SetActiveUI(startUi.Object);
        startUi.PlayLessonStartEffet(selectedLessonType, Train);
    }

    private void Train()
    {
        lessonState = eLESSON_STATE.LESSON_ANIMATUIN;
        SetActiveUI(null);
        inLessonLabels.ShowOnly((int)selectedLessonType);
        lessonSe = KvUIAudioPlayer.PlayAnimationSe(c_LESSON_SOUNDS[(int)selectedLessonType], bIsLoop: true);
        targetChara.PlayLessonAnim(selectedLessonType, ShowResult);
    }

    private void ShowResult()
    {
        // Reached when the training animation ends, or straight from a tap during the banner or
        // the training. After a tap on the banner Train has not run, so there may be no lesson
        // sound to stop.
        lessonState = eLESSON_STATE.LESSON_END;
        StopLessonSe();
        inLessonLabels.ShowOnly(-1);
        SetActiveUI(endUi.Object);
        endUi.PlayLessonEndEffect(selectedLessonType);
        targetChara.PlayLessonEndAnim(false);
    }

    private void StopLessonSe()
    {
        if (lessonSe != null) lessonSe.Stop(0.1f);
        lessonSe = null;
    }

    private void Stamp()
    {
        lessonState = eLESSON_STATE.STAMP_AND_COUNTING;
        endUi.StopLessonEndEffect();
        ReturnToTheBook();
        lessonButtons.Show(eSP_LESSON_TYPE.NON);
        // With a costume change to come, the title and menus stay hidden; the callback in
        // ChangeCostume brings them back.
        systemUiParent.Active = cardChengeSet is null;
        scheduleBook.UpdateIdolStatesUi(GetTargetUserCard(), false);
        scheduleBook.OrderStampedAndCountingAnim(ChangeCostume);
    }

    private void ChangeCostume()
    {
        lessonState = eLESSON_STATE.NON;
        if (cardChengeSet is null)
        {
            ShowReward();
            return;
        }
        KvUIAudioPlayer.StopBgm(c_BGM_FADE_OUT_TIME);
        changeEffect.PlayChangeEffect(GetTargetUserCard(), cardChengeSet, () =>
        {
            // Cleared so that the next lesson, which may change nothing, does not play the costume
            // change again.
            cardChengeSet = null;
            systemUiParent.Active = true;
            scheduleBook.UpdateIdolStatesUi(GetTargetUserCard(), true);
            scheduleBook.UpdateChangeCountUi(GetTargetUserCard());
            ShowReward();
        });
    }

    private void ShowReward()
    {
        skipButton.Object.Active = touchBlocker.Active = false;
        if (KvTutorialManager.IsInTutorial())
        {
            tutorialManager.CheckTutorial();
            return;
        }
        Action announceMissions = clearedMissions.RequestMissionAchieveDialogs;
        // The counts include this lesson already, so the cell just stamped is one below the total:
        // after the fifth lesson it is index 4.
        var rewards = GetRewardList((int)spLessonCellList[GetTotalLessonedCount(eSP_LESSON_TYPE.ALL) - 1].keyId);
        // The missions are announced when the reward dialog closes, or at once if there is none,
        // so that the two do not compete.
        if (StageRewardDialog(rewards, announceMissions) is { } dialog) KvUIManager.ReqDialog(dialog);
        else announceMissions();
    }

    /// <summary>The dialog that tells of a cell's rewards, with its inputs set; null when there is nothing to tell.</summary>
    private eDIALOGPATHTYPE? StageRewardDialog(List<KvMasterSpLessonCellRewards> rewards, Action cbOnClose)
    {
        var card = GetTargetUserCard();
        // Only the first reward decides the dialog, and the tests below run in order of
        // precedence: song, special performance, live costume, changed idol, and the plain list of
        // presents for the rest. An empty list gives no dialog.
        if (rewards is not [var first, ..]) return null;
        if (SearchItemMajorTypeEnum(first.itemType) == eMAJOR_ITEM.SONG)
        {
            // A song reward for which the server's answer released no song is not announced.
            if (releaseSongList.Count == 0) return null;
            KvDialogReleaseSong.SetInputParam(releaseSongList[0].id, cbOnClose);
            return eDIALOGPATHTYPE.RELEASE_SONG;
        }
        if (first.itemId == (int)eITEM_TYPE.SP_PERFORMANCE)
        {
            KvDialogSpPerformanceRelease.SetUserCard(card);
            KvDialogSpPerformanceRelease.SetCloseCallback(cbOnClose);
            return eDIALOGPATHTYPE.SP_PERFORMANCE_RELEASE;
        }
        var dresses = card.GetMasterCard().FindRelatedLiveCostumes().Where(row => row.unlockItemId == first.itemId).ToList();
        if (dresses.Count > 0)
        {
            KvDialogReleaseLiveCostume.SetInputParameter(dresses.ConvertAll(row => row.characterLiveCostumeId), cbOnClose);
            return eDIALOGPATHTYPE.RELEASE_LIVE_COSTUME;
        }
        if (doCostumeChangeLesson)
        {
            KvDialogSpecialLessonChangedIdol.SetChangedIdolData(card);
            KvDialogSpecialLessonChangedIdol.SetCloseCallback(cbOnClose);
            return eDIALOGPATHTYPE.SPECIAL_LESSON_CHANGED_IDOL;
        }
        KvDialogSpecialLessonPresent.SetDisplayParam(rewards, KvDialogSpecialLessonPresent.eDIALOG_TYPE.RECEIVE_REWARD, cbOnClose);
        return eDIALOGPATHTYPE.SPECIAL_LESSON_PRESENT;
    }

    /// <summary>Stamps one cell after the other until a single ordinary lesson is left. The server learns of it with that one.</summary>
    public void TutorialPressStamped(Action cbDone)
    {
        // The field is raised at once, so each call has its own cell number. With ten ordinary
        // lessons, the first call stamps cell 2 and leaves a rest of 8; the calls go on to cell 9,
        // where the rest is 1, no further call is made, and that cell's callback runs cbDone.
        int stamped = tutorialStampCount++, rest = FindNormalLessonMenuList(eSP_LESSON_TYPE.ALL).Count - stamped;
        scheduleBook.TutorialStampedAndCountAnim(stamped, () =>
        {
            var done = GetTargetUserCard().spLesson;
            // Vocal is counted up until one lesson remains, then dance until none does, then
            // visual. This holds back a vocal lesson, the type whose button
            // GetTutorialTargetLessonButton returns.
            if (lessonButtons[eSP_LESSON_TYPE.VOCAL].GetRemaindLessonCount() > 1) done.vocalLessonsCount++;
            else if (lessonButtons[eSP_LESSON_TYPE.DANCE].GetRemaindLessonCount() > 0) done.danceLessonsCount++;
            else done.visualLessonsCount++;
            scheduleBook.UpdateIdolStatesUi(GetTargetUserCard(), false);
            lessonButtons.Show(eSP_LESSON_TYPE.NON);
            if (rest <= 1) cbDone();
        });
        if (rest > 1) KvWait.WaitSeconds(c_TUTORIAL_STAMP_TIME, () => TutorialPressStamped(cbDone));
    }

    private void SkipLessonEffect()
    {
        switch (lessonState)
        {
            case eLESSON_STATE.LESSON_START or eLESSON_STATE.LESSON_ANIMATUIN:
                // A second tap must not wipe the result away before it has been read.
                startUi.StopEffect();
                skipButton.Object.Active = false;
                // Must come before the wait below, which it would otherwise cancel, leaving the
                // skip button hidden.
                KvWait.StopAll();
                KvWait.WaitSeconds(c_LESSON_EFFECT_SKIP_DELAY_TIME, () =>
                {
                    // The screen may be gone when the 0.8 seconds are over.
                    if (!IsDestroyed) skipButton.Object.Active = true;
                });
                ShowResult();
                break;
            case eLESSON_STATE.LESSON_END: Stamp(); break;
            case eLESSON_STATE.STAMP_AND_COUNTING: scheduleBook.SkipStampedAndCountingAnim(); break;
        }
    }
}
