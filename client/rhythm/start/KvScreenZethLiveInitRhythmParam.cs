/*
 * Fills a ZethRhythmParam, which a rhythm game starts with, from the master tables, the deck, the
 * player's settings and the song's asset pack. BindRhythmParam leads: it sets what needs no table
 * row of the song, returns early if the difficulty or timing row is missing, and otherwise passes
 * the same param object to the private Bind methods, which write into it. One
 * KvScreenZethLiveSkillParamComputer serves both the guest and the deck's cards. Nothing is kept
 * here between calls.
 */
namespace Troupe.Client;

/// <summary>Makes the parameters of a rhythm game from a live's song, deck and settings.</summary>
public static class KvScreenZethLiveInitRhythmParam
{
    /// <summary>
    /// Goes into sVoltageValueExitFever for every song that is bound; unlike the other voltage
    /// numbers it has no column in the difficulty row.
    /// </summary>
    private const int c_sVoltageAfterFever = 90;

    /// <summary>
    /// A song that the tables do not know whole gives parameters without cards, chart and sound. Cards need a deck and its
    /// motivations, chart and sound a pack; a guest helps only as a friend.
    /// </summary>
    public static ZethRhythmParam BindRhythmParam(KvDef.eLIVE_TYPE eLiveType, KvLocalDataLiveSetting pLiveSetting,
        KvScreenZethLiveRhythmAssetPack? pAssetPack, KvUserDeck? pUserDeck, Dictionary<int, float>? pMotivationDic,
        int sKizunaPerformId, int sKizunaLevel, int sMusicId, ZrDef.eDIFFICULTY eDifficulty,
        int sRankBMinScore, int sRankAMinScore, int sRankSMinScore, int sRankSsMinScore, int sBaseScore,
        KvUserCard? pGuestCard, bool bIsFriend, Action? cbOnExit, ZethLiveParam_Intro? pInfoIntro, ZtAssetBundleIntro? pAssetBundleIntro,
        int sEventId, bool bMovieMode, bool bShowLyrics)
    {
        // The movie flag has to be in place before BindIntro, which reads it to adjust the title
        // card.
        var param = new ZethRhythmParam { bMovieMode = bMovieMode, bShowLyrics = bShowLyrics };
        if (pInfoIntro is not null && pAssetBundleIntro is not null) BindIntro(param, pInfoIntro, pAssetBundleIntro);
        // The param's own initial values serve as defaults, so without these keys in the constants
        // the check keeps its 5 second interval and 1 second threshold.
        param.fAlarmCheckIntervalTime = GetConfigValue("interval_seconds_for_alarm_check", param.fAlarmCheckIntervalTime);
        param.fAlarmCheckThresholdTime = GetConfigValue("threshold_seconds_for_alarm_check", param.fAlarmCheckThresholdTime);
        var difficulty = KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values
            .FirstOrDefault(row => row.songId == sMusicId && row.difficulty == (int)eDifficulty);
        // Both rows are needed. Without either, the caller still gets a param, holding only the
        // mode flags, the intro and the alarm times, with the class defaults for the rest.
        if (difficulty is null || KvMasterManager.GetMasterDataSingle<KvMasterSongTiming>(sMusicId) is not { } timing) return param;

        param.sLiveType = (int)eLiveType;
        param.sMusicId = sMusicId;
        param.eDifficulty = eDifficulty;
        param.cbOnExit = cbOnExit;
        param.pSongTitle = KvMasterManager.GetMasterDataSingle<KvMasterSong>(sMusicId)?.title;
        param.sBaseScore = sBaseScore;
        // The names shift by one rank because the param keeps the score that leaves a rank, while
        // the tables keep the score that enters it. With a lowest score of 5000 for B,
        // sRankThreshold_C becomes 5000.
        param.sRankThreshold_C = sRankBMinScore;
        param.sRankThreshold_B = sRankAMinScore;
        param.sRankThreshold_A = sRankSMinScore;
        param.sRankThreshold_S = sRankSsMinScore;
        BindDifficulty(param, difficulty);
        BindTiming(param, timing);
        BindSettings(param, pLiveSetting);

        // An id without a row gives null, and then no card counts as one of a bonded pair.
        var bond = KvMasterManager.GetMasterDataSingle<KvMasterCharacterFriendships>(sKizunaPerformId);
        var skills = new KvScreenZethLiveSkillParamComputer(pUserDeck, pMotivationDic, bond, sKizunaLevel, eLiveType, sEventId);
        if (pGuestCard is not null && bIsFriend) AddGuest(param, skills, pGuestCard);
        // Without a deck or motivations pCardParamList stays null, which differs from a list of
        // empty slots.
        if (pUserDeck is not null && pMotivationDic is not null)
            param.pCardParamList = BindCards(pUserDeck, skills, pMotivationDic, bond, KvDef.FindMasterLiveBySongId(sMusicId));
        if (pAssetPack is not null)
        {
            param.pAcbData = pAssetPack.AcbData;
            param.pAwbData = pAssetPack.AwbData;
            param.pLyrics = pAssetPack.Lyrics;
            param.pBntData = pAssetPack.FetchBnt(eDifficulty);
        }
        return param;
    }

    /// <summary>
    /// The words are written into the bundle's template itself, and that same object becomes
    /// pIntroObj. The end is worked out from the length: a start of 2 and a duration of 5 end at 7.
    /// </summary>
    private static void BindIntro(ZethRhythmParam pParam, ZethLiveParam_Intro pWords, ZtAssetBundleIntro pCard)
    {
        pParam.pIntroObj = pCard.templateIntro;
        pParam.fIntroStartTime = pCard.startTime;
        pParam.fIntroEndTime = pCard.startTime + pCard.duration;
        pCard.templateIntro?.Get<ZlObjectIntro>()?.Write(pWords);
        if (pParam.bMovieMode) ZlObjectIntro.AdjustForMVMode(pCard.templateIntro);
    }

    /// <summary>
    /// Only one performance of the guest counts: the special one if he has it, else his own. Its
    /// effects are summed into the values the live begins with, so effects of 500 score and 10
    /// voltage give sInitialScore 500 and sInitialVoltage 10.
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
    /// The table's "Ok" is the game's "Miss", and the table's "Lost" stays a separate, lower case.
    /// Voltage points are cut towards zero by the casts, so 1.5 becomes 1 and -2.5 becomes -2.
    /// </summary>
    private static void BindDifficulty(ZethRhythmParam pParam, KvMasterSongDifficulty pRow)
    {
        pParam.fTraceLineLength = pRow.traceLineLength;
        pParam.sJudgeMiss = pRow.judgeOk;
        pParam.sJudgeGood = pRow.judgeGood;
        pParam.sJudgeGreat = pRow.judgeGreat;
        pParam.sJudgePerfect = pRow.judgePerfect;
        pParam.sJudgeMulTap = pRow.judgeMultTap;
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
    /// Replaces the float.MaxValue defaults, which mean a song without phases, by the seconds of
    /// the table row.
    /// </summary>
    private static void BindTiming(ZethRhythmParam pParam, KvMasterSongTiming pRow)
    {
        pParam.fGroove1StartSec = pRow.ttGroove1StartSecond;
        pParam.fPerform1StartSec = pRow.ttPerformance1StartSecond;
        pParam.fGroove2StartSec = pRow.ttGroove2StartSecond;
        pParam.fPerform2StartSec = pRow.ttPerformance2StartSecond;
        pParam.fGroove3StartSec = pRow.ttGroove3StartSecond;
        pParam.fGroove3EndSec = pRow.ttGroove3EndSecond;
    }

    /// <summary>
    /// Effects and voices are switched off when their live volume is 0. Autoplay comes from the
    /// debug configuration and not from the player's settings.
    /// </summary>
    private static void BindSettings(ZethRhythmParam pParam, KvLocalDataLiveSetting pSetting)
    {
        KvUIAudioPlayer.GetVolume(out _, out float effects, out float voices, KvUIAudioPlayer.eVOLUME_TYPE.LIVE);
        pParam.sLatency = pSetting.noteLatency;
        pParam.bOmit3D = pSetting.LiveOperationType == KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D;
        pParam.bAutoPlay = KvDebugConfig.LoadConfig().autoPlay;
        pParam.eNoteVisualType = pSetting.noteVisualType;
        pParam.eNoteSoundType = pSetting.noteSoundType;
        pParam.bRhythmUiEffect = pSetting.isEffectEnabled;
        pParam.bRhythmSe = effects > 0;
        pParam.bRhythmVoice = voices > 0;
    }

    /// <summary>
    /// An entry's index in the list is its deck slot. An empty slot therefore still gets an entry,
    /// with only its stage place filled in, so that later cards do not move up.
    /// </summary>
    private static List<ZethRhythmCardParam> BindCards(KvUserDeck pDeck, KvScreenZethLiveSkillParamComputer pSkills,
        Dictionary<int, float> pMotivations, KvMasterCharacterFriendships? pBond, KvMasterLive? pLive)
    {
        var cards = new List<ZethRhythmCardParam>();
        for (int slot = 0; slot < KvUserDeck.DefaultMaxCardCount && slot < pDeck.CardCount; slot++)
        {
            var card = pDeck.GetCard(slot);
            // A song without a live row has no stage order of its own, so the slot number serves
            // as the place.
            var param = new ZethRhythmCardParam { sAssetInBytesIndex = pLive?.GetIngamePosition(slot) ?? slot };
            cards.Add(param);
            if (card.IsNotSet()) continue;
            // This must come before the bond is looked up, since BindCard sets the sCharacterId
            // that the look-up uses.
            BindCard(param, card, pDeck.GetLiveCostume(slot)?.GetMasterCharacterLiveCostume());
            // A card missing from the motivations counts as 0.
            param.fMotivation = pMotivations.GetValueOrDefault(card.cardId);
            if (pBond is not null) param.sKizunaIndex = pBond.GetKizunaIndexInLive(param.sCharacterId);
            BindSkills(param, card, pSkills, pDeck.GetLiveCostume(slot));
        }
        return cards;
    }

    /// <summary>
    /// Without a costume both performance indices keep their -1.
    /// </summary>
    private static void BindCard(ZethRhythmCardParam pParam, KvUserCard pCard, KvMasterCharacterLiveCostume? pCostume)
    {
        var master = pCard.GetMasterCard();
        pParam.sCardId = pCard.cardId;
        pParam.sCharacterId = master.characterId;
        pParam.sCardRarity = master.rarity;
        pParam.sCardElement = master.FindElement();
        pParam.sRarityImageIndex = KvFaceIcon.GetRarityImageIndex(master, pCard);
        pParam.sFrameImageIndex = KvFaceIcon.GetFrameIndex(master);
        pParam.pCardName = master.GetFormattedOneLinedName(pCard.isChanged);
        pParam.pCharaName = master.GetMasterCharacter().name;
        if (pCostume is not null)
        {
            pParam.sSoloPerformanceIndex = pCostume.soloPerformanceIndex;
            pParam.sSpecialPerformanceIndex = pCostume.spPerformanceIndex;
        }
        var voice = DetermineVoiceForIngame(master.GetMasterCharacter());
        pParam.pPerformVoiceCueName = voice?.cueName;
        // The same wait is entered three times, once for each closing scene, and is 0 when the
        // character has no voice row.
        pParam.pOutroWaitTimeList = [.. Enumerable.Repeat(voice?.outroSecond ?? 0, 3)];
        // This return skips whatever follows it, so new steps that do not need the costume belong
        // above it.
        if (KvDef.GetCardCostumeFromUserCard(pCard) is not { } dress) return;
        // The sprites are handed over by callback, which may run after this method has returned;
        // until then the fields are null.
        dress.GetSpriteTanzaku(sprite => pParam.pCardSpriteLarge = sprite);
        dress.GetSpriteThumbnail(sprite => pParam.pCardSpriteSmall = sprite);
    }

    /// <summary>
    /// The skill lists are always set, though they may be empty. Names and descriptions are filled
    /// in only beside a list with entries, so a card without a performance keeps empty texts.
    /// </summary>
    private static void BindSkills(ZethRhythmCardParam pParam, KvUserCard pCard, KvScreenZethLiveSkillParamComputer pSkills,
        KvUserCharacterLiveCostume? pCostume)
    {
        const KvScreenZethLiveSkillParamComputer.ePERFORMANCE_CLASS solo = KvScreenZethLiveSkillParamComputer.ePERFORMANCE_CLASS.SOLO,
            special = KvScreenZethLiveSkillParamComputer.ePERFORMANCE_CLASS.SP;
        pParam.pSkillParamList = pSkills.ComputePerfomanceSkillParam(pCard, solo);
        pParam.pSpSkillParamList = pSkills.ComputePerfomanceSkillParam(pCard, special);
        if (pParam.pSkillParamList.Count > 0 && pSkills.FindPerformance(pCard, solo) is { } own)
        {
            pParam.pCardSkillName = own.name;
            pParam.pCardSkillDesc = own.description;
        }
        // Leaving here keeps bHasSpPfm and bPlaySpPfm false. Past this point the table knows a
        // special performance for the card, but whether the player's card has it is still read
        // from hasSpPerformance.
        if (pParam.pSpSkillParamList.Count == 0 || pSkills.FindPerformance(pCard, special) is not { } best) return;
        pParam.pCardSpSkillName = best.name;
        pParam.pCardSpSkillDesc = best.description;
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
        // Looks among the player's cards for the one of the same character to which the worn
        // costume belongs. Empty entries are passed over before their master card is read, and the
        // first match decides.
        var owner = KvServiceLocator.GetOrCreateInstance().pUserDataService.GetUserCards().cards.FirstOrDefault(card => !card.IsNotSet()
            && card.GetMasterCard().characterId == pAssignmentCard.GetMasterCard().characterId
            && card.GetMasterCard().IsOwnLiveCostume(pAssignmentLiveCostume.characterLiveCostumeId));
        // Say card A wears the costume of card B: it can play only if B has its special
        // performance too. When the player owns no such card, owner is null and the answer is
        // false.
        return owner is { hasSpPerformance: true };
    }
}
