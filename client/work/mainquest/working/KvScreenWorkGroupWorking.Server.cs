/*
 * Makes the week's calls to the server and plays the reward they bring. Answers, pictures and
 * voice are registered with mbrAsyncLoadHelper, and MainUpdate does not leave WORKING before that
 * helper is complete, so the results use the server's figures. Once the results have been
 * announced, PlayReward chooses the item, the idol or neither and names the next state;
 * UpdateReward then runs the chosen drop until it ends and passes on to the level-ups.
 */
namespace Troupe.Client;

/// <content>Weeks of which the server must hear: those with something to win, and those before a marathon's stage.</content>
public partial class KvScreenWorkGroupWorking
{
    private const float c_AUTO_CLOSE_SECONDS = 2;
    private const int c_FIRST_COSTUME = 1;

    [Set] public KvItemDrop itemDrop;
    [Set] public KvIdolScout idolScout;

    /// <summary>
    /// Asked in SetUp to request the stage and again in LeaveWeek to start it. Both must get the
    /// same result, since LeaveWeek uses the answer that only the request stores.
    /// </summary>
    private static bool IsStageDue => Host.GetQuestModel().IsChallengeWeek() && Host.GetWorkParam().IsMarathon();

    private void RequestWorkUpdate() => Ask<KvResponseWorkUpdate>(Host.GetWorkParam().questType.GetUpdateAPI(),
        new KvRequestWorkUpdate { eventId = Host.GetWorkParam().eventId, assignments = Host.GetLog().CreateAssignments() }, answer =>
        {
            // Pairs by position, so the answer must list the characters in the order of the idol
            // models. It brings totals, not gains, and only the selected idol takes hers.
            foreach (var (idol, total) in Host.GetIdolModels().Zip(answer.characters))
                if (idol.GetIsSelected()) idol.GetMotivationNext().Set(total.motivation);
            // Only the first reward is prepared; an empty list leaves both drops as they are.
            if (answer.rewards is [var reward, ..]) Prepare(reward);
        });

    private void RequestChallengeStage() => Ask<KvResponseMarathonChallengeStage>(KvAPIDef.eAPITYPE.MARATHON_CHALLENGE_STAGE_POST,
        new KvRequestChallengeStageStart { marathonId = Host.GetWorkParam().eventId, weekNum = Host.GetQuestModel().CalcWeekNumber() },
        Host.GetQuestModel().SetResponseChallengeStageMarathon);

    /// <summary>
    /// A failure turns auto mode off, so that the run does not play on by itself, and returns false
    /// to leave the error to the usual windows.
    /// </summary>
    private void Ask<T>(KvAPIDef.eAPITYPE call, object request, Action<T> take) where T : new() =>
        KvAPIManager.ReqAPI(call, mbrAsyncLoadHelper.Register<T>(answer =>
        {
            // The answer can come after the screen is gone, and take would then work on destroyed
            // objects.
            if (IsDestroyed) return;
            // A retry may have left one.
            if (KvLoadingManager.IsAnyLoadingObject()) KvLoadingManager.HideAllLoading();
            take(answer);
        }), request, _ =>
        {
            KvWorkAutoMode.DisableAuto();
            return false;
        });

    /// <summary>A reward whose rows are missing is not shown; it waits in the present box all the same.</summary>
    private void Prepare(KvResponseWorkUpdateReward reward)
    {
        var kind = KvDef.SearchItemMajorTypeEnum(reward.itemType);
        if (kind == KvDef.eMAJOR_ITEM.ITEM && KvMasterManager.GetMasterData<KvMasterItems>().TryGetValue(reward.itemId, out var item))
            item.GetSpriteIcon(mbrAsyncLoadHelper.Register<Sprite?>(icon => itemDrop.SetItem(icon, item.name, reward.quantity)));
        // Items, handled above, leave here too; only a card with a known row goes on.
        if (kind != KvDef.eMAJOR_ITEM.CARD || !KvMasterManager.GetMasterData<KvMasterCard>().TryGetValue(reward.itemId, out var card))
            return;

        var words = KvMasterManager.GetMasterData<KvMasterWords>().Values.FirstOrDefault(row =>
            row.targetId == card.characterId && row.scene == KvIdolScout.c_CHARA_WORD_SCENE && row.targetType == "Character");
        var costume = KvMasterManager.GetMasterData<KvMasterCardCostume>().Values
            .FirstOrDefault(row => row.cardId == card.keyId && row.GetCostumeTypeId() == c_FIRST_COSTUME);
        if (words is null) return;
        // The picture is loaded first, then the voice, and only then is the idol set. Without a
        // costume row nothing is loaded and the scouting is not shown.
        costume?.GetSpriteStanding(mbrAsyncLoadHelper.Register<Sprite?>(picture =>
            KvUIAudioPlayer.RequestVoice(words.fileName,
                mbrAsyncLoadHelper.Register(() => idolScout.SetIdol(card, words, picture)), Name)));
    }

    private eSTATE PlayReward()
    {
        // An item goes before an idol; if neither is set, the level-ups are checked at once.
        KvRewardDrop reward = itemDrop.GetIsSet() ? itemDrop : idolScout;
        if (!reward.GetIsSet()) return eSTATE.CHECK_LEVEL_UP;
        reward.Object.Active = true;
        // Ticks every 2 seconds, but a tick passes only if auto mode is on at that moment, so
        // switching it on while the reward is shown still closes it.
        reward.Play(Observable.Interval(TimeSpan.FromSeconds(c_AUTO_CLOSE_SECONDS)).Where(_ => KvWorkAutoMode.IsAuto));
        return reward == itemDrop ? eSTATE.ACQUIRE_ITEM : eSTATE.ACQUIRE_IDOL;
    }

    private void UpdateReward(KvRewardDrop reward)
    {
        reward.MainUpdate();
        if (!reward.GetIsFinished()) return;
        reward.Object.Active = false;
        mbrState = eSTATE.CHECK_LEVEL_UP;
    }
}
