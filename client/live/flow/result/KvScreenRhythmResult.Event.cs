/*
 * Carries the result of an event's live on from the score to the event's panel. OnFrame passes
 * StepEvent the states it does not handle itself, and a tap during EVENT_WAIT_TAP sets the
 * exchange of the two panels going. Experience and then the reward are counted by eventResultUi,
 * whose countState tells when each count is over. ACTIVATE_OK hands control back to the main page,
 * which calls ApplyEventLive, and StoreEventResult follows when OK is pressed.
 */
namespace Troupe.Client;

/// <content>After an event's live the score slides away, and experience and the event's points count up in its place.</content>
public partial class KvScreenRhythmResult
{
    [Set] public KvScreenRhythmResultGetEventPoint eventResultUi;
    [Set] public SceneObject liveResult;
    [Set] public KvAnimPlayer switchOutLiveResultAnim, switchInEventResultAnim;

    private bool HasPanelEnded => eventResultUi.countState == KvScreenRhythmResultGetEventPoint.eCOUNT_STATE.END_COUNT;

    /// <summary>For a clip of the event's panel that ends the counting by itself.</summary>
    public void _CompletedCountEventPoint() => nowState = eState.ACTIVATE_OK;

    /// <summary>The button only shows that a tap goes on: the tap is the skip button's.</summary>
    private void WaitForEventTap()
    {
        buttonOK.Object.Active = true;
        buttonOK.Enabled = false;
        nowState = eState.EVENT_WAIT_TAP;
    }

    /// <summary>
    /// States without a case, such as EVENT_SWITCHING_UI, simply wait: a tap or the end of an
    /// animation moves them on.
    /// </summary>
    private void StepEvent()
    {
        switch (nowState)
        {
            case eState.EVENT_SKIP_WAIT_TAP:
                eventResultUi.Object.Active = true;
                buttonOK.Object.Active = false;
                nowState = eState.EVENT_SWITCHING_UI;
                switchOutLiveResultAnim.SetOnEndAll(() =>
                {
                    liveResult.Active = false;
                    switchInEventResultAnim.PlayAll();
                });
                // The counting starts only when the panel has slid in. Both end handlers are set
                // before the first animation plays, as the one starts the other.
                switchInEventResultAnim.SetOnEndAll(() => BeginCounting(eState.EVENT_COUNT_EXP));
                switchOutLiveResultAnim.PlayAll();
                break;
            case eState.EVENT_COUNT_EXP:
                eventResultUi.ProcessCountExp();
                if (HasPanelEnded) nowState = eState.EVENT_SKIP_EXP;
                break;
            // Reached by a tap and by the count's own end alike. If the panel has not ended after
            // the skip, counting goes on; otherwise the reward's counter is set up from zero.
            case eState.EVENT_SKIP_EXP:
                eventResultUi.SkipCountExpProcess();
                nowState = eState.EVENT_COUNT_EXP;
                if (!HasPanelEnded) break;
                eventResultUi.InitValueCounter(0, eventResultUi.CalcRewardValueCounterToValue());
                BeginCounting(eState.EVENT_COUNT_REWARD);
                break;
            case eState.EVENT_COUNT_REWARD:
                eventResultUi.ProcessCountReward();
                if (HasPanelEnded) nowState = eState.EVENT_SKIP_REWARD;
                break;
            case eState.EVENT_SKIP_REWARD:
                eventResultUi.SkipCountRewardProcess();
                nowState = HasPanelEnded ? eState.ACTIVATE_OK : eState.EVENT_COUNT_REWARD;
                break;
        }
    }

    private void BeginCounting(eState eCounting)
    {
        // The panel still stands at END_COUNT after the experience; without this reset the count
        // of the reward would be over in its first frame.
        eventResultUi.countState = KvScreenRhythmResultGetEventPoint.eCOUNT_STATE.COUNTING;
        nowState = eCounting;
    }

    /// <summary>No page of rewards follows, so this one takes the player's gains over. Only a new level releases songs.</summary>
    private void ApplyEventLive()
    {
        // Compared before ApplyToPlayer, since the new level can only be told while the player's
        // data still holds the old one.
        bool isLevelUp = KvUserData.GetUserDataCommon().Level.Value < input.LiveEnding.user.level;
        input.ApplyToPlayer(isLevelUp, () =>
        {
            if (isLevelUp) input.ShowReleasedSongs(null);
        });
    }

    private void StoreEventResult()
    {
        var marathon = input.LiveEnding.user.marathon;
        KvScreenWorkGroup.UpdateMarathonTotalPoint(marathon.totalPoint);
        KvEventContainer.I.SetMarathonUserDetail(marathon, false, false);
        // An endAt of 0 means that there is no appeal time to show, and one that has already run
        // out is passed over too.
        if (marathon.appealTime is { endAt: > 0 } after && KvDef.GetCurrentClientTime() < after.endAt)
        {
            KvScreenMarathonAppealTime.SetInputParam(KvScreenDef.eSCREENPATHTYPE.MARATHON_TOP,
                KvEventContainer.I.LatestMarathonDetail?.user.marathon.appealTime, after, KvDef.eEVENT_STAGE_TYPE.EVENT_STAGE);
        }
    }
}
