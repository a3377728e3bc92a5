using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>What the older stage screens do alike. They belong to runs on the main quest's screen, and follow its auto mode.</summary>
public static class KvOlderStage
{
    /// <summary>Until the button is pressed, or auto mode has been on for so long without a break; and no screen change runs.</summary>
    public static async Task PressOrAuto(KvButtonFast pButton, float fSeconds, CancellationToken ct)
    {
        bool isPressed = false;
        using var listening = pButton.OnClickUpAsObservable().Subscribe(_ => isPressed = true);
        for (float waited = 0; !isPressed && waited < fSeconds; waited = KvWorkAutoMode.IsAuto ? waited + Time.Delta : 0)
            await Frames.Next(ct);
        await Frames.Until(() => KvUIManager.I!.InternalIsIdle(), ct);
    }

    /// <summary>Plays a show that each tap hurries, and waits at its end.</summary>
    public static async Task PlayShow(KvEventStageEffectManager pShow, KvButtonFast pButton, float fAutoSeconds, CancellationToken ct)
    {
        pShow.Play();
        using (pButton.OnClickUpAsObservable().Subscribe(_ => pShow.Skip())) await Frames.Until(() => !pShow.IsPlaying(), ct);
        await PressOrAuto(pButton, fAutoSeconds, ct);
        KvUIAudioPlayer.StopSe(0);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
    }

    /// <summary>Shows a picture behind a screen for as long as that lives.</summary>
    public static void ShowBackground(Component pScreen, Sprite? pSprite)
    {
        if (pSprite == null) return;
        KvCommonBgManager.I?.ShowImageBackground(pSprite);
        pScreen.Lifetime.Register(() =>
        {
            if (KvCommonBgManager.I != null) KvCommonBgManager.I.HideImageBackground();
        });
    }

    /// <summary>An error handler that leaves the error to the usual windows.</summary>
    public static bool StopAutoOnError(KvAPIError _)
    {
        KvWorkAutoMode.DisableAuto();
        return false;
    }

    public static void LeaveWithoutResult()
    {
        KvScreenWorkGroup.FinishChallengeStage(null);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.WORK);
    }

    /// <summary>
    /// After an event stage: the quest's story, the appeal time, and the opening of the event's live, each only where there is one.
    /// </summary>
    /// <param name="eTop">Where to go when there is none of them.</param>
    public static void LeaveEventStage(KvResponseMarathonUserDataDetail pStanding, KvResponseEventAppealTime? pAppealTime, int sQuestId,
        eSCREENPATHTYPE eTop)
    {
        var stored = KvStage.Detail.user;
        var before = stored.marathon.appealTime;
        var next = eTop;
        KvEventContainer.I.SetMarathonUserDetail(pStanding, KvStage.IsElected(pAppealTime), true);
        if (pStanding.eventLive.levelId != -1)
        {
            KvScreenMarathonStageOpening.SetInputParameter(stored);
            next = eSCREENPATHTYPE.MARATHON_STAGE_OPENING;
        }
        if (KvStage.IsElected(pAppealTime))
        {
            KvScreenMarathonAppealTime.SetInputParam(next, before, pAppealTime, eEVENT_STAGE_TYPE.EVENT_STAGE);
            next = eSCREENPATHTYPE.EVENT_APPEAL_TIME;
        }
        if (FindDramaIdByQuestId(eCHARAGEKI.MARATHON_QUEST_AFTER, sQuestId, -1) is var drama and not -1)
        {
            KvScreenCharageki.SetInputParam(new KvCharagekiInputParam
            {
                dramaId = drama, nextScreen = next, charagekiType = KvScreenCharageki.eCHARAGEKITYPE.DRAMA_ID, checkIsNew = true,
            });
            next = eSCREENPATHTYPE.CHARAGEKI;
        }
        KvUIManager.ReqScreen(next);
    }
}
