using System.Diagnostics.CodeAnalysis;
using static Troupe.Client.KvDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>What every screen and show of an event's stage does alike.</summary>
public static class KvStage
{
    /// <summary>What the performer's motivation gains from a cleared stage.</summary>
    public const int c_ADD_MOTIVATION = 5;

    private const float c_BGM_FADE = 0.3f, c_QUICK_LOAD_TIME = 0.5f;

    /// <summary>The event that was entered last, with the player's standing in it.</summary>
    public static KvResponseMarathonDetail Detail =>
        KvEventContainer.I.LatestMarathonDetail ?? throw new InvalidOperationException("no event has been entered");

    public static KvUserDeck DeckAt(int sDeckIndex) => KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.Marathon)[sDeckIndex];

    /// <summary>The slot of the card that performs on a stage; the centre where the deck lacks it.</summary>
    public static int FindPerformer(KvUserDeck pDeck, KvResponseEventStageInfo pStage) =>
        Array.FindIndex(pDeck.GetCards(), card => card.id == pStage.performanceUserCardId) is var slot and >= 0
            ? slot : KvUserDeck.CenterPositionIndex;

    /// <summary>Motivations in the order of a deck, by the ids of its cards.</summary>
    public static Dictionary<long, KvMotivation> ByCard(KvUserDeck pDeck, IEnumerable<KvMotivation> pMotivations) =>
        pDeck.GetCards().Zip(pMotivations).ToDictionary(slot => (long)slot.First.id, slot => slot.Second);

    /// <summary>Whether a stage has brought an appeal time that still runs.</summary>
    public static bool IsElected([NotNullWhen(true)] KvResponseEventAppealTime? pAppealTime) =>
        pAppealTime is { endAt: >= 1 } && GetCurrentClientTime() < pAppealTime.endAt;

    /// <summary>One of an event's changed focus cards, by chance; null when it has none.</summary>
    public static KvMasterEventFocusCard? RandomFocusCard(int sEventId)
    {
        var cards = KvMasterManager.GetMasterData<KvMasterMarathonFocusCard>().Values
            .Where(row => row.marathonId == sEventId && row.IsChanged()).ToList();
        return cards.Count == 0 ? null : cards[Loop.Random.Next(cards.Count)];
    }

    public static KvMasterCardCostume? CostumeOf(KvMasterEventFocusCard? pCard) =>
        pCard is null ? null : GetMarathonFocusCardCostume(pCard);

    // ---- words -------------------------------------------------------------------------------------------

    /// <summary>The text code of a stage's kind, or of a text that both kinds have.</summary>
    public static string CodeOf(eEVENT_STAGE_TYPE eType, string pOfChallenge = c_MARATHON__CHALLENGE_STAGE,
        string pOfEncore = c_MARATHON__ENCORE_STAGE) => eType == eEVENT_STAGE_TYPE.ENCORE_STAGE ? pOfEncore : pOfChallenge;

    public static string RequestCodeOf(eEVENT_STAGE_TYPE eType) =>
        CodeOf(eType, c_MARATHON__CHALLENGE_STAGE_REQUEST, c_MARATHON__ENCORE_STAGE_REQUEST);

    public static string NameOf(eEVENT_STAGE_TYPE eType, KvResponseEventStageInfo pStage) =>
        KvLocalizeManager.Format(c_MARATHON__CHALLENGE_STAGE_NAME, KvLocalizeManager.Format(CodeOf(eType)), pStage.stage.level);

    public static string Audience(int sCount) => KvLocalizeManager.Format(c_MARATHON__AUDIENCE_RECRUITMENT_UNIT, sCount);

    public static string RestVoltage(int sRest) => KvLocalizeManager.Format(c_MARATHON__CHALLENGE_STAGE_REST_VOLTAGE, sRest);

    /// <summary>What an idol says after a stage of the current event; empty when she has no line.</summary>
    public static string WordsOf(int sCharacterId, bool bIsClear) =>
        KvMasterManager.GetMasterData<KvMasterMarathonCharacterWords>().Values.FirstOrDefault(row =>
            row.setId == Detail.marathon.characterWordSetId && row.characterId == sCharacterId && row.wordType == (bIsClear ? 1 : 0))
            ?.words ?? "";

    // ---- pictures and music ------------------------------------------------------------------------------

    public static string BackgroundOf(eEVENT_STAGE_TYPE eType) => KvAppealTimeShow.BackgroundOf(Detail.marathon, eType);

    public static Task<Sprite?> LoadPicture(string pPath, string pOwnerName, CancellationToken ct) =>
        KvAwait.Answer<Sprite?>(done => KvServiceLocator.GetOrCreateInstance().pSpriteService.RequestSprite(pPath, done, pOwnerName), ct);

    /// <summary>Null without a costume.</summary>
    public static Task<Sprite?> LoadStanding(KvMasterCardCostume? pCostume, CancellationToken ct) =>
        pCostume is null ? Task.FromResult<Sprite?>(null) : KvAwait.Answer<Sprite?>(pCostume.GetSpriteStanding, ct);

    public static Task<Sprite?> LoadStanding(KvUserCard pCard, CancellationToken ct) => LoadStanding(GetCardCostumeFromUserCard(pCard), ct);

    /// <summary>Shows a picture at its own size, and nothing for none.</summary>
    public static void Show(Sprite? pSprite, params ReadOnlySpan<Image> pImages)
    {
        foreach (var image in pImages)
        {
            image.Sprite = pSprite;
            image.Enabled = pSprite != null;
            image.UseNativeSize();
        }
    }

    public static void PlayStageBgm(string pScreenName) => KvUIAudioPlayer.PlayBgmAfterLoading(
        KvUIAudioPlayer.eBGM_TYPE.EVENT, pScreenName, KvAcbManager.eBGM_CUE_ID.BGM0027_EVENTLIVE, true, 0, c_BGM_FADE);

    public static void PlayResultBgm(string pScreenName) => KvUIAudioPlayer.PlayBgmAfterLoading(
        KvUIAudioPlayer.eBGM_TYPE.PRODUCE, pScreenName, KvAcbManager.eBGM_CUE_ID.BGM0018_JOBRESULT, true, 0, c_BGM_FADE);

    /// <summary>Silence before a show: the stage's music follows, unless the result is disposed before.</summary>
    public static IDisposable PlayStageBgmAfter(float fSeconds, string pScreenName)
    {
        KvUIAudioPlayer.StopBgm(c_BGM_FADE);
        return Observable.Timer(TimeSpan.FromSeconds(fSeconds)).Subscribe(_ => PlayStageBgm(pScreenName));
    }

    // ---- the frame around --------------------------------------------------------------------------------

    /// <summary>
    /// The short loading display shows until the result is disposed; not for a quick load, lest it flash through the show.
    /// </summary>
    public static IDisposable ShowLoading()
    {
        const KvLoadingManager.eLOADTYPE display = KvLoadingManager.eLOADTYPE.SCREEN_SHORT;
        return Disposable.Combine(
            Observable.Timer(TimeSpan.FromSeconds(c_QUICK_LOAD_TIME)).Subscribe(_ => KvLoadingManager.ShowLoading(display)),
            Disposable.Create(() => KvLoadingManager.HideLoading(display)));
    }

    /// <summary>Keeps a screen that is being created hidden until its task has ended.</summary>
    public static void LoadOnAwake(Component pScreen, Func<CancellationToken, Task> load)
    {
        var ct = pScreen.Lifetime;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(Load()));

        async Task Load()
        {
            await load(ct);
            KvLoadingManager.SetProgress(1, 1);
            KvLoadingManager.EndLoading();
        }
    }

    /// <summary>After the game has lain in the background, the server's clock must be heard again before a stage goes on.</summary>
    public static void CheckServer(Action? cbOnError = null)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseChangeServer>(KvAPIDef.eAPITYPE.CHECK_CHANGE_SERVER,
            _ => KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG), null, _ =>
            {
                cbOnError?.Invoke();
                return false;
            });
    }

    /// <summary>A button's presses, and what stands in for them.</summary>
    public static Observable<Unit> Taps(KvButtonFast pButton, Observable<Unit>? pAlternative) =>
        pAlternative is null ? pButton.OnClickUpAsObservable() : pButton.OnClickUpAsObservable().Merge(pAlternative);
}
