using Kv.Work;
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>What the deck editor and the deck panel both do to their copy of a deck.</summary>
public static class KvDeckEditing
{
    public static int CountSlots(bool bIsTen) => bIsTen ? KvUserDeck.ZorviLiveMaxCardCount : KvUserDeck.DefaultMaxCardCount;

    public static KvDef.eCARD_STATUS StatusOf(bool bIsEvent) => bIsEvent ? KvDef.eCARD_STATUS.EVENT : KvDef.eCARD_STATUS.STANDARD;

    /// <summary>The cards of the first five slots: only they count.</summary>
    public static IEnumerable<KvUserCard> GetMainCards(this KvUserDeck pDeck) =>
        pDeck.GetCards().Take(KvUserDeck.DefaultMaxCardCount).Where(card => !card.IsNotSet());

    public static KvDeckParam SumParams(this KvUserDeck pDeck, KvDef.eCARD_STATUS eStatus) => new()
    {
        vocalPoint = pDeck.GetMainCards().Sum(card => card.GetVocal(eStatus)),
        dancePoint = pDeck.GetMainCards().Sum(card => card.GetDance(eStatus)),
        visualPoint = pDeck.GetMainCards().Sum(card => card.GetVisual(eStatus)),
    };

    /// <summary>A card from another slot changes places with this one's; an empty card empties it.</summary>
    public static void Put(this KvUserDeck pDeck, int sSlot, KvUserCard pCard)
    {
        if (pCard.id == 0) pDeck.UnsetCard(sSlot);
        else GreetNewCenter(pDeck, () => pDeck.SetCard(sSlot, pCard.id));
    }

    public static void Recommend(this KvUserDeck pDeck, KvUserDecks.Category eCategory, bool bIsTen) =>
        GreetNewCenter(pDeck, () => pDeck.SetRecommendCards(KvRecommendDeckEditor.GenerateRecommendDeck(
            eCategory, KvUserData.GetUserCards().cards, CountSlots(bIsTen), KvAPICacheData.GetZorviLiveCache())));

    public static void OpenPerformanceList(this KvUserDeck pDeck)
    {
        KvDialogPerformanceList.SetDeckDara(pDeck);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.PERFORMANCE_LIST);
    }

    public static void OpenCostumeChange(this KvUserDeck pDeck, bool bIsTen, Action? cbOnClose)
    {
        var kind = bIsTen
            ? eDIALOGPATHTYPE.DECK_ASSIGNMENTS_LIVE_COSTUME_CHANGE_10 : eDIALOGPATHTYPE.DECK_ASSIGNMENTS_LIVE_COSTUME_CHANGE_5;
        KvDialogDeckAssignmentsCostumeChange.SetInputParameter(new(pDeck, cbOnClose), kind);
        KvUIManager.ReqDialog(kind);
    }

    /// <summary>Asks the server and this machine for a run of work that is still open: its deck must stay as it is.</summary>
    public static Task<IWorkContinuationData> FindInterruptedWork(CancellationToken ct) => WorkContinuationUtility.InquiryAsync(
        KvEventContainer.I.GetInSessionEvent()?.GetData().id ?? -1, new PersistentWorkContextRepository(), ct);

    /// <summary>How many the song puts on stage; 0 for no song.</summary>
    public static int CountOnstage(int sSongId) => sSongId == 0 ? 0 : KvDef.FindMasterLiveBySongId(sSongId)?.onstageCharacterCount ?? 0;

    /// <summary>If the change gives the centre to another card, she says a word.</summary>
    private static void GreetNewCenter(KvUserDeck deck, Action change)
    {
        int before = deck.GetCard(KvUserDeck.CenterPositionIndex).cardId;
        change();
        var center = deck.GetCard(KvUserDeck.CenterPositionIndex);
        if (center.IsNotSet() || center.cardId == before) return;
        int idol = center.GetMasterCard().characterId;
        KvUIAudioPlayer.RequestSystemVoice(
            idol, () => KvUIAudioPlayer.PlaySystemVoice(idol, KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM05003_DECK_SELECT, false),
            KvUIManager.GetCurrentScreen()!.Object.Name);
    }
}
