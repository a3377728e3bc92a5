using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>Announces memorial cards that the player has got: one that deserves it large, others in a list.</summary>
public static class KvShowRewardMemorialDialog
{
    /// <summary>The cards among a story's rewards; at least one.</summary>
    public static void Show(List<KvResponseEndDramaItem> pMemorialCardList) =>
        Show([.. pMemorialCardList.Select(reward => reward.itemId)], null, false);

    /// <param name="pOnCompleted">Runs when the dialog has closed, unless the player has gone on to the cards.</param>
    public static void Show(int sMemorialCardId, Action? pOnCompleted) => Show([sMemorialCardId], pOnCompleted, true);

    public static void ShowMemorialCards(int[] pMemorialCardIds, Action? cbClose, bool bIgnoreCloseCallbackOnReqScreen)
    {
        KvDialogReleasedMemorialCards.SetInputParameter(pMemorialCardIds, cbClose, bIgnoreCloseCallbackOnReqScreen);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.RELEASE_MEMORIAL_CARD);
    }

    public static void ShowSharebleMemorialCards(int pMemorialCardId, Action? cbClose, bool bIgnoreCloseCallbackOnReqScreen)
    {
        KvDialogReleasedShareableMemorialCards.SetInputParameter(pMemorialCardId, cbClose, bIgnoreCloseCallbackOnReqScreen);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.RELEASE_SHAREABLE_MEMORIAL_CARD);
    }

    private static void Show(int[] pIds, Action? cbClose, bool bIgnoreOnReqScreen)
    {
        if (pIds is [var id] && KvMasterManager.GetMasterData<KvMasterMemorialCard>()[id].ShouldDisplayInReleaseDialog())
            ShowSharebleMemorialCards(id, cbClose, bIgnoreOnReqScreen);
        else ShowMemorialCards(pIds, cbClose, bIgnoreOnReqScreen);
    }
}
