/*
 * Turns character ids, talk ids and fixed names into sheet keys, and passes these to KvAcbManager,
 * which loads and unloads, and to KvAudioManager, which sounds. Requesting, playing, asking and
 * unloading build the key with the same helper, so a sheet is found again only by the id it was
 * requested with. What is to be played ends in the PlayVoice that takes a cue name; a number is
 * first turned into a name through the sheet. Sheets must be requested and loaded before they are
 * played, except the title call, which loads itself. No state is kept here.
 */
namespace Troupe.Client;

/// <content>
/// Voices. A screen requests the sheets of those who will speak, plays from them, and unloads them. Playing gives null
/// while the sheet is not loaded or lacks the cue.
/// </content>
public partial class KvUIAudioPlayer
{
    /// <summary>
    /// Ids are padded with zeros but never cut: 7 gives v007_mydesk, 1234 gives v1234_mydesk. The
    /// last two take no id and are used as they stand.
    /// </summary>
    public const string c_MYDESK_VOICE_FORMAT = "v{0:000}_mydesk", c_SYSTEM_VOICE_FORMAT = "v{0:000}_systemvoice",
        c_KOSHOU_VOICE_FORMAT = "v{0:000}_kosyou", c_LIVE_VOICE_FORMAT = "v{0:000}_live", c_KAKEAI_VOICE_FORMAT = "{0:0000}_kakeai",
        c_SUPPORTER_DATA = "supporter", c_INITIAL_TITLE_CALL_DATA = "initialtitlecall";

    /// <summary>
    /// One sheet for the supporter, without an id, so the key can be a constant that request, play
    /// and unload share.
    /// </summary>
    private const string Supporter = KvDef.PathSupporterData + c_SUPPORTER_DATA;

    /// <summary>
    /// The path is joined on before formatting and so is part of the format string; a brace in it
    /// would be read as a placeholder. The same holds for the other keys made here.
    /// </summary>
    private static string MyDeskKey(int id) => string.Format(KvDef.PathVoiceData + c_MYDESK_VOICE_FORMAT, id);

    private static string SystemKey(int id) => string.Format(KvDef.PathVoiceData + c_SYSTEM_VOICE_FORMAT, id);

    /// <summary>
    /// One sheet for each speaker. PlayCallByNameVoice picks the cue by the other character's id
    /// less one, so the cues must stand in the order of the ids, with id 1 at place 0.
    /// </summary>
    private static string CallByNameKey(int id) => string.Format(KvDef.PathVoiceData + c_KOSHOU_VOICE_FORMAT, id);

    private static string LiveKey(int id) => string.Format(KvDef.PathVoiceData + c_LIVE_VOICE_FORMAT, id);

    /// <summary>
    /// Lies under the call-by-name path, not the voice path, and is numbered by the talk instead of
    /// a speaker, with four digits: talk 12 gives 0012_kakeai.
    /// </summary>
    private static string KakeaiKey(int talkId) => string.Format(KvDef.PathCallByNameData + c_KAKEAI_VOICE_FORMAT, talkId);

    // ---- fetching and loading; the callback comes also when there is no such voice ------------------------

    public static void RequestVoice(string pAssetPath, Action? pCallback, string pScreenName) =>
        KvAcbManager.RequestAudio(VOICE, pAssetPath, pCallback, pScreenName);

    /// <summary>What an idol says on the home screen.</summary>
    public static void RequestMyDeskVoice(int sMasterCharacterId, Action? pCallback, string pScreenName) =>
        RequestVoice(MyDeskKey(sMasterCharacterId), pCallback, pScreenName);

    public static void RequestSystemVoice(int sMasterCharacterId, Action? pCallback, string pScreenName) =>
        RequestVoice(SystemKey(sMasterCharacterId), pCallback, pScreenName);

    /// <summary>How an idol calls each of the others.</summary>
    public static void RequestCallByNameVoice(int sMasterCharacterId, Action? pCallback, string pScreenName) =>
        RequestVoice(CallByNameKey(sMasterCharacterId), pCallback, pScreenName);

    /// <summary>A talk between idols.</summary>
    public static void RequestKakeaiVoice(int sTalkId, Action? pCallback, string pScreenName) =>
        RequestVoice(KakeaiKey(sTalkId), pCallback, pScreenName);

    public static void RequestLiveVoice(int sMasterCharacterId, Action? pCallback, string pScreenName) =>
        RequestVoice(LiveKey(sMasterCharacterId), pCallback, pScreenName);

    public static void RequestSupporterVoice(Action? pCallback, string pScreenName) =>
        RequestVoice(Supporter, pCallback, pScreenName);

    /// <summary>Fetches without loading.</summary>
    public static void DownloadSystemVoice(int sMasterCharacterId, Action? pCbSuccess) =>
        DownloadAudioData(SystemKey(sMasterCharacterId), pCbSuccess);

    /// <inheritdoc cref="DownloadSystemVoice"/>
    public static void DownloadAudioData(string pDataPath, Action? pCbSuccess) =>
        KvAcbManager.DownloadAudio(pDataPath, _ => pCbSuccess?.Invoke());

    // ---- playing -----------------------------------------------------------------------------------------

    /// <summary>Alone, a voice ends the one before it; of several that speak at once each goes its own way.</summary>
    public static KvAudioSource? PlayVoice(string pAcbName, string pCueName, bool bIsMultiVoice, long lStartTime, float fFadeTime)
    {
        // Looked up anew at each call, so a sheet unloaded since the request gives null here
        // instead of being played.
        var sheet = KvAcbManager.GetVoiceAudioAcb(pAcbName);
        if (sheet is null || sheet.IsEmpty()) return null;
        // A cue that came from a number is checked here too, since the overload for numbers only
        // finds a name and calls this one. A wrong name leaves a warning and silence, and the
        // voice that is playing goes on.
        if (!sheet.cueNameList.Contains(pCueName))
        {
            Log.Warning($"{pAcbName} has no cue '{pCueName}'");
            return null;
        }
        // Returns the source of this one voice, which the caller can hand to StopMultiVoice to end
        // it without touching the others.
        if (bIsMultiVoice) return KvAudioManager.PlayMultiVoice(sheet, pCueName, false, lStartTime, fFadeTime);
        KvAudioManager.PlayVoice(sheet, pCueName, false, lStartTime, fFadeTime);
        // The source comes from the manager's single voice channel, not from the call above, and
        // is null when there is no audio manager. Don't take it as a lasting handle for this line,
        // since the next single voice uses the channel too.
        return KvAudioManager.I?.sourceVOICE;
    }

    /// <summary>The cue at a place of the sheet.</summary>
    public static KvAudioSource? PlayVoice(string pAcbName, int sCueId, bool bIsMultiVoice, long lStartTime = 0, float fFadeTime = 0,
        KvAnimPlayer.eEASETYPE eEaseType = default, float fEaseVal = 1) => KvAcbManager.GetVoiceAudioAcb(pAcbName) is { } sheet
            ? PlayVoice(pAcbName, KvAcbManager.GetCueName(sheet, sCueId), bIsMultiVoice, lStartTime, fFadeTime) : null;

    /// <summary>
    /// Takes the cue by name, so it doesn't depend on the order of cues in the sheet.
    /// </summary>
    public static KvAudioSource? PlayMyDeskVoice(int sMasterCharacterId, string pCueName, bool bIsMultiVoice) =>
        PlayVoice(MyDeskKey(sMasterCharacterId), pCueName, bIsMultiVoice, 0, 0);

    /// <summary>
    /// The enum's number is used as the place in the sheet, so its values must keep to the order of
    /// the cues; the live and supporter enums are used in the same way.
    /// </summary>
    public static KvAudioSource? PlaySystemVoice(int sMasterCharacterId, KvAcbManager.eSYSTEM_VOICE_CUE_ID sCueId, bool bIsMultiVoice) =>
        PlayVoice(SystemKey(sMasterCharacterId), (int)sCueId, bIsMultiVoice);

    /// <summary>A line of a talk, by its order.</summary>
    public static KvAudioSource? PlayKakeaiVoice(int sTalkId, int sOrder, bool bIsMultiVoice) =>
        PlayVoice(KakeaiKey(sTalkId), sOrder, bIsMultiVoice);

    /// <summary>The first idol calls the other by name.</summary>
    public static KvAudioSource? PlayCallByNameVoice(int sMasterCharacterId, int sOtherCharacterId, bool bIsMultiVoice) =>
        PlayVoice(CallByNameKey(sMasterCharacterId), sOtherCharacterId - 1, bIsMultiVoice);

    public static KvAudioSource? PlayLiveVoice(int sMasterCharacterId, int sCueId, bool bIsMultiVoice) =>
        PlayVoice(LiveKey(sMasterCharacterId), sCueId, bIsMultiVoice);

    public static KvAudioSource? PlayLiveVoice(int sMasterCharacterId, KvAcbManager.eLIVE_VOICE_CUE_ID eCueId, bool bIsMultiVoice) =>
        PlayLiveVoice(sMasterCharacterId, (int)eCueId, bIsMultiVoice);

    public static KvAudioSource? PlayLiveVoice(int sMasterCharacterId, string pCueName, bool bIsMultiVoice) =>
        PlayVoice(LiveKey(sMasterCharacterId), pCueName, bIsMultiVoice, 0, 0);

    public static KvAudioSource? PlaySupporterVoice(KvAcbManager.eSUPPORTER_VOICE_CUE_ID eCueId, bool bIsMultiVoice) =>
        PlayVoice(Supporter, (int)eCueId, bIsMultiVoice);

    /// <summary>Somebody calls out the game's title.</summary>
    public static KvAudioSource? PlayInitialTitleCall(bool bIsMultiVoice) =>
        LoadInitialTitleCall() is { cueNameList.Count: > 0 and var count }
            ? PlayVoice(c_INITIAL_TITLE_CALL_DATA, Loop.Random.Next(count), bIsMultiVoice) : null;

    /// <summary>
    /// Loads first, since the sheet has no request method of its own here. If loading fails,
    /// PlayVoice finds no sheet and gives null.
    /// </summary>
    public static KvAudioSource? PlayInitialTitleCall(int sCueId, bool bIsMultiVoice)
    {
        LoadInitialTitleCall();
        return PlayVoice(c_INITIAL_TITLE_CALL_DATA, sCueId, bIsMultiVoice);
    }

    /// <summary>
    /// Gives the sheet back at once instead of through a callback, which lets the title call load
    /// and play in one go. The key is the bare name without a path, and playing and unloading must
    /// use the same. Null when there is no KvAcbManager.
    /// </summary>
    private static KvAudioAcb? LoadInitialTitleCall() => KvAcbManager.I?.LoadAcbStreamingAssets(c_INITIAL_TITLE_CALL_DATA, VOICE);

    public static void StopVoice(float fFadeTime) => KvAudioManager.StopVoice(fFadeTime);

    public static void StopMultiVoice(float fFadeTime) => KvAudioManager.StopMultiVoice(fFadeTime);

    public static void StopMultiVoice(KvAudioSource? pSource, float fFadeTime) => KvAudioManager.StopMultiVoice(pSource, fFadeTime);

    /// <summary>
    /// The single channel and the overlapping voices are stopped by separate calls, so silence
    /// needs both.
    /// </summary>
    public static void StopAllVoice(float fFadeTime)
    {
        StopVoice(fFadeTime);
        StopMultiVoice(fFadeTime);
    }

    // ---- unloading ---------------------------------------------------------------------------------------

    public static void UnloadVoice(string pKeyName) => KvAcbManager.UnloadAcbData(pKeyName, VOICE);

    public static void UnloadMyDeskVoice(int sMasterCharacterId) => UnloadVoice(MyDeskKey(sMasterCharacterId));

    public static void UnloadSystemVoice(int sMasterCharacterId) => UnloadVoice(SystemKey(sMasterCharacterId));

    public static void UnloadCallByNameVoice(int sMasterCharacterId) => UnloadVoice(CallByNameKey(sMasterCharacterId));

    public static void UnloadKakeaiVoice(int sTalkId) => UnloadVoice(KakeaiKey(sTalkId));

    public static void UnloadLiveVoice(int sMasterCharacterId) => UnloadVoice(LiveKey(sMasterCharacterId));

    public static void UnloadSupporterVoice() => UnloadVoice(Supporter);

    public static void UnloadInitialTitleCall() => UnloadVoice(c_INITIAL_TITLE_CALL_DATA);

    /// <summary>
    /// Goes by the type of audio instead of by key, so it also reaches sheets that other screens
    /// requested.
    /// </summary>
    public static void UnloadAllVoice() => KvAcbManager.UnloadAllAcbData(VOICE);

    /// <summary>
    /// Expects the full key, path included, just as it was given to RequestVoice; the two methods
    /// below build it from an id.
    /// </summary>
    public static bool IsLoadedVoice(string pVoiceName) => KvAcbManager.IsCheckLoadData(pVoiceName, VOICE);

    public static bool IsLoadedMyDeskVoice(int sMasterId) => IsLoadedVoice(MyDeskKey(sMasterId));

    public static bool IsLoadedKakeaiVoice(int sTalkId) => IsLoadedVoice(KakeaiKey(sTalkId));
}
