/*
 * Shows the bonds of one idol as pages and keeps the level, gauge and unlock condition in step
 * with the page in view. CbScreenLoading picks the pairs and the first page, and OnStarted relies
 * on what it has set. Arrows, swipes and the wheel go through Turn, while the list dialog names a
 * partner and goes straight to TurnTo. TurnTo moves the list, remembers the partner and refreshes
 * the status. The pages fetch their pair and background through I.
 */
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>A page for each bond of one idol. Pages are turned by the arrows, a swipe or the wheel, or chosen from a list.</summary>
public class KvScreenKizunaPictureBook : Component, IWheelTarget
{
    private const int c_DEFAULT_PARTNER_CHARACTER_ID = 1;
    private const float c_SWIPE_TOLERANCE = 6;
    private const string c_BACKGROUND_NAME = "Kizuna/kizunaBG_001.png";

    private static readonly KvHandover<int> s_characterId = new(1);

    /// <summary>With whom each idol was shown last.</summary>
    private static readonly Dictionary<int, int> s_SELECTED_PAIR_CACHE = [];

    [Set] public KvUIGauge kizunaExpGauge;
    [Set] public KvInertList kizunaImageInertList;
    [Set] public KvButtonFast openKizunaListButton, moveNextKizunaButton, movePrevKizunaButton;
    [Set] public Text imageUnlockConditionsText, kizunaLevelText, kizunaExpText;
    [Set] public SceneObject imageUnlockConditionsObject;

    private List<KvMasterCharacterFriendships> friendshipsList = [];
    private Sprite? backgroundSprite;
    private int characterId;
    private bool openDialogAtStart;

    public static KvScreenKizunaPictureBook? I { get; private set; }

    public static void SetInputParams(int sCharacterId) => s_characterId.Leave(sCharacterId);

    public KvMasterCharacterFriendships GetMasterCharacterFriendships(int sIndex) => friendshipsList[sIndex];

    public Sprite? GetKizunaBackgroundSprite() => backgroundSprite;

    /// <summary>
    /// A pair without a saved bond gets a new one made from its master row, so callers need not
    /// handle null.
    /// </summary>
    internal static KvUserKizuna BondOf(KvMasterCharacterFriendships pPair) =>
        KvUserData.FindUserKizunaByIDs(pPair.character1Id, pPair.character2Id) ?? new(pPair);

    protected override void OnCreated()
    {
        I = this;
        characterId = s_characterId.Peek();
        KvLoadCounter.LoadOnAwake(this, CbScreenLoading);
    }

    private void CbScreenLoading(KvLoadCounter pLoads)
    {
        // TryAdd succeeds only when the idol has no remembered partner, so the list opens by
        // itself on her first visit and not on later ones. The first partner is idol 1, or idol 2
        // for idol 1 herself, as she can't be her own partner.
        openDialogAtStart = s_SELECTED_PAIR_CACHE.TryAdd(characterId,
            characterId == c_DEFAULT_PARTNER_CHARACTER_ID ? c_DEFAULT_PARTNER_CHARACTER_ID + 1 : c_DEFAULT_PARTNER_CHARACTER_ID);
        // The idol can stand on either side of a pair, so both columns are searched. This list
        // must be filled before Create, since the pages ask for their pairs by index.
        friendshipsList = [.. KvMasterManager.GetMasterData<KvMasterCharacterFriendships>().Values
            .Where(pair => pair.character1Id == characterId || pair.character2Id == characterId)];
        int page = PageOf(s_SELECTED_PAIR_CACHE[characterId]);
        kizunaImageInertList.itemNum = friendshipsList.Count;
        kizunaImageInertList.Create(page);
        UpdateKizunaStatus(page);
        // Registered with pLoads because a page reads this sprite just once, when it starts, and
        // would not notice it arriving later.
        KvSpriteManager.RequestSprite(c_BACKGROUND_NAME, pLoads.Add<Sprite?>(sprite => backgroundSprite = sprite), Object.Name);
    }

    protected override void OnStarted()
    {
        KvAlbumScreens.LoadBars(Object, c_PICTUREBOOK__KIZUNA_PICTURE_BOOK, () => KvAlbumScreens.BackToIdolFile(characterId));
        KvGlobalMenu.Load(Object, null, null);
        openKizunaListButton.OnClickUp(CbOpenKizunaList);
        moveNextKizunaButton.OnClickUp(() => Turn(bNext: true));
        movePrevKizunaButton.OnClickUp(() => Turn(bNext: false));
        if (openDialogAtStart) CbOpenKizunaList();
        KvAlbumScreens.PlayBgm(Object.Name);
    }

    protected override void OnFrame()
    {
        // A swipe to the left, with a negative X, turns to the next page. It must reach 6 in a
        // frame, begin no turn under an open dialog and lie inside the list's area.
        float swipe = KvUIManager.GetMouseSwipeVector().X;
        if (MathF.Abs(swipe) >= c_SWIPE_TOLERANCE && !KvUIManager.IsDialogExistOnScreen()
            && kizunaImageInertList.IsMouseInsideScrollableArea(KvUIManager.GetMainCanvas())) Turn(swipe < 0);
    }

    /// <summary>
    /// Compares the two axes so that either can turn pages: (1, 0) and (0, -1) go to the next page,
    /// (-1, 0) and (0, 1) to the previous one.
    /// </summary>
    public void OnWheel(Vector2 notches) => Turn(notches.X > notches.Y);

    protected override void OnDestroyed()
    {
        foreach (var idol in KvMasterManager.GetMasterData<KvMasterCharacter>().Values) idol.UnloadAllSprites(false);
        I = null;
    }

    private void CbOpenKizunaList()
    {
        // The partner shown now goes along so that the list can mark her. A choice from the list
        // moves with bNext false, whichever side the page lies on.
        KvDialogKizunaPictureBookKizunaList.SetInputParams(characterId, s_SELECTED_PAIR_CACHE[characterId],
            partner => TurnTo(PageOf(partner), bNext: false));
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.PICTURE_BOOK_KIZUNA_LIST);
    }

    private void Turn(bool bNext)
    {
        // Pages wrap round. Of 5 pages, going back from 0 gives (0 + 5 - 1) % 5 = 4, and going on
        // from 4 gives 10 % 5 = 0. Adding the count keeps the number from going negative, and the
        // check avoids a remainder by zero.
        int pages = friendshipsList.Count;
        if (pages > 0) TurnTo((kizunaImageInertList.GetCurrentItemIndex() + pages + (bNext ? 1 : -1)) % pages, bNext);
    }

    private void TurnTo(int sPage, bool bNext)
    {
        // A turn asked for while the last one still moves is dropped whole, before the remembered
        // partner and the status change, so that these keep matching the page.
        if (kizunaImageInertList.IsTweening()) return;
        kizunaImageInertList.GoToIndex(bNext, sPage);
        s_SELECTED_PAIR_CACHE[characterId] = PartnerOf(friendshipsList[sPage]);
        UpdateKizunaStatus(sPage);
    }

    private void UpdateKizunaStatus(int sPage)
    {
        if (friendshipsList.Count == 0) return;
        var bond = BondOf(friendshipsList[sPage]);
        bool isGrowing = bond.GetLevel() < bond.CalcMaxLevel();
        kizunaLevelText.Content = $"{bond.GetLevel()}/{bond.CalcMaxLevel()}";
        // A bond at its highest level passes 0 as the experience needed, and its unlock condition
        // is hidden below.
        kizunaExpGauge.ShowExp(kizunaExpText, bond.CalcCurrentExp(), isGrowing ? bond.CalcLevelUpExp() : 0);
        imageUnlockConditionsObject.Active = isGrowing;
        // The lowest level names the first condition and any other level the second. At the
        // highest level the text is set too, but its object is inactive.
        imageUnlockConditionsText.Content = KvLocalizeManager.Format(
            bond.GetLevel() == KvDef.MinKizunaLevel ? c_PICTUREBOOK__LEVEL_TWO_CONDITION : c_PICTUREBOOK__LEVEL_THREE_CONDITION);
    }

    /// <summary>
    /// FindIndex gives -1 for a partner who has no pair with this idol, and Max turns that into the
    /// first page.
    /// </summary>
    private int PageOf(int sPartnerId) => Math.Max(0, friendshipsList.FindIndex(pair => PartnerOf(pair) == sPartnerId));

    private int PartnerOf(KvMasterCharacterFriendships pPair) =>
        pPair.character1Id == characterId ? pPair.character2Id : pPair.character1Id;
}
