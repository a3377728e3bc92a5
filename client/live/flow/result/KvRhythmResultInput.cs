namespace Troupe.Client;

/// <summary>What the pages of experience and rewards show: from the result screen, or from another host that hands it over.</summary>
public record KvRhythmResultInput(KvResponseLiveEnding LiveEnding, KvResponseClearedMissions ClearedMissions,
    KvRhythmResultLiveParams LiveParams, KvRhythmResultExpParams ExpParams)
{
    public static KvRhythmResultInput Of(KvScreenRhythmResultGroup group) =>
        new(group.GetResponseLiveEnding(), group.GetResponseClearedMission(), group.GetLiveParams(), group.GetExpParams());

    /// <summary>
    /// Takes the player's new level, experience, points and stamina over. Before that it tells of a new level, if asked to; the
    /// callback runs when that dialog has closed, else at once.
    /// </summary>
    public void ApplyToPlayer(bool bShowLevelUp, Action cbAfterLevelUp)
    {
        var common = KvUserData.GetUserDataCommon();
        var user = LiveEnding.user;
        int level = common.Level.Value, ap = common.Ap.Value, lp = common.Lp.Value;
        common.SetStatusPoints(user);
        // The pages may have been open for hours. What has recovered meanwhile must not look like a gift of the new level.
        common.Update();
        if (bShowLevelUp)
        {
            KvDialogProducerLvUp.SetInputParam(user.level, common.Ap.Value, common.Lp.Value, level, ap, lp, cbAfterLevelUp);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.PRODUCER_LEVEL_UP);
        }
        common.Exp.Value = user.exp;
        common.Level.Value = user.level;
        common.ProducePoint.Value = user.producePoint;
        if (!bShowLevelUp) cbAfterLevelUp();
    }

    /// <summary>Announces the songs that the live has released, one after the other.</summary>
    public void ShowReleasedSongs(Action? cbOnEnd, int sFirst = 0)
    {
        var songs = LiveEnding.user.releasedSongs;
        if (sFirst >= songs.Count)
        {
            cbOnEnd?.Invoke();
            return;
        }
        KvDialogReleaseSong.SetInputParam(songs[sFirst].id, () => ShowReleasedSongs(cbOnEnd, sFirst + 1));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.RELEASE_SONG);
    }

    /// <summary>Fills a list with the deck's idols, before their counting.</summary>
    public List<KvRhythmResultIdol> ShowIdols(KvCenteredList pList)
    {
        pList.itemNum = ExpParams.pIdolExpCounterList.Count;
        pList.Create();
        var idols = pList.GetListItems().ConvertAll(item => item.Get<KvRhythmResultIdol>()!);
        for (int i = 0; i < idols.Count; i++) idols[i].Init(ExpParams, LiveParams.deck.GetCard(i));
        return idols;
    }

    /// <summary>Takes the idols' gains over. The answer lists cards and idols in the order of the deck.</summary>
    public void ApplyToIdols()
    {
        var user = LiveEnding.user;
        var cards = LiveParams.deck.GetCards();
        foreach (var (card, grown) in cards.Zip(user.cards))
        {
            card.exp = grown.exp;
            card.level = grown.level;
        }
        foreach (var (card, grown) in cards.Zip(user.characters))
        {
            if (card.GetUserCharacter() is not { } idol) continue;
            idol.fansCount = grown.fansCount;
            if (LiveParams.CanAcquireKizunaAndTrustExp()) idol.AcquireTrustExp(grown.exp - idol.GetTrustExp());
        }
        if (!LiveParams.CanAcquireKizunaAndTrustExp()) return;
        foreach (var bond in KvUserData.GetUserKizunas().kizunas)
            if (user.characterFriendships.Find(x => x.characterFriendshipId == bond.GetKizunaId()) is { } grown)
                bond.AcquireExp(grown.exp - bond.GetExp());
    }
}
