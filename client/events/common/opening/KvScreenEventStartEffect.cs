namespace Troupe.Client;

/// <summary>
/// Announces the events that have begun: logo and story while their cards change, then the cards to be won. One counts as seen when the
/// player leaves it; after the last she is led home.
/// </summary>
public class KvScreenEventStartEffect : Component
{
    /// <summary>
    /// Each ANIM state lasts one frame and only starts its animations; the WAIT state after it
    /// holds until they have finished. END waits for the player.
    /// </summary>
    public enum eANIM_STATE { CHANGE_CARD_ANIM, CHANGE_CARD_WAIT_ANIM, REWARD_CARD_ANIM, REWARD_CARD_WAIT_ANIM, END }

    private static readonly KvHandover<(List<KvResponseEventPromotion> Promotions, eEVENT_TYPE Type)> s_input = new(([], default));

    [Set] public KvScreen thisScreen;
    [Set] public SceneObject effectParent, titleAnimTemplate, fadeAnimTemplate;
    [Set] public KvButtonFast skipBtn, skipAllBtn;
    [Set] public Image bgImage;

    /// <summary>For one card, for two, and so on; the last one shows as many as it has room for.</summary>
    [Set] public List<SceneObject> changeCardAnimTemplates = [], rewardCardAnimTemplates = [];

    /// <summary>By element.</summary>
    [Set] public Sprite[] characterLabelSprites = [];

    private List<KvResponseEventPromotion> promotions = [];
    private eEVENT_TYPE eventType;
    private KvScreenEventStartEffectTitle titleAnim;
    private KvScreenEventStartEffectChangeCard changeCardAnim;
    private KvScreenEventStartEffectRewardCard rewardCardAnim;
    private KvAnimSkipController fadeAnim;
    private eANIM_STATE animState;
    private int promotionIndex;

    public static KvScreenEventStartEffect? I { get; private set; }

    /// <summary>Sets what the screen shows when it opens next.</summary>
    public static void SetInputParameter(List<KvResponseEventPromotion> pPromotions, eEVENT_TYPE eType) =>
        s_input.Leave((pPromotions, eType));

    /// <summary>
    /// The clip of the costume change calls this through KvScreenEventStartEffectChangeCard. Build
    /// leaves the fade hidden, so it has to be made active before it plays.
    /// </summary>
    public void StartFadeAnimation()
    {
        fadeAnim.Object.Active = true;
        fadeAnim.Play();
    }

    protected override void OnCreated()
    {
        I = this;
        (promotions, eventType) = s_input.Take();
        // The images of later promotions are asked for now too, so moving on with Leave needs no
        // second loading phase.
        KvLoadCounter.LoadOnAwake(this, loads => promotions.ForEach(promotion => Load(promotion, loads)));
    }

    protected override void OnStarted()
    {
        thisScreen.OnBackKeyPressed(() => { });
        skipBtn.OnClickUp(Skip);
        skipAllBtn.OnClickUp(Leave);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0004_LOGBO, true, 0,
            0.3f);
        // Needs at least one promotion: with an empty list this index throws.
        Build(promotions[0]);
    }

    protected override void OnFrame()
    {
        switch (animState)
        {
            case eANIM_STATE.CHANGE_CARD_ANIM:
                skipAllBtn.Object.Active = true;
                // The state moves on before the animations start, so they are started once and the
                // next frame only waits.
                animState = eANIM_STATE.CHANGE_CARD_WAIT_ANIM;
                changeCardAnim.Play();
                titleAnim.Play();
                break;
            // Both have to be over, since they run side by side and either may be the longer. The
            // fade is not waited for.
            case eANIM_STATE.CHANGE_CARD_WAIT_ANIM when !changeCardAnim.IsPlaying() && !titleAnim.IsPlaying():
                titleAnim.Object.Active = changeCardAnim.Object.Active = false;
                rewardCardAnim.Object.Active = true;
                animState = eANIM_STATE.REWARD_CARD_ANIM;
                break;
            case eANIM_STATE.REWARD_CARD_ANIM:
                animState = eANIM_STATE.REWARD_CARD_WAIT_ANIM;
                rewardCardAnim.Play();
                break;
            case eANIM_STATE.REWARD_CARD_WAIT_ANIM when !rewardCardAnim.IsPlaying():
                // With nothing left to cut short, only skipBtn remains, and in END it leads on
                // through Skip.
                skipAllBtn.Object.Active = false;
                animState = eANIM_STATE.END;
                break;
        }
    }

    protected override void OnDestroyed()
    {
        // Goes through all promotions, including those never shown, because Load asked for the
        // images of every one.
        foreach (var promotion in promotions)
        {
            promotion.UnloadImage();
            foreach (var card in promotion.cards) card.UnloadSprite();
        }
        // From here on a late StartFadeAnim from a clip finds no screen and does nothing.
        I = null;
    }

    /// <summary>
    /// Only has the loads counted; the images get their sprites later, when Build and the SetData
    /// methods call the same getters with a target.
    /// </summary>
    private static void Load(KvResponseEventPromotion pPromotion, KvLoadCounter pLoads)
    {
        pPromotion.GetLogoImage(pLoads.Add<Sprite?>());
        pPromotion.GetBgImage(pLoads.Add<Sprite?>());
        pPromotion.GetSummaryImage(pLoads.Add<Sprite?>());
        pPromotion.GetAppealImage(pLoads.Add<Sprite?>());
        foreach (var card in pPromotion.cards)
        {
            card.LoadMasterData();
            card.GetBeforeCardCostume()?.GetSpriteStanding(pLoads.Add<Sprite?>());
            card.GetAfterCardCotume()?.GetSpriteStanding(pLoads.Add<Sprite?>());
            // Only pickup cards reach the reward stage, which is where the full-screen picture is
            // used.
            if (card.isPickup) card.GetAfterCardCotume()?.GetSpriteFullScreen(pLoads.Add<Sprite?>());
            card.GetRewardLabelImage(pLoads.Add<Sprite?>());
        }
    }

    private void Build(KvResponseEventPromotion pPromotion)
    {
        // The children are copied to an array first, so that destroying them cannot disturb the
        // loop. This clears the previous promotion's animations before new copies are made under
        // the same parent.
        foreach (var old in effectParent.Children.ToArray()) DestroyNow(old);
        changeCardAnim = Make<KvScreenEventStartEffectChangeCard>(For(changeCardAnimTemplates, pPromotion.cards.Length), true);
        // Made hidden, and shown by OnFrame once title and costume change are over. Its template
        // is chosen by the number of pickup cards, not of all cards.
        rewardCardAnim = Make<KvScreenEventStartEffectRewardCard>(For(rewardCardAnimTemplates, pPromotion.cards.Count(x => x.isPickup)),
            false);
        titleAnim = Make<KvScreenEventStartEffectTitle>(titleAnimTemplate, true);
        fadeAnim = Make<KvAnimSkipController>(fadeAnimTemplate, false);
        pPromotion.GetBgImage(bgImage.Expect(true));
        titleAnim.SetData(pPromotion);
        changeCardAnim.SetData(pPromotion);
        rewardCardAnim.SetData(pPromotion);
        // Also replaces the END that Leave has set, so OnFrame starts over with the new copies.
        animState = eANIM_STATE.CHANGE_CARD_ANIM;

        // With three templates, 2 cards give index 1, 5 cards are clamped to 3 and give index 2,
        // and 0 cards still give index 0. The list must not be empty, as Clamp throws when its
        // upper bound is below 1.
        static SceneObject For(List<SceneObject> templates, int cards) => templates[Math.Clamp(cards, 1, templates.Count) - 1];

        T Make<T>(SceneObject template, bool isShown) where T : Component
        {
            var copy = template.Copy(effectParent);
            copy.Active = isShown;
            return copy.Get<T>()!;
        }
    }

    private void Skip()
    {
        // Outside END a tap only cuts short what is playing; OnFrame sees the animations finished
        // and moves the state on. A tap during the costume change thus leads to the reward cards,
        // not past them.
        if (animState == eANIM_STATE.END) Leave();
        foreach (var animation in (KvAnimSkipController[])[titleAnim, changeCardAnim, rewardCardAnim, fadeAnim])
            if (animation.IsPlaying()) animation.Skip();
    }

    /// <summary>On to the next event, or home.</summary>
    private void Leave()
    {
        animState = eANIM_STATE.END;
        // With two promotions the first call saves index 0 and builds the second, and the next
        // saves index 1 and goes home. Further taps find index 2, save nothing and only ask for
        // the home screen again, which helps if a request was dropped during a fade.
        if (promotionIndex < promotions.Count)
        {
            KvUIAudioPlayer.StopSe(0);
            KvEventStartEffectDataStore.SaveEffectSetIdToLocal(promotions[promotionIndex++].id, eventType);
        }
        if (promotionIndex < promotions.Count) Build(promotions[promotionIndex]);
        else KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
    }
}
