/*
 * Shows the unseen promotions one after another. OnCreated takes the response left through
 * SetPromotionDetails, queues the promotions whose ids are not stored on this machine, and loads
 * the sprites that OnStarted relies on. PlayPromotions sets up one promotion and queues its
 * animations, and PlayNextAnim works through them by passing itself as the end callback. When the
 * closing animation has stopped, a tap calls PlayPromotions again. With no promotion left, that
 * call stores the history and sets isExiting, after which OnFrame asks for MY_PAGE.
 */
namespace Troupe.Client;

/// <summary>
/// Presents the sets of new cards that the player has not seen: a title, each card, and all of them together. A tap hurries on, the
/// button skips a set. They count as seen once the screen is left.
/// </summary>
public class KvScreenNewCard : Component
{
    private const string c_VIEWED_SET_ID_KEY = "VIEWED_PROMOTION_DATA_KEY", c_NORMAL_BACKGROUND_NAME = "NewCard/BG_normal.png";

    private static readonly KvHandover<KvResponsePromotions> s_promotionDetails = new(new());
    [OfPlayer] private static bool s_HasNewPromotion;

    [Set] public KvScreen thisScreen;
    [Set] public Image titleLogo, summaryImage, summaryTextImage, backgroundImage;
    [Set] public KvClipAnimation firstAnimation, lastAnimation;
    [Set] public SceneObject cardAnimationParent, rCardAnimationObject, srCardAnimationObject, ssrCardAnimationObject;
    [Set] public KvButtonFast moveStateButton, skipAllButton;

    /// <summary>For so long a tap does not hurry an animation on.</summary>
    public float skipCancelSecond;

    private readonly KvSpriteManagerHelper sprites = new();
    /// <summary>
    /// By promotion id: title_logo, chara_all and chara_all_logo, in the order in which LoadSprites
    /// asks for them. PlayPromotions reads them by index, so both must change together.
    /// </summary>
    private readonly Dictionary<int, List<Sprite?>> spritesOfPromotion = [];
    private readonly Queue<KvClipAnimation> effectAnimationQueue = [];
    private Promotions[] promotions = [];
    private Queue<Promotions> promotionQueue = [];
    private KvClipAnimation? playingAnimation;
    private bool isExiting;

    private static int[] ViewedIds => KvLocalDataManager.LoadUserClassOrNew<KvNewCardEffectDataStore>(c_VIEWED_SET_ID_KEY).viewedSetId;

    /// <summary>
    /// An empty queue is not enough, since the closing animation is still playing when it has left
    /// the queue. Before the first animation playingAnimation is null, the pattern fails and the
    /// result is false.
    /// </summary>
    private bool IsPromotionOver => effectAnimationQueue.Count == 0 && playingAnimation is { IsPlaying: false };

    public static void SetPromotionDetails(KvResponsePromotions pDetails) => s_promotionDetails.Leave(pDetails);

    /// <summary>Whether the welcome is to come here.</summary>
    public static void SetHasNewPromotion(bool bHasNewPromotion) => s_HasNewPromotion = bHasNewPromotion;

    public static bool GetHasNewPromotion() => s_HasNewPromotion;

    public static bool IsViewedSetId(int id) => ViewedIds.Contains(id);

    /// <summary>
    /// Adds to the stored ids without repeating any: with 3 and 5 stored, saving 5 and 8 leaves 3,
    /// 5 and 8.
    /// </summary>
    public static void SaveViewingHistory(Promotions[] pPromotions) => KvLocalDataManager.SaveUserClass(
        new KvNewCardEffectDataStore { viewedSetId = [.. ViewedIds.Union(pPromotions.Select(x => x.id))] }, c_VIEWED_SET_ID_KEY);

    protected override void OnCreated()
    {
        promotions = s_promotionDetails.Take().promotions;
        promotionQueue = new(promotions.Where(promotion => !IsViewedSetId(promotion.id)));
        KvLoadCounter.LoadOnAwake(this, LoadSprites);
    }

    private void LoadSprites(KvLoadCounter loads)
    {
        foreach (var promotion in promotionQueue)
        {
            foreach (var card in CardsOf(promotion))
            {
                // These two sprites are not kept here. The effects ask for the full-screen one
                // again in InitializeUI, and KvScreenNewCardEffectSRSSR also for the sign.
                card.GetDefaultCostume()?.GetSpriteFullScreen(loads.Add<Sprite?>());
                card.GetMasterCharacter().GetSpriteSign(loads.Add<Sprite?>(), false);
            }
            string folder = $"NewCard/{promotion.id}/";
            sprites.RequestSprites([folder + "title_logo.png", folder + "chara_all.png", folder + "chara_all_logo.png"],
                loads.Add<List<Sprite?>>(got => spritesOfPromotion[promotion.id] = got), Object.Name, "", true);
        }
        sprites.RequestSprites([c_NORMAL_BACKGROUND_NAME], loads.Add<List<Sprite?>>(got => backgroundImage.Sprite = got[0]), Object.Name,
            "", true);
    }

    protected override void OnStarted()
    {
        moveStateButton.OnClickUp(CbMoveToNextState);
        skipAllButton.OnClickUp(CbSkipAnimation);
        thisScreen.OnBackKeyPressed(() => { });
        PlayPromotions();
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0004_LOGBO, true, 0,
            0.3f);
    }

    protected override void OnFrame()
    {
        skipAllButton.Object.Active = !isExiting && !IsPromotionOver;

        // Asked for until it is granted: a request is dropped while the screen still fades in.
        if (isExiting) KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
    }

    protected override void OnDestroyed() => sprites.Destroy();

    /// <summary>A card that the database lacks is left out.</summary>
    private static IEnumerable<KvMasterCard> CardsOf(Promotions promotion) =>
        promotion.cardIds.Select(id => KvMasterManager.GetMasterData<KvMasterCard>().GetValueOrDefault(id)).OfType<KvMasterCard>();

    /// <summary>
    /// With two unseen promotions, the call from OnStarted shows the first, the next call the
    /// second, and the third ends the screen. With none, the first call ends it at once.
    /// </summary>
    private void PlayPromotions()
    {
        if (!promotionQueue.TryDequeue(out var promotion))
        {
            // Stores the whole response, with the sets seen before, which the union absorbs.
            // Nothing is stored earlier, so a set watched before the game is closed midway still
            // counts as unseen.
            SaveViewingHistory(promotions);
            isExiting = true;
            effectAnimationQueue.Clear();
            return;
        }
        var pictures = spritesOfPromotion[promotion.id];
        titleLogo.Sprite = pictures[0];
        summaryImage.Sprite = pictures[1];
        summaryTextImage.Sprite = pictures[2];
        titleLogo.UseNativeSize();
        summaryTextImage.UseNativeSize();

        // A skip can come in the middle of a set, so both its effects and its waiting animations
        // have to go before the new ones are added.
        foreach (var effect in cardAnimationParent.Children) Destroy(effect);
        effectAnimationQueue.Clear();
        // Two cards give four entries: firstAnimation, the two cards, lastAnimation. The query is
        // lazy, so the card effects are created while this loop runs.
        foreach (var animation in CardsOf(promotion).Select(CreateCardAnimationEffect).Prepend(firstAnimation).Append(lastAnimation))
            effectAnimationQueue.Enqueue(animation);
        PlayNextAnim();
    }

    private KvClipAnimation CreateCardAnimationEffect(KvMasterCard card)
    {
        var template = (KvDef.eRARITY)card.rarity switch
        {
            KvDef.eRARITY.SSR => ssrCardAnimationObject,
            KvDef.eRARITY.SR => srCardAnimationObject,
            _ => rCardAnimationObject,
        };
        var effect = KvDef.Create<KvScreenNewCardEffectBase>(template, cardAnimationParent, false)!;
        effect.InitializeUI(card);
        return effect.Get<KvClipAnimation>()!;
    }

    /// <summary>
    /// On an empty queue it returns before hiding anything, so the last animation's object stays
    /// visible until the player moves on.
    /// </summary>
    private void PlayNextAnim()
    {
        if (!effectAnimationQueue.TryDequeue(out var next)) return;
        if (playingAnimation != null) playingAnimation.Object.Active = false;
        playingAnimation = next;
        next.Object.Active = true;
        next.Reset();
        next.Play(PlayNextAnim);
    }

    /// <summary>
    /// If skipCancelSecond is 0.5, a tap at 0.3 seconds does nothing and turns soundON off, while
    /// one at 0.8 moves the clip to its end. Once the set is over, a tap goes on to the next.
    /// </summary>
    private void CbMoveToNextState()
    {
        if (isExiting) return;
        moveStateButton.soundON = true;
        if (IsPromotionOver) PlayPromotions();
        else if (playingAnimation?.State is { } state && state.Time >= skipCancelSecond) state.Time = state.Length;
        else moveStateButton.soundON = false;
    }

    private void CbSkipAnimation()
    {
        if (isExiting) return;
        KvUIAudioPlayer.StopSe(0);
        PlayPromotions();
    }
}
