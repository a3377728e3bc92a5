namespace Troupe.Client;

/// <content>What the screen needs, and the draw's way into the player's tables.</content>
public partial class KvScreenGashaResult
{
    public enum eLOADING_PROCESS { REQ_LOADING, WAIT_LOADING, END }

    private readonly List<int> newCharacterIds = [];
    private readonly List<KvLimitBreakCardData> limitBreakCards = [], overLimitBreakCards = [];
    private eLOADING_PROCESS loadingProcess;
    private int downloadCount, maxDownloadCount;

    private void CbLoadingScreen()
    {
        switch (loadingProcess)
        {
            case eLOADING_PROCESS.REQ_LOADING:
                loadingProcess = eLOADING_PROCESS.WAIT_LOADING;
                idolDataSets = [.. s_gashaResult.user.cards.Select(card => new KvScreenGashaResultIdolDataSet(card))];
                // Before anything that can fail or be given up: the cards are the player's, whether this screen ever shows or not.
                if (s_gashaDrawn) TakeDraw();
                KvScreenGashaDrawing.SettleBrokenOffDraw();
                break;
            case eLOADING_PROCESS.WAIT_LOADING:
                KvLoadingManager.SetProgress(downloadCount, maxDownloadCount);
                if (downloadCount >= maxDownloadCount) loadingProcess = eLOADING_PROCESS.END;
                break;
            case eLOADING_PROCESS.END when KvUIManager.I!.InternalIsIdle():
                KvLoadingManager.EndLoading();
                break;
        }
    }

    private void TakeDraw()
    {
        s_gashaDrawn = false;
        var user = s_gashaResult.user;
        foreach (var set in idolDataSets) TakeCard(set);
        foreach (var character in user.characters) KvUserData.GetUserCharacters().UpdateFromResponse(character);
        foreach (var item in user.items) TakeItem(item);
        KvUserData.GetUserDataCommon().SetPoints(new KvResponsePoints { points = [.. user.points] });
        // A new idol brings her bonds, of which the answer says nothing.
        if (newCharacterIds.Count > 0) KvUserData.RequestAPI(KvDef.eUSERTABLE.KIZUNA, Counted());

        limitBreakAnimation = KvLimitBreakAnimation.Create(Object);
        limitBreakAnimation.AddLimitBreakDatasWithFiltering(limitBreakCards);
        foreach (var card in limitBreakCards.Where(card => card.IsPlayAnimationRarity()))
            KvUIAudioPlayer.RequestSystemVoice(card.GetMasterCard().characterId, Counted(), Object.Name);
        if (s_gashaResult.isReview) RequestReview(Counted());
    }

    /// <summary>One more thing to wait for; it is there when the result is called.</summary>
    private Action Counted()
    {
        maxDownloadCount++;
        return () => downloadCount++;
    }

    private void RequestReview(Action pDone) => KvAPIManager.ReqAPI<KvResponseGetReview>(KvAPIDef.eAPITYPE.GET_REVIEW, response =>
    {
        reviewResult = response;
        pDone();
    }, new KvRequestGeneric { user_id = KvDef.GetUserID() });

    private void TakeCard(KvScreenGashaResultIdolDataSet pSet)
    {
        var drawn = pSet.userCard;
        var master = pSet.masterCard;
        var cards = KvUserData.GetUserCards();
        if (KvUserData.GetUserCharacter(master.characterId) is null && !newCharacterIds.Contains(master.characterId))
            newCharacterIds.Add(master.characterId);
        var held = cards.SearchCardFromCardId(drawn.cardId);
        if (drawn.limitBreakingsCount > 0)
        {
            int before = held?.limitBreakingsCount ?? 0;
            var log = before < master.limitBreakingsMaxCount ? limitBreakCards : overLimitBreakCards;
            if (log.Find(entry => entry.GetUserCard().cardId == drawn.cardId) is { } earlier)
                earlier.SetLimitBreakCount(drawn.limitBreakingsCount);
            else log.Add(new(drawn, before, drawn.limitBreakingsCount));
        }
        if (held is null) cards.cards.Add(drawn.Clone());
        else
        {
            held.limitBreakingsCount = drawn.limitBreakingsCount;
            held.limitBreakingLogs = drawn.limitBreakingLogs;
        }
    }

    private static void TakeItem(KvResponseGashaDrawUserItem pItem)
    {
        var items = KvUserData.GetUserItems();
        int owned = items.GetItemQuantity(pItem.itemId);
        if (FindPremiumCoin(pItem.itemId) is { } coin && owned != pItem.quantity) s_premiumCoinData = new(coin, owned, pItem.quantity);
        items.SetItemQuantity(pItem.id, pItem.itemId, pItem.quantity, pItem.endAt, bAllowCreateItem: true);
    }

    /// <summary>Null for any other item.</summary>
    private static KvMasterItems? FindPremiumCoin(int sItemId) =>
        KvMasterItems.FindMasterItem(sItemId) is { } item && item.type.StartsWith(KvMasterItems.c_TypePremiumCoin, StringComparison.Ordinal)
            ? item : null;
}
