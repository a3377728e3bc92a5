/*
 * Loads the player's memorial cards and custom cards, and switches between the page of categories
 * and the page of cards. A caller leaves a category and the screen to go back to, then requests
 * the screen; OnCreated takes them and asks the server, and Take fills the lists and picks the
 * first page. OnStarted then sets up header, music and background. Pages and dialogs reach the
 * shared data through I, which is null while the screen does not exist. What was viewed is kept on
 * this machine.
 */
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The memorial cards: a page of categories, and one for the cards of a category. It holds what both show.</summary>
public class KvScreenMemorialCardGroup : Component
{
    public enum eSCREEN_TYPE { CATEGORY_SELECT, CARD_LIST }

    private const string c_NAME_SPACE = "VIEWED_MEMORIAL_CARD_KEY";

    private static readonly KvHandover<(int CategoryId, eSCREENPATHTYPE BackScreen)> s_input = new((0, eSCREENPATHTYPE.MENU));

    [Set] public KvSwitchList thisSwitchList;

    private int firstCategoryId;
    private eSCREENPATHTYPE backScreen;
    private KvMemorialCardDataStore dataStore = new();
    private KvResponseMemorialCard[] ownMemorialCards = [];
    private KvResponseCustomCard[] customCards = [];
    private Sprite? background;
    private readonly Dictionary<KvMasterMemorial, Sprite> composedPictures = [];

    public static KvScreenMemorialCardGroup? I { get; private set; }

    /// <summary>Those that are shown, in their order.</summary>
    public List<KvMasterMemorialCategory> memorialCategoryList { get; private set; } = [];

    /// <summary>
    /// Worked out anew at each use, so a card added later counts at once. Cards without a master
    /// row give null, which OfType drops.
    /// </summary>
    private IEnumerable<KvMasterMemorial> OwnMemorials => ownMemorialCards.Select(card => card.GetMasterMemorial())
        .Concat(customCards.Select(card => card.GetMasterMemorial())).OfType<KvMasterMemorial>();

    /// <summary>The screen opens on the cards of this category.</summary>
    public static void SetInputParameter(int sCategoryId, eSCREENPATHTYPE eBackScreen) =>
        s_input.Leave((sCategoryId, eBackScreen));

    /// <summary>
    /// Changes only the way back and keeps the category that is already waiting.
    /// </summary>
    public static void SetInputParameter(eSCREENPATHTYPE eBackScreen) => s_input.Leave(s_input.Peek() with { BackScreen = eBackScreen });

    /// <summary>Marks, or unmarks, the way here in the home screen and the menu.</summary>
    public static void SetBadge(bool bIsNew)
    {
        KvLocalDataManager.Set(KvDef.KeyNewMemorialAchieved, bIsNew, KvDef.NamespaceMypageBatchFlags);
        KvLocalDataManager.Save(KvDef.NamespaceMypageBatchFlags);
    }

    // ---- what the player has -----------------------------------------------------------------------------

    /// <summary>Those that the player has or can release, the highest priority first.</summary>
    public List<KvMasterMemorial> GetMemorials(int sCategoryId) =>
    [
        .. OwnMemorials
            .Union(KvMasterManager.GetMasterData<KvMasterMemorialCard>().Values.Where(card => card.IsUnlockable()).Select(x => x.Memorial))
            .Where(memorial => memorial.categoryId == sCategoryId).OrderByDescending(memorial => (memorial.priority, memorial.keyId)),
    ];

    public KvResponseMemorialCard? FindOwnCard(KvMasterMemorial pMemorial) =>
        Array.Find(ownMemorialCards, card => card.GetMasterMemorial() == pMemorial);

    public KvResponseCustomCard? FindCustomCard(KvMasterMemorial pMemorial) =>
        Array.Find(customCards, card => card.GetMasterMemorial() == pMemorial);

    /// <summary>What the player has made of a ground, as far as this machine knows.</summary>
    public Sprite? FindComposedPicture(KvMasterMemorial pMemorial) => composedPictures.GetValueOrDefault(pMemorial);

    /// <summary>
    /// True for a memorial that the player already has; one that could merely be released gives
    /// false.
    /// </summary>
    public bool ShouldReleased(KvMasterMemorial pMemorial) => OwnMemorials.Contains(pMemorial);

    /// <summary>
    /// New means owned and not yet viewed, so a card that can only be released does not count.
    /// </summary>
    public bool HasNewMemorial(KvMasterMemorialCategory pCategory) =>
        OwnMemorials.Any(memorial => memorial.categoryId == pCategory.keyId && !IsViewedMemorial((int)memorial.keyId));

    /// <summary>
    /// Changes only the list in memory; nothing is sent or saved.
    /// </summary>
    public void AddOwnMemorialCards(KvResponseMemorialCard pCard) => ownMemorialCards = [.. ownMemorialCards, pCard];

    public bool IsViewedMemorial(int sMemorialId) => dataStore.viewedMemorialCardIds.Contains(sMemorialId);

    public void SetViewedMemorial(int sMemorialId)
    {
        // Returning early keeps each id in the store once and saves a needless write.
        if (IsViewedMemorial(sMemorialId)) return;
        dataStore.viewedMemorialCardIds = [.. dataStore.viewedMemorialCardIds, sMemorialId];
        KvLocalDataManager.SaveUserClass(dataStore, c_NAME_SPACE);
    }

    // ---- the screen --------------------------------------------------------------------------------------

    protected override void OnCreated()
    {
        I = this;
        (firstCategoryId, backScreen) = s_input.Take();
        // The answer is handled inside the same counter, so the pictures that Take asks for are
        // counted along with the request.
        KvLoadCounter.LoadOnAwake(this, loads => KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MEMORIAL_CARDS,
            loads.Add<KvResponseMemorialCards>(response => Take(response.user.memorial, loads)),
            new KvRequestGeneric { user_id = KvDef.GetUserID() }));
    }

    private void Take(KvResponseMemorialCards.Memorial pOwned, KvLoadCounter pLoads)
    {
        // Both arrays are set first, because OwnMemorials and the choice of categories below are
        // worked out from them.
        ownMemorialCards = pOwned.cards;
        customCards = pOwned.customCards;
        // A picture is kept only where the card has a master row and this machine has a picture
        // for it.
        foreach (var card in customCards)
            if (card.GetMasterMemorial() is { } memorial && KvCustomMemorialTile.Load(card.id) is { } picture)
                composedPictures[memorial] = picture;
        // One reason is enough for a category to be listed: the player has something in it, it is
        // always displayed, or something in it can be released. Priority decides first and the id
        // settles ties, both downwards: (5, 2), (5, 1), (3, 9).
        memorialCategoryList =
        [
            .. KvMasterManager.GetMasterData<KvMasterMemorialCategory>().Values
                .Where(x => x.IsIncludedInGroup(ownMemorialCards, customCards) || x.IsDisplayedAlways() || x.HasUnlockableMemorial())
                .OrderByDescending(x => (x.priority, x.keyId)),
        ];
        foreach (var memorial in OwnMemorials) memorial.GetThumbnailSpriteAsync(pLoads.Add<Sprite?>());
        foreach (var category in memorialCategoryList) category.RequestThumbnail(pLoads.Add<Sprite?>());
        KvDef.GetMypageSprite(pLoads.Add<Sprite?>(sprite => background = sprite));
        // Left before the page is picked, so the list has its category. An id of 7 opens the cards
        // of category 7; 0 opens the categories.
        KvScreenMemorialCardList.SetInputParameter(firstCategoryId);
        thisSwitchList.SetIndex((int)(firstCategoryId >= 1 ? eSCREEN_TYPE.CARD_LIST : eSCREEN_TYPE.CATEGORY_SELECT));
    }

    protected override void OnStarted()
    {
        if (background != null) KvCommonBgManager.I?.ShowImageBackground(background);
        KvAlbumScreens.PlayBgm(Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01);
        // Until this line the store is empty, and IsViewedMemorial says false for every id.
        dataStore = KvLocalDataManager.LoadUserClassOrNew<KvMemorialCardDataStore>(c_NAME_SPACE);
        var titleHeader = KvUIScreenTitle.Load(Object, c_MENU__TITLE, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.STANDARD, null).SetCallbackTransitionPurchase(_ => GoToShop());
        KvGlobalMenu.Load(Object, null, null);
        // Takes back the mark that the announcements of new cards set, now that the player is
        // here.
        SetBadge(false);
        thisSwitchList.OnSwitchInStart += () =>
            titleHeader.SetTitle(ShowsCategories ? c_MEMORIAL_CARD__CATEGORY_LIST_TITLE : c_MEMORIAL_CARD__CARD_LIST_TITLE);
    }

    private bool ShowsCategories => thisSwitchList.GetIndex() == (int)eSCREEN_TYPE.CATEGORY_SELECT;

    /// <summary>
    /// Goes back one step: from the cards to the categories, and from there to the screen the
    /// caller named. A press during a switch is ignored.
    /// </summary>
    private void CbBack()
    {
        if (thisSwitchList.IsSwitching()) return;
        if (ShowsCategories) KvUIManager.ReqScreen(backScreen);
        else thisSwitchList.SwitchScreen((int)eSCREEN_TYPE.CATEGORY_SELECT);
    }

    /// <summary>The way back from there leads to the same cards.</summary>
    private void GoToShop()
    {
        // 0 stands for the page of categories. From the cards of category 7, the 7 is left again
        // for the return, together with the same back screen.
        int shown = ShowsCategories ? 0 : KvScreenMemorialCardList.GetInputParameter();
        KvScreenPurchaseShop.OpenFromHere(() => SetInputParameter(shown, backScreen));
    }

    protected override void OnDestroyed()
    {
        // Gives back what Take requested, going over the same lists.
        foreach (var memorial in OwnMemorials) memorial.UnloadThumbnailSprite();
        foreach (var category in memorialCategoryList) category.UnloadThumbnail();
        // The composed pictures are held by this screen, so it destroys them itself. The texture
        // goes first, as it is reached through the sprite.
        foreach (var picture in composedPictures.Values)
        {
            DestroyNow(picture.Texture);
            DestroyNow(picture);
        }
        KvDef.UnloadMypageSprite();
        // The background manager may already be gone when this screen is destroyed.
        if (KvCommonBgManager.I != null) KvCommonBgManager.I.HideImageBackground();
        I = null;
    }
}
