/*
 * Loads what the result screen needs and enters a fresh draw into the player's data.
 * CbLoadingScreen is called repeatedly: the first call starts the loads, the counter's callback
 * moves the state to END, and a later call ends the loading once the UI is idle. TakeDraw also
 * fills newCharacterIds, the limit break lists, the coin data and the review answer, from which
 * the steps after the cards are chosen.
 */
namespace Troupe.Client;

/// <content>What the screen needs, and the draw's way into the player's tables.</content>
public partial class KvScreenGashaResult
{
    public enum eLOADING_PROCESS { REQ_LOADING, WAIT_LOADING, END }

    private readonly List<int> newCharacterIds = [];
    private readonly List<KvLimitBreakCardData> limitBreakCards = [], overLimitBreakCards = [];
    private eLOADING_PROCESS loadingProcess;

    private void CbLoadingScreen()
    {
        switch (loadingProcess)
        {
            case eLOADING_PROCESS.REQ_LOADING:
                // Set before the counter exists, because its callback may set END within this same
                // call, and a later write would undo that.
                loadingProcess = eLOADING_PROCESS.WAIT_LOADING;
                idolDataSets = [.. gashaResult.user.cards.Select(card => new KvScreenGashaResultIdolDataSet(card))];
                var loads = new KvLoadCounter(this, counter =>
                {
                    KvLoadingManager.SetProgress(counter.Progress, 1);
                    if (counter.IsDone) loadingProcess = eLOADING_PROCESS.END;
                });
                // Before anything that can fail or be given up: the cards are the player's, whether this screen ever shows or not.
                if (s_gashaDrawn.Take()) TakeDraw(loads);
                // Comes after TakeDraw, which still adds loads to the counter.
                loads.Seal();
                KvScreenGashaDrawing.SettleBrokenOffDraw();
                break;
            case eLOADING_PROCESS.END when KvUIManager.I!.InternalIsIdle():
                KvLoadingManager.EndLoading();
                break;
        }
    }

    private void TakeDraw(KvLoadCounter pLoads)
    {
        var user = gashaResult.user;
        // The cards have to come before the characters: TakeCard knows a new idol by her absence
        // from the player's data, and the next line enters her.
        foreach (var set in idolDataSets) TakeCard(set);
        foreach (var character in user.characters) KvUserData.GetUserCharacters().UpdateFromResponse(character);
        foreach (var item in user.items) TakeItem(item);
        KvUserData.GetUserDataCommon().SetPoints(new KvResponsePoints { points = [.. user.points] });
        // A new idol brings her bonds, of which the answer says nothing.
        if (newCharacterIds.Count > 0) KvUserData.RequestAPI(KvDef.eUSERTABLE.KIZUNA, pLoads.Add());

        limitBreakAnimation = KvLimitBreakAnimation.Create(Object);
        limitBreakAnimation.AddLimitBreakDatasWithFiltering(limitBreakCards);
        foreach (var card in limitBreakCards.Where(card => card.IsPlayAnimationRarity()))
            KvUIAudioPlayer.RequestSystemVoice(card.GetMasterCard().characterId, pLoads.Add(), Object.Name);
        if (gashaResult.isReview)
            KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.GET_REVIEW, pLoads.Add<KvResponseGetReview>(response => reviewResult = response),
                new KvRequestGeneric { user_id = KvDef.GetUserID() });
    }

    private void TakeCard(KvScreenGashaResultIdolDataSet pSet)
    {
        var drawn = pSet.userCard;
        var master = pSet.masterCard;
        var cards = KvUserData.GetUserCards();
        // Two cards of one new idol can come in the same draw, and she is still absent at the
        // second, so the list is checked as well.
        if (KvUserData.GetUserCharacter(master.characterId) is null && !newCharacterIds.Contains(master.characterId))
            newCharacterIds.Add(master.characterId);
        var held = cards.SearchCardFromCardId(drawn.cardId);
        if (drawn.limitBreakingsCount > 0)
        {
            int before = held?.limitBreakingsCount ?? 0;
            // A card held at 1 with a maximum of 4, drawn twice with counts 2 and 3, is logged
            // once as from 1 to 2, and that entry is then given 3. With a maximum of 2, the second
            // card starts at 2 and goes to overLimitBreakCards.
            var log = before < master.limitBreakingsMaxCount ? limitBreakCards : overLimitBreakCards;
            if (log.Find(entry => entry.GetUserCard().cardId == drawn.cardId) is { } earlier)
                earlier.SetLimitBreakCount(drawn.limitBreakingsCount);
            else log.Add(new(drawn, before, drawn.limitBreakingsCount));
        }
        // A clone is stored, since a second copy in the same draw changes the held card, and the
        // first drawn card has to keep its own count.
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
        // The answer gives the new total, so the old one has to be read before SetItemQuantity.
        // With 30 owned and 80 in the answer, the label gets 30 and 80; equal totals leave the
        // coin data as it was.
        if (FindPremiumCoin(pItem.itemId) is { } coin && owned != pItem.quantity) s_premiumCoinData = new(coin, owned, pItem.quantity);
        items.SetItemQuantity(pItem.id, pItem.itemId, pItem.quantity, pItem.endAt, bAllowCreateItem: true);
    }

    /// <summary>Null for any other item.</summary>
    private static KvMasterItems? FindPremiumCoin(int sItemId) =>
        KvMasterItems.FindMasterItem(sItemId) is { } item && item.type.StartsWith(KvMasterItems.c_TypePremiumCoin, StringComparison.Ordinal)
            ? item : null;
}
