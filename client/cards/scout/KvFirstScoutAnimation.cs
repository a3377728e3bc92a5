/*
 * Plays a queue of card effects in the order of the ids passed to PlayAnimation. Begin loads what
 * the cards need, then makes one effect for each, and PlayNext starts them one at a time. While an
 * effect runs, a press of nextButton skips it; once it has stopped, a press hides it and moves on.
 * When the queue is empty, the object is destroyed and the caller's callback runs.
 */
namespace Troupe.Client;

/// <summary>Introduces idols whom the player meets for the first time, one after the other. It goes by itself after the last.</summary>
public class KvFirstScoutAnimation : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/FirstScoutEffect";

    [Set] public KvButtonFast nextButton;
    [Set] public SceneObject effectParent, tap;

    /// <summary>By rarity.</summary>
    [Set] public List<SceneObject> effectTemplates = [];

    private readonly Queue<(KvClipAnimation Effect, int CharacterId)> animationQueue = [];
    /// <summary>
    /// Kept for OnDestroyed, as the queue loses its entries while it plays.
    /// </summary>
    private readonly List<int> characterIdList = [];
    private KvClipAnimation? playingAnimaion;
    private int currentEffectCharacterId;
    private Action? onFinishAllAnimation;

    public static KvFirstScoutAnimation Create(SceneObject pParent) =>
        KvDef.LoadObjectTemplate<KvFirstScoutAnimation>(c_TEMPLATE_PATH, pParent)!;

    /// <param name="cardIds">One master card for each idol. The caller turns the back key off meanwhile.</param>
    public void PlayAnimation(List<int> cardIds, Action? onFinishAnimation)
    {
        onFinishAllAnimation = onFinishAnimation;
        KvAwait.Start(Begin([.. cardIds.Select(KvDef.GetMasterCardByCardID)], Lifetime));
    }

    protected override void OnCreated() => nextButton.OnClickUp(CbOnClickNext);

    /// <summary>
    /// The hint shows once the effect has stopped, and stays hidden during loading, when
    /// playingAnimaion is null.
    /// </summary>
    protected override void OnFrame() => tap.Active = playingAnimaion is { IsPlaying: false };

    protected override void OnDestroyed() => characterIdList.ForEach(KvUIAudioPlayer.UnloadSystemVoice);

    private async Task Begin(KvMasterCard[] cards, CancellationToken ct)
    {
        // ToList starts the loads together and the loop then only waits for them. Without it, each
        // would start after the one before had ended.
        using (Kv.CutinEffect.CutinSteps.ShowLoading())
            foreach (var load in cards.SelectMany(Loads).Select(request => KvAwait.Done(request, ct)).ToList()) await load;
        foreach (var card in cards)
        {
            var effect = KvDef.Create<KvScreenNewCardEffectBase>(effectTemplates[card.rarity], effectParent, false)!;
            effect.InitializeUI(card);
            animationQueue.Enqueue((effect.Get<KvClipAnimation>()!, card.characterId));
            characterIdList.Add(card.characterId);
        }
        PlayNext();
    }

    private static IEnumerable<Action<Action>> Loads(KvMasterCard card)
    {
        yield return done => KvUIAudioPlayer.DownloadSystemVoice(card.characterId, done);
        yield return card.GetMasterCharacter().DownloadAllSprites;
        // A card without a default costume ends here, with two loads in place of four.
        if (card.GetDefaultCostume() is not { } costume) yield break;
        yield return costume.DownloadAllSprites;
        yield return done => costume.GetSpriteFullScreen(_ => done());
    }

    private void PlayNext()
    {
        playingAnimaion = null;
        if (!animationQueue.TryDequeue(out var next))
        {
            // Reached at once when there were no cards, so the callback runs even then.
            Destroy(Object);
            onFinishAllAnimation?.Invoke();
            return;
        }
        (playingAnimaion, currentEffectCharacterId) = next;
        next.Effect.Object.Active = true;
        next.Effect.Reset();
        // The voice is requested when the effect ends and may arrive after the player has moved
        // on. The comparison then keeps the former idol from speaking over the next.
        next.Effect.Play(() => KvUIAudioPlayer.RequestSystemVoice(next.CharacterId, () =>
        {
            if (ReferenceEquals(playingAnimaion, next.Effect))
                KvUIAudioPlayer.PlaySystemVoice(next.CharacterId, KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM04001_GASHA_INITIAL_SCOUT, false);
        }, Object.Name));
        next.Effect.objAnim.ApplyNow();
    }

    private void CbOnClickNext()
    {
        if (playingAnimaion == null) return;
        if (playingAnimaion.IsPlaying)
        {
            playingAnimaion.Skip();
            return;
        }
        playingAnimaion.Object.Active = false;
        KvUIAudioPlayer.StopAllVoice(0);
        KvUIAudioPlayer.UnloadSystemVoice(currentEffectCharacterId);
        PlayNext();
    }
}
