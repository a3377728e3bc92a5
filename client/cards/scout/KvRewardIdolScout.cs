/*
 * Runs a single KvIdolScout from loading to its end. Load hands over the card and the callback,
 * which must be in place before OnStarted begins the work; Begin then fetches voice and picture,
 * fills the effect and plays it. OnFrame drives the effect and, when it has finished, destroys the
 * object and tells the caller.
 */
namespace Troupe.Client;

/// <summary>Shows one card that was won as a reward, and goes when the player has seen it.</summary>
public class KvRewardIdolScout : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/RewardIdolScout";

    [Set] public KvIdolScout idolScoutEffect;

    private KvMasterCard mstCard;
    private KvMasterWords? scoutWord;
    private Observable<Unit>? touchSource;
    private Action? onCompleted;
    private bool isCompleted;

    /// <param name="touchSource">Stands in for taps once she has spoken.</param>
    public static KvRewardIdolScout Load(SceneObject pParent, int sCardId, Action? cbOnCompleted, Observable<Unit>? touchSource = null)
    {
        var card = KvMasterManager.GetMasterData<KvMasterCard>()[sCardId];
        var scout = KvDef.LoadObjectTemplate<KvRewardIdolScout>(c_TEMPLATE_PATH, pParent)!;
        scout.mstCard = card;
        scout.onCompleted = cbOnCompleted;
        scout.touchSource = touchSource;
        return scout;
    }

    protected override void OnStarted() => KvAwait.Start(Begin(Lifetime));

    private async Task Begin(CancellationToken ct)
    {
        idolScoutEffect.Object.Active = false;
        // Must come before SetIdol, since it clears the words and the set flag that SetIdol gives.
        // With its flags cleared, the MainUpdate calls during loading return at once.
        idolScoutEffect.SetUp();
        scoutWord = KvMasterManager.GetMasterData<KvMasterWords>().Values.FirstOrDefault(row => row.targetId == mstCard.characterId
            && row.scene == KvIdolScout.c_CHARA_WORD_SCENE && row.EqualsTargetType(KvMasterWords.eTARGET_TYPE.CHARACTER));
        Sprite? standing = null;
        using (Kv.CutinEffect.CutinSteps.ShowLoading())
        {
            if (scoutWord is not null) await KvAwait.Done(done => KvUIAudioPlayer.RequestVoice(scoutWord.fileName, done, Object.Name), ct);
            // Without a default costume the picture stays null, and SetIdol is called all the
            // same.
            if (mstCard.GetDefaultCostume() is { } costume) standing = await KvAwait.Answer<Sprite?>(costume.GetSpriteStanding, ct);
        }
        idolScoutEffect.SetIdol(mstCard, scoutWord, standing);
        idolScoutEffect.Object.Active = true;
        idolScoutEffect.Play(touchSource);
        touchSource = null;
    }

    protected override void OnFrame()
    {
        idolScoutEffect.MainUpdate();
        // The effect stays finished, so isCompleted keeps the callback from running again in a
        // later frame.
        if (isCompleted || !idolScoutEffect.GetIsFinished()) return;
        isCompleted = true;
        Destroy(Object);
        onCompleted?.Invoke();
    }

    protected override void OnDestroyed()
    {
        // Null if no words matched her, or if the object went before they were looked up.
        if (scoutWord is not null) KvUIAudioPlayer.UnloadVoice(scoutWord.fileName);
    }
}
