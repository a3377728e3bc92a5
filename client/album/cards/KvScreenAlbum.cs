/*
 * Joins the album's view to a KvScreenAlbumDomain that holds the idol's cards. OnCreated reads the
 * cards and loads their pictures, and OnStarted sets up the view. ReloadAlbumCards then hands it
 * the counts, the sorted cards and the sort label, and does so again when the sort dialog closes
 * or the holdings change. SetCharacterId must be called before the screen is created.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>One idol's cards, with blanks for those that are still missing. Filter and order last for the visit.</summary>
public class KvScreenAlbum : Component, IShowsHoldings
{
    private static readonly KvHandover<int> s_characterId = new(1);

    [Set] public KvScreenAlbumView thisView;

    private int characterId;
    private KvScreenAlbumDomain mbrDomain = null!;

    public static void SetCharacterId(int sCharacterId) => s_characterId.Leave(sCharacterId);

    protected override void OnCreated()
    {
        characterId = s_characterId.Peek();
        ReadCards();
        KvLoadCounter.LoadOnAwake(this, mbrDomain.LoadIdolSprites);
    }

    protected override void OnStarted()
    {
        // TransitToShop stays bound to the domain of this moment, even when ReadCards replaces it
        // later. That works because it uses only the idol's id, which is the same in both.
        thisView.InitCommonView(mbrDomain.GetCharacterName(), () => KvAlbumScreens.BackToIdolFile(characterId), mbrDomain.TransitToShop);
        thisView.mainView.Initialize(mbrDomain.GetCharacterType(), KvScreenAlbumDomain.ShowCardFullScreenImage);
        thisView.InitSortView(() => KvScreenAlbumDomain.OpenSortDialog(ReloadAlbumCards));
        ReloadAlbumCards();
    }

    public void UpdateHoldings()
    {
        // A domain works out its entries in its constructor, so new holdings show only after a new
        // one is made.
        ReadCards();
        ReloadAlbumCards();
    }

    protected override void OnDestroyed()
    {
        mbrDomain.UnloadSprites();
        KvParamCache.ClearAlbumCached();
    }

    private void ReadCards()
    {
        var services = KvServiceLocator.GetOrCreateInstance();
        mbrDomain = new(characterId, services.pMasterDataService, services.pUserDataService);
    }

    private List<KvScreenAlbumCardData> GetSortedCard() =>
        mbrDomain.GetSortedCards(KvParamCache.s_ALBUM_FILTER, KvParamCache.s_ALBUM_SORT, KvParamCache.s_ALBUM_ORDER);

    private void ReloadAlbumCards()
    {
        // The sort dialog holds this method as its callback and may call it when the screen is
        // already gone.
        if (IsDestroyed) return;
        thisView.InitPossessionView(mbrDomain.ObtainedCardCount, mbrDomain.CardCount);
        thisView.mainView.ApplyCardsData(GetSortedCard());
        thisView.SetSortButtonLabel((KvScreenAlbumDomain.eSORT)KvParamCache.s_ALBUM_SORT switch
        {
            KvScreenAlbumDomain.eSORT.DATE => KvLocalizeManager.Format(c_DECKEDIT__SORT_OBTAIN),
            KvScreenAlbumDomain.eSORT.RARITY => KvLocalizeManager.Format(c_DECKEDIT__SORT_RARITY),
            _ => "",
        });
    }
}
