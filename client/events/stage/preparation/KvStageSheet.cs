/*
 * Builds the sheet for one attempt and keeps the player's choice of performer and boost.
 * SetUpAsync comes first, since it stores the data set and deck that the other methods read; it
 * fills the texts, makes members and boost buttons, then waits for rules, picture and voice. A tap
 * on a member or boost goes through SetPerformanceSkill or SetApButtonChecked, which store the
 * choice, mark it on the items and recalculate the expected appeal. Set-up can run again for a
 * later attempt, so it drops the old buttons, voice and rules on its way.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// What the player sees and chooses before an attempt: the stage, her unit with its performer, the boost, and the appeal to expect.
/// Its host answers the buttons.
/// </summary>
public class KvStageSheet : Component
{
    [Set] public KvButtonFast appealButton, cancelButton, helpButton;
    [Set] public Image focusIdolImage;
    [Set] public Text liveNameTextObject, spectatorsNum, expectedAppeal, staminaMinusText;
    [Set] public KvStageClock limitTextObject;
    [Set] public KvStageVoltage voltage;
    [Set] public KvCenteredList eventDeckList;
    [Set] public SceneObject firstAppealEffect, PerformanceSelectTab, apButtonListParent, apButtonClone;

    private readonly List<KvScreenChallengeStageAPButton> apButtonList = [];
    private List<KvScreenChallengeStagePreparationItem> members = [];
    private List<KvDescriptionSet> descriptionSets = [];
    private KvChallengeStageDataSet dataSet;
    private KvUserDeck eventDeck;
    /// <summary>
    /// firstApDecrement is the first attempt's discount and 0 later; voiceCharacterId is -1 while
    /// no voice is held.
    /// </summary>
    private int firstApDecrement, voiceCharacterId = -1;

    /// <summary>The performer's slot; -1 after the first attempt.</summary>
    public int PerformanceIndex { get; private set; } = -1;

    /// <summary>Null only where the stage has no boosts; then it cannot be played.</summary>
    public KvMasterEventBoosts? ApBoost { get; private set; }

    public bool IsTimeOver => limitTextObject.IsOver;

    /// <summary>
    /// False without a boost, because an ordered comparison with null gives false. With a boost of
    /// 10 and a discount of 3, having 7 is enough.
    /// </summary>
    public bool HasEnoughAp => KvUserData.GetUserDataCommon().Ap.Value >= ApBoost?.ap - firstApDecrement;

    /// <summary>Ends when the host's picture, the rules and a voice are there.</summary>
    public async Task SetUpAsync(KvChallengeStageDataSet pDataSet, KvUserDeck pDeck, bool bIsFirstPlay, CancellationToken ct)
    {
        var stage = pDataSet.stageData;
        dataSet = pDataSet;
        eventDeck = pDeck;
        firstApDecrement = bIsFirstPlay ? stage.firstTimeApDecrement : 0;
        liveNameTextObject.Content = KvStage.NameOf(dataSet.stageType, stage);
        spectatorsNum.Content = KvStage.Audience(stage.stage.acquireCompetitionExp);
        limitTextObject.Show(stage);
        voltage.Show(stage);
        firstAppealEffect.Active = firstApDecrement > 0;
        staminaMinusText.Content = KvLocalizeManager.Format(c_MARATHON__CHALLENGE_STAGE_STAMINA_MINUS, firstApDecrement);
        // Members come before the buttons: choosing the performer already recalculates the appeal,
        // on a first set-up without a boost and so as 0; the buttons then choose a boost and
        // recalculate it.
        CreateMembers(bIsFirstPlay);
        CreateApButtons();

        // The old voice goes while its character's id is still held; the next line overwrites it.
        UnloadVoice();
        voiceCharacterId = pDeck.GetCard(Loop.Random.Next(pDeck.CardCount)).GetMasterCard().characterId;
        // Voice and picture start here without being awaited, so they load while the rules are
        // fetched; both are awaited below.
        var voice = KvAwait.Done(done => KvUIAudioPlayer.RequestLiveVoice(voiceCharacterId, done, Object.Name), ct);
        var host = KvStage.LoadStanding(dataSet.GetLevelFocusCardCostume(), ct);
        DropRules();
        descriptionSets = await KvAwait.Answer<List<KvDescriptionSet>>(
            done => KvDescriptionSet.CreateList(dataSet.desctiptionType, dataSet.eventId, done), ct);
        KvStage.Show(await host, focusIdolImage);
        await voice;
    }

    private void CreateMembers(bool isFirstPlay)
    {
        eventDeckList.itemNum = eventDeck.CardCount;
        eventDeckList.Create();
        members = eventDeckList.GetListItems().ConvertAll(item => item.Get<KvScreenChallengeStagePreparationItem>()!);
        // The motivation list runs parallel to the deck's slots and needs an entry for each card.
        // After the first attempt members get no callback, so a tap can't change the performer.
        foreach (var (slot, member) in members.Index())
            member.UpdateItemUi(eventDeck.GetCard(slot), dataSet.motivationList[slot], isFirstPlay ? SetPerformanceSkill : null);
        PerformanceSelectTab.Active = isFirstPlay;
        // The centre starts as performer; -1 matches no slot and clears the marks.
        SetPerformanceSkill(isFirstPlay ? KvUserDeck.CenterPositionIndex : -1);
    }

    private void CreateApButtons()
    {
        var boosts = dataSet.apBoostList;
        apButtonList.ForEach(button => DestroyNow(button.Object));
        apButtonList.Clear();
        foreach (var (index, boost) in boosts.Index())
        {
            var button = KvDef.Create<KvScreenChallengeStageAPButton>(apButtonClone, apButtonListParent)!;
            button.SetInputParam(boost, firstApDecrement, index == 0, index == boosts.Count - 1);
            button.thisButton.OnClickUp(() => SetApButtonChecked(boost));
            apButtonList.Add(button);
        }
        // The first boost is preselected. An empty list gives null, which leaves the appeal at 0
        // and the button unusable.
        SetApButtonChecked(boosts.FirstOrDefault());
        appealButton.SetUsable(ApBoost is not null);
    }

    public void SetPerformanceSkill(int sItemIndex)
    {
        PerformanceIndex = sItemIndex;
        members.ForEach(member => member.SetPerformanceSkill(sItemIndex));
        UpdateAppealParameter();
    }

    public void SetApButtonChecked(KvMasterEventBoosts? pBoostData)
    {
        ApBoost = pBoostData;
        apButtonList.ForEach(button => button.SetCheckState(pBoostData));
        UpdateAppealParameter();
    }

    private void UpdateAppealParameter() =>
        expectedAppeal.ShowPlain(ApBoost is null ? 0 : dataSet.CalcExpectedAppeal(eventDeck, PerformanceIndex, ApBoost));

    /// <summary>One of the unit calls out as the attempt begins.</summary>
    public void PlayVoice() => KvUIAudioPlayer.PlayLiveVoice(voiceCharacterId, dataSet.GetVoiceId(), false);

    public void UnloadVoice()
    {
        // The id doubles as a flag, so a second call unloads nothing.
        if (voiceCharacterId != -1 && KvUIAudioPlayer.I != null) KvUIAudioPlayer.UnloadLiveVoice(voiceCharacterId);
        voiceCharacterId = -1;
    }

    /// <summary>Opens the rules, where the event has any; all their pages must be read.</summary>
    public void ReqDescription()
    {
        if (descriptionSets.Count == 0) return;
        KvDialogImageDescription.Open(descriptionSets);
    }

    public static void ReqRecovery()
    {
        KvDialogStaminaLpRecovery.SetRecoveryType(KvDef.eRECOVERY_TYPE.STAMINA);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.STAMINA_LP_RECOVERY);
    }

    /// <summary>Says that the stage's time has run out, and ends when that window has gone.</summary>
    /// <param name="fCloseAfter">Seconds after which it closes by itself.</param>
    public async Task TellTimeoutAsync(float? fCloseAfter, CancellationToken ct)
    {
        // The timer closes all open dialogs, walking a copy because closing may change the list.
        // That ends the wait below. If the player closes the window first, say after 2 of 5
        // seconds, the using cancels the pending timer before it can close later dialogs.
        using var closing = fCloseAfter is not { } seconds ? null : Observable.Timer(TimeSpan.FromSeconds(seconds))
            .Subscribe(_ => KvUIManager.GetCurrentDialogs()?.ToList().ForEach(dialog => dialog.CloseDialog()));
        await KvAwait.Done(done =>
        {
            KvDialogMessageWindow.SetCodes(KvStage.CodeOf(dataSet.stageType),
                KvStage.CodeOf(dataSet.stageType, c_MARATHON__CHALLENGE_STAGE_END, c_MARATHON__ENCORE_STAGE_END));
            KvDialogCommonWindowBase.SetOnPopDownEnd(done);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        }, ct);
    }

    private void DropRules() => descriptionSets.ForEach(page => page.DestroySprite());

    protected override void OnDestroyed() => DropRules();
}
