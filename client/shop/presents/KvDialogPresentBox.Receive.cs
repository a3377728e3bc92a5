/*
 * Receives the presents chosen in the box and reports the outcome. PrepareReceivedRequest closes
 * the box and sends the ids if at least one present fits; OnReceived then either explains why
 * nothing came or updates the player's data through Apply and opens a result dialog. OnRefused
 * handles errors. The box's inputParameter is carried along, so that the follow-up can reopen it
 * or report completion.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <content>Taking presents. The box closes for it; what follows opens it again.</content>
public partial class KvDialogPresentBox
{
    /// <summary>Whether the present fits under the limit of what the player may hold.</summary>
    public static bool CanReceiveItem(KvResponsePresent present) => KvDef.SearchItemMajorTypeEnum(present.itemType) switch
    {
        KvDef.eMAJOR_ITEM.ITEM => (KvMasterItems.FindMasterItem(present.itemId)?.possessionLimit ?? 0)
            >= (long)KvUserData.GetUserItems().GetItemQuantity(present.itemId) + present.quantity,
        KvDef.eMAJOR_ITEM.POINT => KvDef.FindPossessionLimit((KvDef.ePOINT_TYPE)present.itemId)
            >= (long)(present.itemId == (int)KvDef.ePOINT_TYPE.STONE ? 0 : KvUserData.GetUserDataCommon().GetPointQuantity(present.itemId))
                + present.quantity,
        _ => true,
    };

    private void PrepareReceivedRequest(List<KvResponsePresent> chosen)
    {
        // An empty choice does nothing, and neither does a call while isEndReceiveAction is false,
        // which prevents a second request for the same presents.
        if (chosen.Count == 0 || !isEndReceiveAction) return;
        isEndReceiveAction = false;
        thisDialogComponent.CloseDialog();
        // One fitting present is enough to send the whole choice; the response names those left
        // behind. Each is tested alone against the present holdings: with a limit of 100 and 95
        // held, two presents of 5 both pass, while one of 6 does not.
        if (!chosen.Exists(CanReceiveItem))
        {
            TellNothingCame(c_PRESENTBOX__CAN_NOT_RECEIVE_DIALOG, isListOld: false);
            return;
        }
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        var request = new KvRequestReceivePresent { userId = KvUserData.GetUserId() };
        // Presents with a time limit and those without travel in separate id lists, and the
        // response separates them likewise.
        foreach (var present in chosen) (present.limitedAt > 0 ? request.presentIds : request.presentUnlimitIds).Add(present.id);
        KvAPIManager.ReqAPI<KvResponseReceivePresent>(eAPITYPE.PRESENT_RECEIVE, response =>
            OnReceived(chosen, response), request, OnRefused);
    }

    /// <summary>The box opens again afterwards.</summary>
    private void TellNothingCame(string reasonCode, bool isListOld)
    {
        // Registered before the window is shown. The copy of the input keeps the player's filter
        // and fetches the list again only if it is out of date.
        KvDialogCommonWindowBase.SetOnPopDownEnd(() =>
            Open(inputParameter with { requestPresentListApi = isListOld, clearFilterSettings = false }));
        KvShopWindows.Tell(c_PRESENTBOX__CONFIRM_RECEIVED, reasonCode);
    }

    private void OnReceived(List<KvResponsePresent> chosen, KvResponseReceivePresent response)
    {
        var left = response.notReceivedPresents;
        if (response.receivedItems.Count == 0)
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // The request did reach the server, so the box must ask for a fresh list, unlike when
            // nothing was sent.
            TellNothingCame(left.overReceivableTermFlag ? c_PRESENTBOX__OVER_RECEIVABLE_TERM : c_PRESENTBOX__CAN_NOT_RECEIVED,
                isListOld: true);
            return;
        }
        // A present without a limit stays if it was not received; a limited one must also not have
        // run out by server time, since an expired one leaves the box too.
        bool Stays(KvResponsePresent present) => left.presentUnlimitIds.Contains(present.id)
            || left.presentIds.Contains(present.id) && present.limitedAt >= KvAPIManager.GetServerTime();

        // Apply runs while this input is being built, so the player's data is current before the
        // result dialog opens. With 10 waiting, 4 chosen and 1 of them staying,
        // cachedPresentsCount is 10 - 3 = 7.
        KvDialogPresentBoxReceivedBase.SetInputParameter(new()
        {
            receivedPresent = response,
            newCardIdList = Apply(response),
            onReceiveAllPresent = inputParameter.onCompleted,
            cachedPresentsCount = Waiting.Count - chosen.Count(present => !Stays(present)),
            effectParent = inputParameter.effectParent,
        });
        KvUIManager.ReqDialog(response.receivedItems.Count == 1
            ? eDIALOGPATHTYPE.PRESENT_BOX_RECEIVED_SINGLE : eDIALOGPATHTYPE.PRESENT_BOX_RECEIVED_MULTI);
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
    }

    /// <summary>Brings the player's tables up to date; returns the cards that are new.</summary>
    private static List<int> Apply(KvResponseReceivePresent response)
    {
        var user = response.user;
        var common = KvUserData.GetUserDataCommon();
        var cards = KvUserData.GetUserCards();
        // The response's items may include some the player never held, so creating entries is
        // allowed.
        KvUserData.GetUserItems().Update(user.items.ConvertAll(item => new KvUserItem(item)), bAllowCreateItem: true);
        // These are new totals and not gains, so they replace the old values.
        common.FreeStone.Value = user.stoneFree;
        common.PaidStone.Value = user.stonePaid;
        common.ProducePoint.Value = user.producePoint;
        // Two copies of one card count once. ToList fixes the result before the cards are added
        // below; evaluated later, the search would find them all and report none as new.
        var newCards = user.cards.DistinctBy(card => card.cardId).Where(card => cards.SearchCardFromCardId(card.cardId) is null).ToList();
        cards.cards.AddRange(newCards.Select(card => new KvUserCard(card, null)));
        if (response.receivedItems.Exists(item => KvDef.SearchItemMajorTypeEnum(item.itemType) == KvDef.eMAJOR_ITEM.MEDAL))
        {
            // A medal sets a stored flag under the my-page namespace, which must be saved to last.
            KvLocalDataManager.Set(KvDef.KeyNewMedalAchieved, true, KvDef.NamespaceMypageBatchFlags);
            KvLocalDataManager.Save(KvDef.NamespaceMypageBatchFlags);
        }
        return newCards.ConvertAll(card => card.cardId);
    }

    private bool OnRefused(KvAPIError error)
    {
        // An error with both codes 0 is not handled here, and false says so. Any other shows its
        // message with onCompleted as the follow-up.
        if (error is { statusCode: 0, errorCode: 0 }) return false;
        KvShopWindows.Fail(error.message, c_COMMON__CANCEL_BUTTON, inputParameter.onCompleted);
        return true;
    }
}
