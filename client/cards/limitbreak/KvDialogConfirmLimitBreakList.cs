/*
 * Lists the limit breaks of one user card, one row for each up to its maximum and one more for
 * those beyond. Open leaves the card and requests the dialog; OnCreated takes the card and asks
 * for its detail if it has no logs, and OnStarted fills the rows from the card.
 */
namespace Troupe.Client;

/// <summary>Every limit break that a card can have, what it brings, and when it was reached. The last row stands for all beyond.</summary>
public class KvDialogConfirmLimitBreakList : Component
{
    private static readonly KvHandover<KvUserCard> s_userCard = new();

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast closeButton;
    [Set] public Text idolNameText, limitBreakNumText;
    [Set] public KvScrollList limitBreakScrollList;

    private KvUserCard userCard;

    public static void SetUserCard(KvUserCard pUserCard) => s_userCard.Leave(pUserCard);

    public static void Open(KvUserCard pUserCard)
    {
        SetUserCard(pUserCard);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.CONFIRM_LIMITBREAK);
    }

    protected override void OnCreated()
    {
        userCard = s_userCard.Take();
        // An empty list does not tell a card without breaks from one whose detail has not been
        // fetched, so both cases send the request.
        if (userCard.limitBreakingLogs.Count == 0)
            KvLoadingManager.SetLoadingProcessOnAwake(() => userCard.RequestCardDetail(KvLoadingManager.EndLoading));
    }

    protected override void OnStarted()
    {
        int max = userCard.GetMasterCard().limitBreakingsMaxCount;
        closeButton.OnClickUp(thisDialogComponent.CloseDialog);
        idolNameText.Content = userCard.GetOneLinedName();
        limitBreakNumText.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_LIMITBREAK__IDOL_LIMITBREAKING, userCard.limitBreakingsCount, max);
        // A maximum of 4 gives the counts 1 to 5. The fifth is above the maximum, which is how the
        // row knows that it stands for all beyond.
        limitBreakScrollList.Fill<KvDialogConfirmLimitBreakListItem, int>(
            [.. Enumerable.Range(1, max + 1)], (row, count) => row.SetData(userCard, count));
    }
}
