/*
 * Does the arithmetic of one trade and carries it out. The dialog moves currentExchangeCount, and
 * the amounts, checks and error text are worked out from it on each call, against a holding read
 * once at the start. Trade sends the count and, once the server has answered, deducts the price
 * locally; ShowResult then picks the dialog that carries the caller's callback.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>How often one offer is to be taken, and whether the player can.</summary>
public class KvDialogExchangeDomain(KvExchangeItemData item)
{
    private readonly int sourceItemCount = KvDef.GetPossessionItemNum(item.master.srcItemId, item.master.srcItemType);

    public int currentExchangeCount = 1;

    public KvMasterExchangeItems Offer => item.master;

    public bool IsCard => item.GetDistItemType() == KvDef.eMAJOR_ITEM.CARD;

    /// <summary>Of a card its limit breaks, out of how many.</summary>
    public static string GetUserItemQuantityOfString(int id, string type) => KvDef.IsCard(type)
        ? $"{KvDef.GetPossessionItemNum(id, type)}/{KvDef.GetMasterCardByCardID(id).limitBreakingsMaxCount}"
        : $"{KvDef.GetPossessionItemNum(id, type)}";

    /// <summary>How many are received.</summary>
    public int GetCurrentExchangeCount() => currentExchangeCount * Offer.distQuantity;

    /// <summary>What remains after paying.</summary>
    public int GetCurrentSrcItemCount() => sourceItemCount - Offer.srcQuantity * currentExchangeCount;

    /// <summary>
    /// A maxExchangeCount of 0 means no limit. One more must also be affordable: holding 10 at a
    /// price of 3, counts 1, 2 and 3 leave 7, 4 and 1, so it stops at 3.
    /// </summary>
    public bool CheckItemAddable() =>
        (Offer.maxExchangeCount == 0 || currentExchangeCount < item.availableCount) && GetCurrentSrcItemCount() >= Offer.srcQuantity;

    /// <summary>
    /// A card may be taken as often as limit breaks remain, plus once if the player lacks it. With
    /// a maximum of 4, five copies fit when the card is not held, as 4 - (-1) = 5, but only one
    /// when three breaks are done.
    /// </summary>
    public bool CheckItemCanExchange() => !IsLimitBreakOverflowed() && GetCurrentSrcItemCount() >= 0;

    /// <summary>The first copy of a card is the card itself.</summary>
    public bool IsLimitBreakOverflowed() =>
        IsCard && GetCurrentExchangeCount() > KvDef.GetMasterCardByCardID(Offer.distItemId).limitBreakingsMaxCount
        - (KvUserData.GetUserCards().SearchCardFromCardId(Offer.distItemId)?.limitBreakingsCount ?? -1);

    /// <summary>
    /// The limit-break message wins when both apply. A shortage is judged by the price of a single
    /// trade, which is enough because the count cannot be raised past what is affordable.
    /// </summary>
    public string GetErrorLog() => IsLimitBreakOverflowed() ? KvLocalizeManager.Format(c_EXCHANGE__CON_NOT_SCOUTED_WITH_MAX_LIMITBREAKING)
        : sourceItemCount >= Offer.srcQuantity ? ""
        : KvLocalizeManager.Format(IsCard ? c_EXCHANGE__NOT_ENOUGH_ITEM_OF_SCOUT : c_EXCHANGE__NOT_ENOUGH_ITEM);

    /// <summary><paramref name="onCompleted"/> runs when the dialog that shows the result has closed.</summary>
    public void Trade(Action? onCompleted)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseNull>(eAPITYPE.EXCHANGE_TRADE, _ =>
        {
            // Nothing is read from the answer, so the local holding is lowered here by the same
            // count that was sent.
            KvDef.ReducePossessionItem(Offer.srcItemId, Offer.srcItemType, Offer.srcQuantity * currentExchangeCount);
            ShowResult(onCompleted);
        }, new KvRequestExchangeTrade { exchangeItemId = (int)Offer.keyId, count = currentExchangeCount },
            KvScreenExchangeDomain.ShowErrorDialog);
    }

    private void ShowResult(Action? onClosed)
    {
        // Each branch has to pass onClosed on; without it the exchange screen would not fetch the
        // list again and would keep showing the old counts.
        if (item.GetDistItemType() == KvDef.eMAJOR_ITEM.SONG)
        {
            KvDialogReleaseSong.SetInputParam(Offer.distItemId, onClosed);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.RELEASE_SONG);
            return;
        }
        if (item.GetDistItemType() == KvDef.eMAJOR_ITEM.MEMORIAL_CARD)
        {
            KvShowRewardMemorialDialog.Show(Offer.distItemId, onClosed);
            return;
        }
        KvDialogSingleItemReceived.SetText(KvLocalizeManager.Format(c_PRESENTBOX__CONFIRM_RECEIVED),
            KvLocalizeManager.Format(c_COMMON__SENT_TO_PRESENT));
        KvDialogSingleItemReceived.SetItem(Offer.distItemId, Offer.distItemType, GetCurrentExchangeCount());
        KvDialogSingleItemReceived.SetCloseCallback(onClosed);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.SINGLE_ITEM_RECEVED);
    }
}
