/*
 * Turns a KvRhythmParamBinder into the ZethRhythmParam that a rhythm game starts from.
 * BindRhythmParam leads: it fills in the intro and the general values, looks up the song's rows,
 * and then has the helpers add guest, voltage, settings and cards, with sound and chart last. Its
 * early returns hand out what has been filled so far, so the order of the steps decides what a
 * partial result holds. One skill computer, made from the deck, serves both the guest and the
 * cards.
 */
namespace Troupe.Client;

/// <summary>Makes the parameters of a rhythm game from a live's song, deck and settings.</summary>
public static class KvScreenZethLiveInitRhythmParam
{
    /// <summary>
    /// Goes into sVoltageValueExitFever whatever the song and difficulty; the other voltage values
    /// come from the difficulty's row.
    /// </summary>
    private const int c_sVoltageAfterFever = 90;

    /// <summary>A song that the tables do not know whole gives parameters without cards, chart and sound.</summary>
    public static ZethRhythmParam BindRhythmParam(KvRhythmParamBinder pFrom)
    {
        var input = pFrom.pInputParam;
        int song = (int)input.pCurrentSong.keyId;
        var param = new ZethRhythmParam { bMovieMode = pFrom.bIsMovieMode, bShowLyrics = pFrom.bDoShowLyrics };
        // Done before the tables are searched, so a song without rows still gets its intro.
        BindIntro(param, pFrom);
        // A key that the constants lack gives back the second argument, so the parameter's own
        // preset stays in force.
        param.fAlarmCheckIntervalTime = GetConfigValue("interval_seconds_for_alarm_check", param.fAlarmCheckIntervalTime);
        param.fAlarmCheckThresholdTime = GetConfigValue("threshold_seconds_for_alarm_check", param.fAlarmCheckThresholdTime);
        // Rows are not keyed by song and difficulty, so both are compared; the timing row is found
        // by the song alone.
        var difficulty = KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values
            .FirstOrDefault(row => row.songId == song && row.difficulty == (int)input.eLiveDifficulty);
        // Both rows are needed. With either one missing, the result holds the movie and lyrics
        // flags, the intro and the alarm times, and presets elsewhere.
        if (difficulty is null || KvMasterManager.GetMasterDataSingle<KvMasterSongTiming>(song) is not { } timing) return param;

        param.fTraceLineLength = difficulty.traceLineLength;
        (param.sJudgeMiss, param.sJudgeGood, param.sJudgeGreat, param.sJudgePerfect, param.sJudgeMulTap) =
            (difficulty.judgeOk, difficulty.judgeGood, difficulty.judgeGreat, difficulty.judgePerfect, difficulty.judgeMultTap);
        param.sLiveType = (int)input.eLiveType;
        param.sBaseScore = pFrom.sBaseScore;
        // May be null, as when there is no such bond; BindCards then leaves sKizunaIndex at its
        // preset.
        var bond = KvMasterManager.GetMasterDataSingle<KvMasterCharacterFriendships>(pFrom.sKizunaId);
        var skills = new KvScreenZethLiveSkillParamComputer(pFrom.pUserDeck, input.pMotivationDict, bond, pFrom.sKizunaLevel,
            input.eLiveType, input.sEventId);
        // A guest's card counts when the guest is a friend too; otherwise the live starts without
        // its bonus.
        if (pFrom is { pGuestCenterCard: { } guest, bIsFriend: true }) AddGuest(param, skills, guest);
        BindVoltage(param, difficulty);
        // The names shift by one rank: the least score for B becomes the threshold of C, and so on
        // up to SS, which becomes that of S. A threshold is thus where the next rank begins.
        var ranks = pFrom.pSongDifficulty;
        (param.sRankThreshold_C, param.sRankThreshold_B, param.sRankThreshold_A, param.sRankThreshold_S) =
            (ranks.rankBMinScore, ranks.rankAMinScore, ranks.rankSMinScore, ranks.rankSsMinScore);
        // From here on the binder must have its live setting; a song that returned above did not
        // need it.
        BindSettings(param, pFrom.pLiveSetting!);
        (param.sMusicId, param.eDifficulty, param.cbOnExit, param.pSongTitle) =
            (song, input.eLiveDifficulty, pFrom.cbOnLiveForceQuit, input.pCurrentSong.title);
        (param.fGroove1StartSec, param.fPerform1StartSec, param.fGroove2StartSec) =
            (timing.ttGroove1StartSecond, timing.ttPerformance1StartSecond, timing.ttGroove2StartSecond);
        (param.fPerform2StartSec, param.fGroove3StartSec, param.fGroove3EndSec) =
            (timing.ttPerformance2StartSecond, timing.ttGroove3StartSecond, timing.ttGroove3EndSecond);
        if (pFrom.pUserDeck is { } deck)
            param.pCardParamList = BindCards(deck, skills, input.pMotivationDict, bond, KvDef.FindMasterLiveBySongId(song));
        // Without a pack, sound and chart stay unset; KvSongOpener checks pAcbData and pBntData
        // for null and then refuses to play.
        if (pFrom.pRhythmAssetPack is not { } pack) return param;
        (param.pAcbData, param.pAwbData, param.pLyrics, param.pBntData) =
            (pack.AcbData, pack.AwbData, pack.Lyrics, pack.FetchBnt(input.eLiveDifficulty));
        return param;
    }

    private static void BindIntro(ZethRhythmParam pParam, KvRhythmParamBinder pFrom)
    {
        // Texts and card belong together: if one is missing, the intro is left out altogether.
        if (pFrom is not { pZethLiveParam_Intro: { } words, pAssetBundleIntro: { } card }) return;
        // The end is reckoned from the start: a card that starts at 2 and lasts 5 ends at 7. The
        // texts below are written into this same template object, not into a copy made here.
        pParam.pIntroObj = card.templateIntro;
        (pParam.fIntroStartTime, pParam.fIntroEndTime) = (card.startTime, card.startTime + card.duration);
        if (card.templateIntro?.Get<ZlObjectIntro>() is { } intro)
        {
            Write(intro.V_TITLE, words.pSongTitle);
            Write(intro.V_DESC, words.pSongDesc);
            Write(intro.V_PRODUCER, words.pProducer);
        }
        if (pParam.bMovieMode) ZlObjectIntro.AdjustForMVMode(card.templateIntro);

        static void Write(Text? pText, string pWords)
        {
            if (pText != null) pText!.Content = Text.Plain(pWords);
        }
    }

    /// <summary>
    /// Skills that add voltage raise the starting voltage, and those of other types the starting
    /// score. Amounts add up: two voltage skills of 5 and 10 raise sInitialVoltage by 15.
    /// </summary>
    private static void AddGuest(ZethRhythmParam pParam, KvScreenZethLiveSkillParamComputer pSkills, KvUserCard pGuest)
    {
        var kind = KvScreenZethLiveSkillParamComputer.ClassOf(pGuest.hasSpPerformance);
        foreach (var skill in pSkills.ComputeGuestPerfomanceSkillParam(pGuest, kind))
        {
            if (skill.eSkillType == ZethRhythmSkillParam.eSKILL_TYPE.SKILL_ADD_VOLTAGE) pParam.sInitialVoltage += skill.sAddValue;
            else pParam.sInitialScore += skill.sAddValue;
        }
    }

    /// <summary>
    /// What the row calls ok is a miss in the parameters, while lost keeps its name; mind this when
    /// matching the two.
    /// </summary>
    private static void BindVoltage(ZethRhythmParam pParam, KvMasterSongDifficulty pRow)
    {
        pParam.sVoltageAddLost = (int)pRow.feverPointLostOutFever;
        pParam.sVoltageAddMiss = (int)pRow.feverPointOkOutFever;
        pParam.sVoltageAddGood = (int)pRow.feverPointGoodOutFever;
        pParam.sVoltageAddGreat = (int)pRow.feverPointGreatOutFever;
        pParam.sVoltageAddPerfect = (int)pRow.feverPointPerfectOutFever;
        pParam.sVoltageAddLostAboveFever = (int)pRow.feverPointLostInFever;
        pParam.sVoltageAddMissAboveFever = (int)pRow.feverPointOkInFever;
        pParam.sVoltageAddGoodAboveFever = (int)pRow.feverPointGoodInFever;
        pParam.sVoltageValueExitFever = c_sVoltageAfterFever;
    }

    /// <summary>
    /// Takes the volumes of lives, not those outside of them. A volume of 0 switches the sounds or
    /// voices off, and anything above 0 leaves them on; the music's volume is not used here.
    /// </summary>
    private static void BindSettings(ZethRhythmParam pParam, KvLocalDataLiveSetting pSetting)
    {
        KvUIAudioPlayer.GetVolume(out _, out float effects, out float voices, KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
        pParam.sLatency = pSetting.noteLatency;
        pParam.bOmit3D = pSetting.LiveOperationType == KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D;
        // Comes from the debug configuration, not from the player's live setting.
        pParam.bAutoPlay = KvDebugConfig.LoadConfig().autoPlay;
        pParam.eNoteVisualType = pSetting.noteVisualType;
        pParam.bRhythmUiEffect = pSetting.isEffectEnabled;
        (pParam.bRhythmSe, pParam.bRhythmVoice) = (effects > 0, voices > 0);
    }

    private static List<ZethRhythmCardParam> BindCards(KvUserDeck pDeck, KvScreenZethLiveSkillParamComputer pSkills, 
        Dictionary<int, float> pMotivations, KvMasterCharacterFriendships? pBond, KvMasterLive? pLive)
    {
        var cards = new List<ZethRhythmCardParam>();
        for (int slot = 0; slot < KvUserDeck.DefaultMaxCardCount && slot < pDeck.CardCount; slot++)
        {
            var card = pDeck.GetCard(slot);
            // The live's table may place a slot elsewhere on the stage; without a live the slot
            // number itself is used.
            var param = new ZethRhythmCardParam { sAssetInBytesIndex = pLive?.GetIngamePosition(slot) ?? slot };
            // Added before the check for an empty slot, so that the list's index stays equal to
            // the slot. With slot 1 empty, slot 2 is still at index 2, and entry 1 carries just
            // its position.
            cards.Add(param);
            if (card.IsNotSet()) continue;
            BindCard(param, card, pDeck.GetLiveCostume(slot)?.GetMasterCharacterLiveCostume());
            // A card missing from the dictionary gets a motivation of 0.
            param.fMotivation = pMotivations.GetValueOrDefault(card.cardId);
            // Reads the character that BindCard has just set, so it must come after that call.
            if (pBond is not null) param.sKizunaIndex = pBond.GetKizunaIndexInLive(param.sCharacterId);
            BindSkills(param, card, pSkills, pDeck.GetLiveCostume(slot));
        }
        return cards;
    }

    private static void BindCard(ZethRhythmCardParam pParam, KvUserCard pCard, KvMasterCharacterLiveCostume? pCostume)
    {
        var master = pCard.GetMasterCard();
        (pParam.sCardId, pParam.sCharacterId, pParam.sCardRarity, pParam.sCardElement) =
            (pCard.cardId, master.characterId, master.rarity, master.FindElement());
        pParam.sRarityImageIndex = KvFaceIcon.GetRarityImageIndex(master, pCard);
        pParam.sFrameImageIndex = KvFaceIcon.GetFrameIndex(master);
        (pParam.pCardName, pParam.pCharaName) = (master.GetFormattedOneLinedName(pCard.isChanged), master.GetMasterCharacter().name);
        if (pCostume is not null)
            (pParam.sSoloPerformanceIndex, pParam.sSpecialPerformanceIndex) = (pCostume.soloPerformanceIndex, pCostume.spPerformanceIndex);
        var voice = DetermineVoiceForIngame(master.GetMasterCharacter());
        pParam.pPerformVoiceCueName = voice?.cueName;
        // Three equal waits; a character without a voice row gets three zeros and no cue name.
        pParam.pOutroWaitTimeList = [.. Enumerable.Repeat(voice?.outroSecond ?? 0, 3)];
        if (KvDef.GetCardCostumeFromUserCard(pCard) is not { } dress) return;
        // The sprites come through callbacks, so do not count on them being set when this method
        // returns.
        dress.GetSpriteTanzaku(sprite => pParam.pCardSpriteLarge = sprite);
        dress.GetSpriteThumbnail(sprite => pParam.pCardSpriteSmall = sprite);
    }

    private static void BindSkills(ZethRhythmCardParam pParam, KvUserCard pCard, KvScreenZethLiveSkillParamComputer pSkills,
        KvUserCharacterLiveCostume? pCostume)
    {
        const KvScreenZethLiveSkillParamComputer.ePERFORMANCE_CLASS solo = KvScreenZethLiveSkillParamComputer.ePERFORMANCE_CLASS.SOLO,
            special = KvScreenZethLiveSkillParamComputer.ePERFORMANCE_CLASS.SP;
        // The two classes are computed apart, and each takes its name and text from its own
        // performance.
        pParam.pSkillParamList = pSkills.ComputePerfomanceSkillParam(pCard, solo);
        pParam.pSpSkillParamList = pSkills.ComputePerfomanceSkillParam(pCard, special);
        // A name is given only along with skills, so a card never shows one for an empty list.
        if (pParam.pSkillParamList.Count > 0 && pSkills.FindPerformance(pCard, solo) is { } own)
            (pParam.pCardSkillName, pParam.pCardSkillDesc) = (own.name, own.description);
        // Without special skills or their performance, the flags below keep their presets, even if
        // the card has a special performance.
        if (pParam.pSpSkillParamList.Count == 0 || pSkills.FindPerformance(pCard, special) is not { } best) return;
        (pParam.pCardSpSkillName, pParam.pCardSpSkillDesc) = (best.name, best.description);
        // The first flag tells what the card knows, the second whether the costume worn lets it be
        // shown; the first can be true and the second false.
        pParam.bHasSpPfm = pCard.hasSpPerformance;
        pParam.bPlaySpPfm = CanPlaySpPerformance(pCard, pCostume);
    }

    /// <summary>A number of the game's constants; 0 when it is none.</summary>
    public static float GetConfigValue(string pKey, float defaultValue) =>
        KvMasterManager.GetMasterDataConst().TryGetValue(pKey, out var value) ? value.GetValueToFloat() : defaultValue;

    /// <summary>What an idol calls in lives.</summary>
    public static KvMasterLiveCharacterVoice? DetermineVoiceForIngame(KvMasterCharacter pMasterCharacter) =>
        KvMasterManager.GetMasterData<KvMasterLiveCharacterVoice>().Values
            .FirstOrDefault(voice => voice.characterId == pMasterCharacter.keyId);

    /// <summary>A special performance shows in the costume of a card that knows it.</summary>
    public static bool CanPlaySpPerformance(KvUserCard pAssignmentCard, KvUserCharacterLiveCostume? pAssignmentLiveCostume)
    {
        if (!pAssignmentCard.hasSpPerformance || pAssignmentLiveCostume is null) return false;
        // Looks for the player's first card of the same character that brought this costume. If
        // card A wears the costume of card B, B must have its special performance as well as A.
        var owner = KvServiceLocator.GetOrCreateInstance().pUserDataService.GetUserCards().cards.FirstOrDefault(card => !card.IsNotSet()
            && card.GetMasterCard().characterId == pAssignmentCard.GetMasterCard().characterId
            && card.GetMasterCard().IsOwnLiveCostume(pAssignmentLiveCostume.characterLiveCostumeId));
        // No such card means no special performance either.
        return owner is { hasSpPerformance: true };
    }
}
