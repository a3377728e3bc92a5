namespace Troupe.Client;

/// <summary>Every limit break that a card can have, what it brings, and when it was reached. The last row stands for all beyond.</summary>
public class KvDialogConfirmLimitBreakList : Component
{
    [OfPlayer] private static KvUserCard s_UserCard = null!;

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast closeButton;
    [Set] public Text idolNameText, limitBreakNumText;
    [Set] public KvScrollList limitBreakScrollList;

    public static void SetUserCard(KvUserCard pUserCard) => s_UserCard = pUserCard;

    public static void Open(KvUserCard pUserCard)
    {
        SetUserCard(pUserCard);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.CONFIRM_LIMITBREAK);
    }

    protected override void OnCreated()
    {
        if (s_UserCard.limitBreakingLogs.Count == 0)
            KvLoadingManager.SetLoadingProcessOnAwake(() => s_UserCard.RequestCardDetail(KvLoadingManager.EndLoading));
    }

    protected override void OnStarted()
    {
        int max = s_UserCard.GetMasterCard().limitBreakingsMaxCount;
        closeButton.OnClickUp(thisDialogComponent.CloseDialog);
        idolNameText.Content = s_UserCard.GetOneLinedName();
        limitBreakNumText.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_LIMITBREAK__IDOL_LIMITBREAKING, s_UserCard.limitBreakingsCount, max);
        limitBreakScrollList.Fill<KvDialogConfirmLimitBreakListItem, int>(
            [.. Enumerable.Range(1, max + 1)], (row, count) => row.SetData(s_UserCard, count));
    }
}
