/*
 * Works out the album entries of one idol when it is constructed: each opened card is split by
 * EntriesOf into its versions and matched with what the player holds. Counts, sorting and the
 * loading of pictures all draw on that one list, which is not refreshed afterwards. The static
 * methods open the album's dialogs and leave their input before they make the request.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>All cards of one idol that the album has opened, in each of their versions, and which of them the player has.</summary>
public class KvScreenAlbumDomain
{
    /// <summary>
    /// The rarity bits run against the rarity's number: RARITY_N shifted right by 0 is N, by 1 is
    /// R, by 2 is SR and by 3 is SSR. GetSortedCards depends on these values.
    /// </summary>
    [Flags]
    public enum eFILTER { ALL = 1, RARITY_SSR = 2, RARITY_SR = 4, RARITY_R = 8, RARITY_N = 16 }

    public enum eSORT { RARITY, DATE }

    private readonly int characterId;
    private readonly KvMasterDataService masterDataService;
    private readonly List<KvScreenAlbumCardData> cards;

    public KvScreenAlbumDomain(int sCharacterId, KvMasterDataService pMasterDataService, KvUserDataService pUserDataService)
    {
        characterId = sCharacterId;
        masterDataService = pMasterDataService;
        var openings = masterDataService.GetMasterData<KvMasterAlbumCards>().Values;
        // A card without an opening row compares null with the time, which is false, so it is left
        // out just like one whose start is still to come.
        cards =
        [
            .. from card in masterDataService.GetMasterData<KvMasterCard>().Values
               where card.characterId == characterId
               where openings.FirstOrDefault(row => row.cardId == card.keyId)?.startAt <= KvDef.GetCurrentClientTime()
               from entry in EntriesOf(card, pUserDataService.GetUserCards().cards)
               select entry,
        ];
    }

    public int CardCount => cards.Count;

    public int ObtainedCardCount => cards.Count(entry => entry.isObtained);

    /// <summary>
    /// OfType drops entries for which no costume is found.
    /// </summary>
    private IEnumerable<KvMasterCardCostume> ObtainedCostumes =>
        cards.Where(entry => entry.isObtained).Select(GetCostumeFromAlbumCardData).OfType<KvMasterCardCostume>();

    private KvMasterCharacter Idol => masterDataService.GetMasterData<KvMasterCharacter>()[characterId];

    public string GetCharacterName() => Idol.name;

    /// <summary>Her element.</summary>
    public int GetCharacterType() => Idol.element;

    /// <summary>A card of the agency way grows through the rarities, so the one that is held stands for all below it.</summary>
    private static IEnumerable<KvScreenAlbumCardData> EntriesOf(KvMasterCard pCard, List<KvUserCard> pOwned)
    {
        // Cards of this category match by idol and category, others by the card's own id. If the
        // player holds rarity 2, the entries of rarity 0 to 2 find it, while for rarity 3 it is
        // discarded again below.
        bool isOfWay = pCard.categoryId == KvMasterCard.c_ZORVI_WAY_CATEGORY_ID;
        var held = pOwned.Find(card => isOfWay
            ? card.GetMasterCard() is { } master && (master.characterId, master.categoryId) == (pCard.characterId, pCard.categoryId)
            : card.cardId == pCard.keyId);
        if (held?.GetMasterCard().rarity < pCard.rarity) held = null;

        bool isChangeOnly = !isOfWay && pCard.IsChangeOnly();
        long date = held?.createdAt ?? 0;
        // A card of this category has an unchanged entry only up to rarity R. Any other card has
        // one unless it exists in its changed form alone. The changed entry always follows.
        if (isOfWay ? pCard.rarity <= (int)KvDef.eRARITY.R : !isChangeOnly) yield return new(pCard, date, false, held is not null);
        // A card that exists only changed is owned as soon as it is held; others must have been
        // changed by the player. The date is passed on even if this version is missing.
        yield return new(pCard, date, true, held is not null && (isChangeOnly || held.isChanged));
    }

    /// <param name="sOrder">0 ascends. Cards without a date come last either way.</param>
    public List<KvScreenAlbumCardData> GetSortedCards(int sFilter, int sSort, int sOrder)
    {
        int way = sOrder == 0 ? 1 : -1;
        // ALL must be the whole filter to let everything through. A filter of 6, SSR and SR, keeps
        // rarity 3 (16 >> 3 = 2) and rarity 2 (16 >> 2 = 4) but drops rarity 1 (8).
        var kept = cards.Where(entry => (eFILTER)sFilter == eFILTER.ALL || (sFilter & ((int)eFILTER.RARITY_N >> entry.master.rarity)) != 0);
        // Descending order comes from negated keys: dates 100 and 200 become -100 and -200, so 200
        // is first, and the largest long keeps undated cards last both ways. Ties go by card id,
        // then unchanged before changed.
        return [.. kept.OrderBy(entry => (eSORT)sSort switch
        {
            eSORT.DATE => entry.createAt < 1 ? long.MaxValue : way * entry.createAt,
            eSORT.RARITY => way * entry.master.rarity,
            _ => 0,
        }).ThenBy(entry => entry.master.keyId).ThenBy(entry => entry.isChanged)];
    }

    public static KvMasterCardCostume? GetCostumeFromAlbumCardData(KvScreenAlbumCardData pEntry) =>
        KvDef.GetCardCostumeFromMasterCard(pEntry.master, pEntry.isChanged ? KvDef.eCHANGE_STATE.CHANGE : KvDef.eCHANGE_STATE.NOT_CHANGE);

    public void LoadIdolSprites(KvLoadCounter pLoads)
    {
        // Only owned versions are requested, since a blank shows no picture. UnloadSprites goes
        // through the same costumes.
        foreach (var costume in ObtainedCostumes) costume.GetSpriteTanzaku(pLoads.Add<Sprite?>());
    }

    public void UnloadSprites()
    {
        foreach (var costume in ObtainedCostumes) costume.UnloadAllSprites();
    }

    public static void ShowCardFullScreenImage(KvScreenAlbumCardData pEntry)
    {
        KvDialogFullScreenImage.SetFullScreenImage(pEntry.master, pEntry.isChanged);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.FULL_SCREEN_IMAGE);
    }

    public static void OpenSortDialog(Action cbClosed)
    {
        KvDialogAlbumSort.SetOnDialogCloseAction(cbClosed);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.ALBUM_SORT);
    }

    /// <summary>The shop leads back to this idol's album.</summary>
    public void TransitToShop() => KvScreenPurchaseShop.OpenFromHere(() => KvScreenAlbum.SetCharacterId(characterId));
}
