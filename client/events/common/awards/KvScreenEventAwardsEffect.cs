/*
 * Fills the closing show from the award parameters and plays the clip that fits the number of
 * awards reached. InitializeUI must run before Play, which takes the clip's name from the stored
 * parameters. The idols who speak come from the awards reached, while the closing photos show all
 * awards of the event. When the object goes, the event's pictures and the cards' costumes are
 * unloaded.
 */
namespace Troupe.Client;

/// <summary>The idols of the cards that were won say their thanks one by one; then come all the cards, the rank and the points.</summary>
public class KvScreenEventAwardsEffect : Component
{
    /// <summary>
    /// Ranks up to the first number have an effect of their own; the second is the award count that
    /// the first photo layout is for.
    /// </summary>
    private const int c_TOP_RANK_BORDER = 3, c_RESULT_CARD_MIN_COUNT = 3;

    [Set] public Image[] titleLogoImages = [];
    [Set] public Image backgroundImage;
    [Set] public KvScreenEventAwardsEffectCharacter[] effectCharacters = [];

    /// <summary>For any other rank, then for the first three.</summary>
    [Set] public SceneObject[] topRankEffects = [];

    /// <summary>For three awards, for four, and so on. Each has as many photo frames below it.</summary>
    [Set] public SceneObject[] resultCardEffects = [];

    [Set] public Text otherRankText, totalPointText;
    [Set] public KvButtonFast skipButton, skipAllButton;
    [Set] public KvAnimSkipController skipController;
    [Set] public ClipPlayer[] resultAnimations = [];

    private KvScreenEventAwardParams? effectParams;

    public void InitializeUI(KvScreenEventAwardParams pParams, KvLoadCounter pLoads)
    {
        effectParams = pParams;
        skipButton.OnClickUp(skipController.Skip);
        skipAllButton.OnClickUp(skipController.SkipAll);
        pParams.LoadTitleSprites(pLoads.Add<Sprite?>(logo => Array.ForEach(titleLogoImages, image => image.Sprite = logo)));
        // Zip ends with the shorter side: with five places and three awards reached, two places
        // are left as they are and add no load.
        foreach (var (place, award) in effectCharacters.Zip(pParams.GetSortedValidAwardList())) place.InitializeUI(award, pLoads.Add());

        int rank = pParams.GetUserRank();
        // Rank 2 shows effect 2, while rank 57, 0 or a negative one shows effect 0. The array thus
        // needs four entries.
        ShowOnly(topRankEffects, rank <= c_TOP_RANK_BORDER ? Math.Max(rank, 0) : 0);
        otherRankText.ShowIfAny(rank);
        totalPointText.ShowPlain(pParams.GetTotalEventPoint());

        var awards = pParams.GetSortedAwardList();
        // Five awards give index 2. Fewer than three use the first layout, and more than the
        // largest layout holds use the last, where Zip below drops the rest. At least one layout
        // must exist, or Clamp throws.
        var layout = ShowOnly(resultCardEffects, Math.Clamp(awards.Count - c_RESULT_CARD_MIN_COUNT, 0, resultCardEffects.Length - 1));
        // The photos wait for the backdrop, since a card without a picture of its own is shown
        // before it.
        pParams.LoadBackgroundSprite(pLoads.Add<Sprite?>(background =>
        {
            backgroundImage.Sprite = background;
            foreach (var (frame, award) in layout.GetAllBelow<KvScreenEventAwardsCharacterPhoto>(true).Zip(awards))
                frame.InitializeUI(award.cardId, background, pLoads.Add());
        }));
    }

    public void Play(Action onFinish) => skipController.Play(() =>
    {
        skipAllButton.Object.Active = false;
        // Puts the result animations at their last frame, so the closing picture is complete when
        // the caller is told.
        SkipAllResultAnimations();
        onFinish();
    }, effectParams!.GetAnimationClipName());

    public void SkipAllResultAnimations()
    {
        foreach (var animation in resultAnimations)
            if (animation[animation.Default!.Name] is { } state) state.Time = state.Length;
    }

    protected override void OnDestroyed()
    {
        // The parameters are still null if the object goes before the awards have arrived.
        effectParams?.UnLoadAllSprites();
        foreach (var award in effectParams?.GetSortedAwardList() ?? []) CostumeOf(award.cardId)?.UnloadAllSprites();
    }

    /// <summary>The changed one.</summary>
    internal static KvMasterCardCostume? CostumeOf(int sCardId) =>
        KvDef.GetCardCostumeFromMasterCard(KvDef.GetMasterCardByCardID(sCardId), KvDef.eCHANGE_STATE.CHANGE);

    /// <summary>
    /// Returns the object shown, so that the caller can search below it. The index must lie within
    /// the array.
    /// </summary>
    private static SceneObject ShowOnly(SceneObject[] pObjects, int sIndex)
    {
        for (int i = 0; i < pObjects.Length; i++) pObjects[i].Active = i == sIndex;
        return pObjects[sIndex];
    }
}
