/*
 * Plays the clips that reveal one card, one at a time, from a queue built for its rarity, its
 * reversal and the kind of show. ShowCardEffect fills the queue and starts the first clip a frame
 * later; OnFrame starts the next when one has ended, and FinishAnimation holds the last on its
 * final picture. SkipCardEffect takes the taps, and only a tap on the held card reaches EndCard,
 * which calls back to the screen. SetIsStoneGasha has to come before the first card, as the choice
 * of clips depends on it.
 */
namespace Troupe.Client;

/// <summary>
/// Reveals one card by a row of animations, the longer the rarer it is. The last one stays until a tap. Only a plain N or R card can be
/// hurried before that one.
/// </summary>
public class KvScreenGashaOpenCardEffect : Component
{
    /// <summary>So long a new idol may speak before a tap counts.</summary>
    private const float c_TOUCH_BLOCK_TIME = 1;

    [Set] public ClipPlayer comicSilhouette, comicSilhouetteReversalSR, reversalSR, signI, signP, signM, cutInSR, cutInSSR;
    [Set] public ClipPlayer gashaCharaN, gashaCharaR, gashaCharaSR, gashaCharaSSR;
    [Set] public KvScreenGashaOpenCardUI cardOpenUI;
    [Set] public SceneObject shilhouetteSSREffect;
    [Set] public List<KvScreenGashaIconEffect> iconEffectManagers = [];

    private Queue<ClipPlayer> effectAnimationQueue = [];
    private ClipPlayer playingAnimation = null!;
    private KvResponseGashaDrawItem drawCardItem = new();
    private KvMasterCard card = new();
    private Action? endCallBack;
    /// <summary>
    /// isPlayingAnimation stays true from the delayed start to the end of the last clip, also
    /// across a change of clip. While skipBlock is set, SkipCardEffect ignores taps.
    /// </summary>
    private bool isStoneGasha, isPlayingAnimation, dontDisactiveOnFinish, skipBlock;

    private bool isReversal => drawCardItem.effectType > 0;

    private bool IsRare => card.rarity >= (int)KvDef.eRARITY.SR;

    public void SetIsStoneGasha(bool bIsStoneGasha) => isStoneGasha = bIsStoneGasha;

    /// <summary>Begins in the next frame, which gives the pictures time to arrive.</summary>
    /// <param name="dontDisactiveFlag">The card stays on the screen after its end.</param>
    public void ShowCardEffect(KvResponseGashaDrawItem pCard, Action pEndCallBack, bool dontDisactiveFlag)
    {
        drawCardItem = pCard;
        card = KvDef.GetMasterCardByCardID(pCard.cardId);
        endCallBack = pEndCallBack;
        dontDisactiveOnFinish = dontDisactiveFlag;
        Object.Active = false;
        cardOpenUI.InitializeUI(pCard);
        foreach (var badge in iconEffectManagers) badge.SetIconFlag(pCard.isNewCharacter, pCard.isNewCard);
        shilhouetteSSREffect.Active = card.rarity == (int)KvDef.eRARITY.SSR && !isReversal;
        effectAnimationQueue = new(CreateCardOpenAnimationList());
        playingAnimation = effectAnimationQueue.Dequeue();
        KvWait.WaitFrame(1, () =>
        {
            if (IsDestroyed) return;
            Object.Active = isPlayingAnimation = true;
            Play(playingAnimation);
        });
    }

    /// <summary>The answer to one tap.</summary>
    public void SkipCardEffect()
    {
        if (skipBlock) return;
        // The queue holds only clips still to come: a plain R card has gashaCharaR in it during
        // the silhouette, and a tap jumps there. With the queue empty, one tap completes the last
        // clip and the next leaves the card. If the queue was emptied before the delayed start, a
        // further tap does nothing, as the object is not active yet.
        if (effectAnimationQueue.Count > 0)
        {
            if (IsRare || isReversal) return;
            var last = effectAnimationQueue.Last();
            effectAnimationQueue.Clear();
            Play(last);
        }
        else if (isPlayingAnimation) FinishAnimation();
        else if (Object.Active) EndCard();
    }

    protected override void OnFrame()
    {
        // Without the first test the held card would finish again in each frame and repeat its
        // voice.
        if (!isPlayingAnimation || playingAnimation.IsPlaying) return;
        if (effectAnimationQueue.TryDequeue(out var next)) Play(next);
        else FinishAnimation();
    }

    /// <summary>
    /// Gives at least two clips, so the first Dequeue cannot fail and leaves one or more waiting. A
    /// reversal SSR in the great show gives comicSilhouette, reversalSR, cutInSSR, gashaCharaSSR;
    /// an SR without reversal outside it gives its element's sign, cutInSR, gashaCharaSR.
    /// </summary>
    private ClipPlayer[] CreateCardOpenAnimationList()
    {
        var rarity = (KvDef.eRARITY)card.rarity;
        var sign = (KvDef.eCHARATYPE)card.FindElement() switch
        {
            KvDef.eCHARATYPE.PHYSICAL => signP,
            KvDef.eCHARATYPE.MENTAL => signM,
            _ => signI,
        };
        ClipPlayer[] before = (IsRare, isStoneGasha, isReversal) switch
        {
            (false, _, _) => [comicSilhouette],
            (true, true, false) => [comicSilhouette, sign],
            (true, true, true) => rarity == KvDef.eRARITY.SR ? [comicSilhouetteReversalSR] : [comicSilhouette, reversalSR],
            (true, false, false) => [sign],
            (true, false, true) => [],
        };
        return rarity switch
        {
            KvDef.eRARITY.SSR => [.. before, cutInSSR, gashaCharaSSR],
            KvDef.eRARITY.SR => [.. before, cutInSR, gashaCharaSR],
            KvDef.eRARITY.R => [.. before, gashaCharaR],
            _ => [.. before, gashaCharaN],
        };
    }

    /// <summary>From its start, in the place of the one that shows.</summary>
    private void Play(ClipPlayer pAnimation)
    {
        playingAnimation.Stop();
        playingAnimation.Object.Active = false;
        playingAnimation = pAnimation;
        pAnimation.Object.Active = true;
        pAnimation.Rewind();
        pAnimation.Play();
    }

    /// <summary>
    /// Reached by the clip's own end or by a tap. Moving the states to their end completes a clip
    /// that was cut short, and a second ShowIcon only sets the same values again.
    /// </summary>
    private void FinishAnimation()
    {
        isPlayingAnimation = false;
        foreach (var state in playingAnimation.States) state.Time = state.Length;
        foreach (var badge in iconEffectManagers) badge.ShowIcon();
        PlayFirstScoutVoice();
    }

    private void PlayFirstScoutVoice()
    {
        if (!drawCardItem.isNewCharacter) return;
        KvUIAudioPlayer.PlaySystemVoice(card.characterId, KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM04001_GASHA_INITIAL_SCOUT, false);
        skipBlock = true;
        KvWait.WaitSeconds(c_TOUCH_BLOCK_TIME, () => skipBlock = false);
    }

    private void EndCard()
    {
        // The callback only names the screen's next step, and the next card is shown from a later
        // OnFrame. If it called ShowCardEffect directly, dontDisactiveOnFinish and
        // playingAnimation below would already belong to the next card.
        endCallBack?.Invoke();
        if (!dontDisactiveOnFinish) Object.Active = playingAnimation.Object.Active = false;
        KvUIAudioPlayer.StopAllVoice(0);
    }
}
