/*
 * Runs the show after the cards as a chain of steps, one switch on process each frame.
 * ChooseFirstStep enters the chain at the first step with something to tell; from there each
 * TellOf method either opens its dialog or passes on to the next. Dialogs and the coin animation
 * move process on through callbacks, so their WAIT steps need no case in the switch. At END the
 * buttons come alive and UpdateReview starts its countdown. The lists, the limit break animation
 * and the review answer come from TakeDraw, which has to run before.
 */
namespace Troupe.Client;

/// <content>What follows the cards, one after the other: limit breaks, costumes, gifts, stories, coins, and the review prompt.</content>
public partial class KvScreenGashaResult
{
    /// <summary>
    /// Tell goes from a REQ step to its WAIT step by adding one, so each such pair has to stay side
    /// by side. The order of the pairs is not the order of the show: gifts are told before stories,
    /// though they stand after them here.
    /// </summary>
    public enum eEFFECT_PROCESS
    {
        WAIT, LIMITBREAK_START, WAIT_LIMITBREAK_START, LIMITBREAK, WAIT_LIMITBREAK, REQ_LIMIT_BREAK_DIALOG, WAIT_LIMIT_BREAK_DIALOG,
        REQ_REWARD_COSTUME_DIALOG, WAIT_REWARD_COSTUME_DIALOG, REQ_RELEASED_STORY_DIALOG, WAIT_RELEASED_STORY_DIALOG, REQ_OMAKE_DIALOG,
        WAIT_OMAKE_DIALOG, REQ_PREMIUM_COIN_GET_UI, WAIT_PREMIUM_COIN_GET_UI, END
    }

    /// <summary>Where the coins' label comes to rest.</summary>
    private static readonly Vector3 c_PREMIUM_COIN_UI_POS = new(-360, -326, 0);

    [Set] public ClipPlayer whiteOutAnimation;
    [Set] public SceneObject premiumCoinObject, premiumCoinBody;
    [Set] public Image premiumCoinImage;
    [Set] public KvAnimPlayer premiumCoinAnimPlayer;
    [Set] public Text displayPremiumLabel, possesionCount, rewardedCount;

    /// <summary>In seconds.</summary>
    public float reviewDialogSpawnDelay = 2, limitBreakDelay = 2;

    private KvLimitBreakAnimation? limitBreakAnimation;
    private KvResponseGetReview? reviewResult;
    /// <summary>
    /// Both grow only in frames that get past the first check in OnFrame, so time under a dialog or
    /// during a change of screens does not count.
    /// </summary>
    private float reviewDialogSpawnCount, limitBreakDelayCount;

    public eEFFECT_PROCESS process { get; private set; }

    /// <summary>The prompt is still to come, and the screen's own ways out wait for it.</summary>
    private bool IsReviewDue => reviewResult is not null;

    protected override void OnFrame()
    {
        // A dialog that opens during a change of screens would be closed by it, or outlive this screen. Under the menu nobody would see
        // the show.
        if (!KvUIManager.I!.InternalIsIdle() || KvUIManager.IsDialogExistOnScreen()) return;
        switch (process)
        {
            // Chosen anew each frame, as ChooseFirstStep gives WAIT until the limit break delay is
            // over.
            case eEFFECT_PROCESS.WAIT:
                process = ChooseFirstStep();
                break;
            case eEFFECT_PROCESS.LIMITBREAK_START:
                foreach (var set in idolDataSets) set.PlayLightAnimation();
                whiteOutAnimation.Object.Active = true;
                whiteOutAnimation.Play();
                process = eEFFECT_PROCESS.WAIT_LIMITBREAK_START;
                break;
            // While the condition fails no case matches, and the step is tried again in the next
            // frame.
            case eEFFECT_PROCESS.WAIT_LIMITBREAK_START
                when !whiteOutAnimation.IsPlaying && idolDataSets.TrueForAll(set => set.IsEndAnimation()):
                process = eEFFECT_PROCESS.LIMITBREAK;
                break;
            case eEFFECT_PROCESS.LIMITBREAK:
                foreach (var set in idolDataSets) set.DisableAnimation();
                whiteOutAnimation.Object.Active = false;
                // Not null here, since only ChooseFirstStep leads to these steps, and only after
                // finding an animation to play.
                limitBreakAnimation!.InitAnimation(true, null);
                limitBreakAnimation.Play();
                process = eEFFECT_PROCESS.WAIT_LIMITBREAK;
                break;
            case eEFFECT_PROCESS.WAIT_LIMITBREAK when limitBreakAnimation!.IsEndAnimation():
                process = eEFFECT_PROCESS.REQ_LIMIT_BREAK_DIALOG;
                break;
            case eEFFECT_PROCESS.REQ_LIMIT_BREAK_DIALOG: TellOfLimitBreaks(); break;
            case eEFFECT_PROCESS.REQ_REWARD_COSTUME_DIALOG: TellOfCostumes(); break;
            case eEFFECT_PROCESS.REQ_OMAKE_DIALOG: TellOfGifts(); break;
            case eEFFECT_PROCESS.REQ_RELEASED_STORY_DIALOG: TellOfStories(); break;
            case eEFFECT_PROCESS.REQ_PREMIUM_COIN_GET_UI: TellOfCoins(); break;
            case eEFFECT_PROCESS.END: UpdateReview(); break;
        }
        UpdateButtons();
    }

    private eEFFECT_PROCESS ChooseFirstStep()
    {
        // With a delay of 2 and frames of 0.5 seconds, the sums 0.5, 1 and 1.5 give WAIT, and the
        // fourth frame starts the show. The animation is null when the draw was not taken in by
        // this screen.
        if (limitBreakAnimation?.IsAnimation() == true)
            return (limitBreakDelayCount += Time.Delta) < limitBreakDelay ? eEFFECT_PROCESS.WAIT : eEFFECT_PROCESS.LIMITBREAK_START;
        bool announces = !KvTutorialManager.IsInTutorial();
        // Limit breaks without an animation go straight to their dialog. In the tutorial, new
        // costumes and stories are not chosen as the first step.
        return limitBreakCards.Count + overLimitBreakCards.Count > 0 ? eEFFECT_PROCESS.REQ_LIMIT_BREAK_DIALOG
            : announces && gashaResult.user.characters.Length > 0 ? eEFFECT_PROCESS.REQ_REWARD_COSTUME_DIALOG
            : gashaResult.gashaRewardItems.Length > 0 ? eEFFECT_PROCESS.REQ_OMAKE_DIALOG
            : announces && newCharacterIds.Count > 0 ? eEFFECT_PROCESS.REQ_RELEASED_STORY_DIALOG
            : eEFFECT_PROCESS.REQ_PREMIUM_COIN_GET_UI;
    }

    private void UpdateButtons()
    {
        var course = gashaResult.gasha.course;
        bool isOver = process == eEFFECT_PROCESS.END;
        // The tutorial's guide wakes it.
        if (!KvTutorialManager.IsInTutorial()) buttonBack.SetUsable(isOver);
        // With a price of 10, owning 9 keeps the button off. For a gem course the amount is not
        // looked at here.
        if (gashaResult.isRedrawable)
            buttonRedraw.SetUsable(isOver && (course.IsGem(false) || course.GetOwnedQuantity() >= course.Step.price));
    }

    /// <summary>Opens a dialog, waits in the step after the present one, and goes on whatever closes it.</summary>
    private void Tell(KvDialogDef.eDIALOGPATHTYPE eDialog, eEFFECT_PROCESS eNext)
    {
        // Without this the next free frame would request the dialog again. It comes before the
        // request, so that the callback has the last word on process.
        process++;
        KvUIManager.ReqDialog(eDialog, closeCallback: () => process = eNext);
    }

    private void TellOfLimitBreaks()
    {
        if (KvTutorialManager.IsInTutorial())
        {
            // In the tutorial the chain stops here, and costumes, gifts, stories and coins are
            // passed over.
            process = eEFFECT_PROCESS.END;
            return;
        }
        KvDialogLimitBreakResult.SetInputParameter(limitBreakCards, overLimitBreakCards, null);
        Tell(KvDialogDef.eDIALOGPATHTYPE.LIMIT_BREAK_RESULT, eEFFECT_PROCESS.REQ_REWARD_COSTUME_DIALOG);
    }

    private void TellOfCostumes()
    {
        var ids = gashaResult.user.characters.SelectMany(character => character.liveCostumes)
            .Select(costume => costume.characterLiveCostumeId)
            .Where(id => KvMasterManager.GetMasterDataSingle<KvMasterCharacterLiveCostume>(id) is { isNormal: 0 }).ToList();
        // Emptied so that ChooseFirstStep does not pick this step again for the same result.
        // TakeDraw reads the characters as well, so it has to come first.
        gashaResult.user.characters = [];
        if (ids.Count == 0)
        {
            process = eEFFECT_PROCESS.REQ_OMAKE_DIALOG;
            return;
        }
        KvDialogReleaseLiveCostume.SetInputParameter(ids, null);
        Tell(KvDialogDef.eDIALOGPATHTYPE.RELEASE_LIVE_COSTUME, eEFFECT_PROCESS.REQ_OMAKE_DIALOG);
    }

    /// <summary>Coins are left to their label.</summary>
    private void TellOfGifts()
    {
        // The type is checked before the ID, because the ID can be looked up among KvMasterItems
        // only when the gift is an ITEM.
        var gifts = Array.FindAll(gashaResult.gashaRewardItems,
            gift => KvDef.SearchItemMajorTypeEnum(gift.itemType) != KvDef.eMAJOR_ITEM.ITEM || FindPremiumCoin(gift.itemId) is null);
        // Emptied for the same reason as the characters, so that these gifts are told of once.
        gashaResult.gashaRewardItems = [];
        if (gifts.Length == 0)
        {
            process = eEFFECT_PROCESS.REQ_RELEASED_STORY_DIALOG;
            return;
        }
        foreach (var gift in gifts) KvDialogRewardItemListWindow.AddItem(gift.itemId, gift.itemType, gift.quantity);
        KvDialogRewardItemListWindow.SetParam(KvLocalizeManager.Format(KvLocalizeCode.c_BUNUS__OMAKE),
            KvLocalizeManager.Format(KvLocalizeCode.c_BUNUS__REWARD_MESSAGE), null);
        Tell(KvDialogDef.eDIALOGPATHTYPE.REWARD_ITEM_LIST_WINDOW, eEFFECT_PROCESS.REQ_RELEASED_STORY_DIALOG);
    }

    private void TellOfStories()
    {
        if (newCharacterIds.Count == 0)
        {
            process = eEFFECT_PROCESS.REQ_PREMIUM_COIN_GET_UI;
            return;
        }
        KvDialogReleasedStoryBase.SetInputParams(newCharacterIds, null);
        Tell(KvDialogDef.eDIALOGPATHTYPE.RELEASED_FIRST_STORY, eEFFECT_PROCESS.REQ_PREMIUM_COIN_GET_UI);
    }

    private void TellOfCoins()
    {
        // The end is assumed first, and holds when there are no coins or their label has already
        // slid in.
        process = eEFFECT_PROCESS.END;
        if (s_premiumCoinData is not { } coins) return;
        EnablePremiumCoinLabel(coins);
        // The flag lives in the coin data and not in the screen, so a later screen with the same
        // data puts the label straight in its resting place.
        if (coins.playedAnimation)
        {
            premiumCoinBody.LocalPosition = c_PREMIUM_COIN_UI_POS;
            return;
        }
        // Set before the animation starts, so that the callback's END is not overwritten. The flag
        // is set only at the animation's end; one broken off halfway plays again.
        process = eEFFECT_PROCESS.WAIT_PREMIUM_COIN_GET_UI;
        premiumCoinAnimPlayer.SetOnEndAll(() =>
        {
            coins.playedAnimation = true;
            process = eEFFECT_PROCESS.END;
        });
        premiumCoinAnimPlayer.PlayAll();
    }

    private void EnablePremiumCoinLabel(KvGetPremiumCoinGashaEffectData pCoins)
    {
        premiumCoinObject.Active = true;
        pCoins.masterItem.GetSpriteIconMinimum(premiumCoinImage.Expect(bNativeSize: true));
        displayPremiumLabel.Content = KvLocalizeManager.Format(KvLocalizeCode.c_PREMIUMCOIN__USER_POSSESION, pCoins.masterItem.name);
        // For 1200 before and 1500 after, this shows the 1200 with the culture's group separator,
        // and the reward text gets 1500 and 300.
        possesionCount.Content = $"{pCoins.quantityFrom:N0}";
        rewardedCount.Content = KvLocalizeManager.Format(KvLocalizeCode.c_PREMIUMCOIN__GASHA_REWARD,
            pCoins.quantityTo, Math.Abs(pCoins.quantityTo - pCoins.quantityFrom));
    }

    private void UpdateReview()
    {
        // The time is added only while an answer is waiting, since the first test cuts the second
        // short.
        if (reviewResult is not { } result || (reviewDialogSpawnCount += Time.Delta) < reviewDialogSpawnDelay) return;
        // Cleared before the answer is looked at, so the prompt is requested at most once and
        // IsReviewDue turns false even when the review was already answered.
        reviewResult = null;
        if (result.isAnswered) return;
        KvDialogReview.SetInputParam(result.review.gashaImagePath, result.review.gashaDescription);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.GASHA_REVIEW);
    }
}
