/*
 * Holds what the rows of the friend list and of the guest list share: the texts about a producer
 * and her center card, the age of a date, and the card's detail dialog. A derived row sets up its
 * buttons in Init, which runs on start, and calls SetFriendInfo for each producer it shows. The
 * derived row also loads faceIcon and decides when it is visible.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>What every row of another producer shows: who she is, and the card in the middle of her deck.</summary>
public abstract class KvScreenFriendScrollItemBase : Component
{
    private const string c_OMIT_STRING = "…";

    [Set] public KvScrollItem scrollItem;
    [Set] public KvButtonFast buttonProfile;
    [Set] public Text textPlayerLevel, textPlayerName, textFanCount, textCheer;
    [Set] public Text textIdleName, textIdleLevel, textIdleTotal, textIdleVocal, textIdleDance, textIdleVisual;
    [Set] public List<KvMedal> medalList = [];

    /// <summary>
    /// Null until the derived row loads it. ShowCenterCard relies on it, and is reached by holding
    /// that very icon.
    /// </summary>
    protected KvFaceIcon? faceIcon;

    /// <summary>How long ago a moment was, in whole days, hours or minutes.</summary>
    public static string CreateDateString(long lLastAt)
    {
        // A moment ahead of the client's clock counts as now, so no negative age is shown.
        var ago = TimeSpan.FromSeconds(Math.Max(0, KvDef.GetCurrentClientTime() - lLastAt));
        // Only the largest unit is shown, rounded down: 90000 seconds give 1 day, 7260 give 2
        // hours, and 59 give 0 minutes.
        return ago.Days >= 1 ? KvLocalizeManager.Format(c_COMMON__DAYS_AGO, ago.Days)
            : ago.Hours >= 1 ? KvLocalizeManager.Format(c_COMMON__HOURS_AGO, ago.Hours)
            : KvLocalizeManager.Format(c_COMMON__MINUTES_AGO, ago.Minutes);
    }

    /// <summary>The texts of a card that the database lacks are empty.</summary>
    public virtual void SetFriendInfo(KvResponseFriendInfo pFriendInfo)
    {
        textPlayerLevel.ShowPlain(pFriendInfo.level);
        textPlayerName.Content = Text.Plain(pFriendInfo.name);
        KvMedal.ShowAll(medalList, pFriendInfo.configuredMedals);
        textFanCount.Content = KvDef.CreatePeopleNumString(pFriendInfo.centerCharacter.fansCount, true);
        // A row can be filled again for another producer, so the old card's texts are emptied
        // first; ShowCard does not run for an unknown card.
        foreach (var text in new[] { textIdleName, textIdleLevel, textIdleTotal, textIdleVocal, textIdleDance, textIdleVisual, textCheer })
            text.Content = "";
        if (KvMasterManager.GetMasterData<KvMasterCard>().TryGetValue(pFriendInfo.centerCard.cardId, out var master))
            ShowCard(new(pFriendInfo.centerCard, pFriendInfo.centerCharacter), master);
    }

    /// <summary>When the row starts.</summary>
    protected abstract void Init();

    protected override void OnStarted() => Init();

    /// <summary>Opens the details of her card, unless the list is being dragged.</summary>
    protected void ShowCenterCard(KvUserCharacter pIdol)
    {
        if (scrollItem.IsMoved()) return;
        // The input has to be left before the dialog is requested.
        KvDialogIdolDetail.SetInputParam(faceIcon!, new() { userCharacter = pIdol, isActionButtonVisiable = false, doReqDetail = false },
            true);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_CHARA_DETAIL);
    }

    private void ShowCard(KvUserCard pCard, KvMasterCard pMaster)
    {
        pCard.CalculateParam(pCard.level, out int vocal, out int dance, out int visual);
        textIdleName.Content = pMaster.GetFormattedOneLinedName(pCard.isChanged);
        textIdleLevel.Content = $"{pCard.level}/{pCard.CalculateMaxLevel()}";
        // The total is the sum of the same three values shown below, all computed for the card's
        // present level.
        textIdleTotal.ShowPlain(vocal + dance + visual);
        textIdleVocal.ShowPlain(vocal);
        textIdleDance.ShowPlain(dance);
        textIdleVisual.ShowPlain(visual);
        var performance = KvDef.SearchPerformance(pCard.hasSpPerformance ? pMaster.spPerformanceId : pMaster.soloPerformanceId);
        // A missing performance, effect or description gives an empty text. One too wide for its
        // field is cut from the end, one character a pass: "abcde" becomes "abc…", then "ab…". It
        // stops when the text fits or only the "…" is left.
        string cheer = KvDef.FindPerformanceEffect(performance?.effect1Id ?? -1)?.description ?? "";
        while (cheer.Length > 1 && textCheer.WidthOf(cheer) > textCheer.Object.Width) cheer = cheer[..^2] + c_OMIT_STRING;
        textCheer.Content = cheer;
    }
}
