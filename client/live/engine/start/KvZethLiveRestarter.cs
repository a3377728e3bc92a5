/*
 * Rebuilds the parameters of an interrupted live, one public method for each kind, and hands a
 * matching starter to Restart. Quest lives take deck, motivation and bonds from local storage; the
 * other two look the deck up by id among the player's own. Each method sets where to go after the
 * result before it calls Restart, which decides whether the live begins or is given up.
 */
namespace Troupe.Client;

/// <summary>
/// Takes up a live that was broken off, from what the server knows of it. The resume file stays, so the song waits where it stopped.
/// </summary>
public static class KvZethLiveRestarter
{
    /// <summary>Deck, motivation and bonds are those of the saved run; where that is lost, the live is given up.</summary>
    public static void RestartStandardLive(int sSongDifficultyId, int sQuestId)
    {
        // Stays empty when no idols were saved. The indexer lets a later idol with the same card
        // overwrite the earlier one, where Add would throw.
        var motivations = new Dictionary<int, float>();
        foreach (var idol in KvScreenWorkGroup.LoadIdolModelsByLocal() ?? [])
            motivations[idol.GetUserCard().cardId] = idol.GetMotivation().Get(true);
        var bonds = KvScreenWorkGroup.LoadKizunaModelsByLocal()?.GetKizunas().Select(x => x.GetUserKizuna()) ?? [];
        // Null when the saved input or its deck is gone. Only this makes Restart give up; lost
        // motivations or bonds just leave their collections empty.
        var deck = KvScreenWorkGroup.LoadInputParamByLocal()?.FindUserDeck();
        var param = CreateLiveParam(KvDef.eLIVE_TYPE.STANDARD, ChartOf(sSongDifficultyId), deck, motivations, [.. bonds]);
        param.sQuestId = sQuestId;
        param.cbAfterResult = () => KvScreenLiveTop.GoOnAfterQuest(sQuestId, bAsksForVoices: true);
        Restart(new KvStandardZethLiveStarter(param));
    }

    public static void RestartZorviLive(int sSongDifficultyId, int sZorviLiveId, ulong sDeckId, uint sGuestUserId, ulong sGuestCenterCardId)
    {
        // Every card gets motivation 0 here, while a marathon gives every card the maximum.
        var param = CreateLiveParam(KvDef.eLIVE_TYPE.ZORVI_LIVE, sSongDifficultyId, sDeckId, 0);
        KvScreenZorviLiveTop.SetDefaultSelectSong(new((int)param.pCurrentSong.keyId),
            KvPlayType.CreateDifficulty(param.eLiveDifficulty));
        param.cbAfterResult = KvScreenZorviLiveGroup.Request;
        Restart(new KvZorviZethLiveStarter(param, sZorviLiveId, sGuestUserId, sGuestCenterCardId));
    }

    public static void RestartMarathonLive(int sSongDifficultyId, int sMarathonId, ulong sDeckId)
    {
        // The event is set before the deck is looked up, so it stays set even if the live is then
        // given up.
        KvEventContainer.I.CurrentEventId = sMarathonId;
        KvScreenMarathonEventLiveTop.SetMarathonId(sMarathonId, 0);
        var param = CreateLiveParam(KvDef.eLIVE_TYPE.MARATHON_EVENT, sSongDifficultyId, sDeckId, KvDef.MaxMotivationNum);
        param.sEventId = sMarathonId;
        param.cbAfterResult = KvScreenMarathonEventLiveTop.GoOnAfterLive;
        Restart(new KvMarathonEventZethLiveStarter(param, sMarathonId));
    }

    public static KvScreenZethLiveParam CreateLiveParam(KvDef.eLIVE_TYPE eLiveType, KvMasterSongDifficulty pChart, KvUserDeck? pDeck,
        Dictionary<int, float> pMotivations, List<KvUserKizuna> pBonds) => new()
        {
            eLiveType = eLiveType, eLiveDifficulty = (ZrDef.eDIFFICULTY)pChart.difficulty, pUserDeck = pDeck,
            pCurrentSong = KvMasterManager.GetMasterData<KvMasterSong>()[pChart.songId], pMotivationDict = pMotivations,
            pUserKizunaList = pBonds,
        };

    /// <summary>One of the player's decks, with all her bonds and the same motivation for each card.</summary>
    private static KvScreenZethLiveParam CreateLiveParam(KvDef.eLIVE_TYPE eLiveType, int sSongDifficultyId, ulong sDeckId,
        float fMotivation)
    {
        // A deck that is not found gives no cards and is passed on as null for Restart to handle.
        // Empty slots are dropped, and repeated cards are reduced to one, because ToDictionary
        // throws on a duplicate key.
        var deck = KvUserData.FindUserDeckByID(sDeckId);
        var cards = (deck?.GetCards() ?? []).Where(card => !card.IsNotSet()).DistinctBy(card => card.cardId);
        return CreateLiveParam(eLiveType, ChartOf(sSongDifficultyId), deck, cards.ToDictionary(card => card.cardId, _ => fMotivation),
            KvUserData.GetUserKizunas().kizunas);
    }

    private static KvMasterSongDifficulty ChartOf(int sId) => KvMasterManager.GetMasterData<KvMasterSongDifficulty>()[sId];

    private static void Restart(KvZethLiveStarter pStarter)
    {
        // The deck has to be checked before starting, since a starter may read its id without a
        // check when it builds its request. Without a deck the starter is used only to quit.
        if (pStarter.GetZethLiveParam().pUserDeck is null) pStarter.CbOnLiveForceQuit();
        else KvZethLiveStarter.StartZethLive(pStarter, KvLoadingManager.eLOADTYPE.SCREEN_LIVE_PREPARATION);
    }
}
