/*
 * Holds one character's voice lines and plays them. The list is chosen and sorted once, at
 * construction, and its order gives the index that the calls with sIndex use. LoadLocalData must
 * come before IsNewItem can tell what was played. CbPlayVoice starts a voice, Update watches for
 * its end, and both report through the callbacks that the screen sets; Destroy stops the voice and
 * unloads what Load requested.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The lines of the voice list, the one that plays, and which of them the player has heard on this machine.</summary>
public class KvScreenVoiceListDomain(int characterId, KvMasterDataService masterDataService, KvResponseVoiceBookItems response)
{
    private const string c_LOCAL_DATA_KEY = "PLAYED_VOICE_ID";

    private readonly KvMasterCharacter character = masterDataService.GetMasterData<KvMasterCharacter>()[characterId];
    private readonly KvIdListDataStore playVoiceDataStore = new();
    /// <summary>
    /// Fixed while the screen is open: a line whose startAt passes meanwhile does not appear, and
    /// no index shifts.
    /// </summary>
    private readonly List<KvMasterVoiceBookItem> voiceList =
        GetMasterVoiceItems(masterDataService, characterId, KvDef.GetCurrentClientTime());

    private KvAudioSource? audioSource;
    private Action<bool>? toggleVocieIcon;
    private Action<KvMasterWords>? cbDisplayWord;

    /// <summary>Her lines that have begun, the highest priority first.</summary>
    public static List<KvMasterVoiceBookItem> GetMasterVoiceItems(KvMasterDataService pMasters, int sCharacterId, long lNow) =>
    [
        .. pMasters.GetMasterData<KvMasterVoiceBookItem>().Values
            .Where(item => item.startAt <= lNow && item.GetMasrterWords(pMasters) is { } word
                && word.EqualsTargetType(KvMasterWords.eTARGET_TYPE.CHARACTER) && word.targetId == sCharacterId)
            .OrderByDescending(item => item.priority),
    ];

    /// <summary>
    /// A line that is not locked needs no entry in the response; a locked one counts as released
    /// once its id is listed there.
    /// </summary>
    public static bool IsReleased(KvMasterVoiceBookItem pItem, KvResponseVoiceBookItems pResponse) =>
        !pItem.IsLocked || pResponse.voiceBookItems.ids.Contains((int)pItem.keyId);

    /// <summary>
    /// Several lines may share a file; Distinct has it requested and unloaded once.
    /// </summary>
    private IEnumerable<string> Files => voiceList.Select((_, i) => WordAt(i)).Where(x => x.HasVoice).Select(x => x.fileName).Distinct();

    public void LoadLocalData() => playVoiceDataStore.LoadLocalData(c_LOCAL_DATA_KEY);

    public void Load(string pScreenName, KvLoadCounter pLoads)
    {
        GetIdolImage(pLoads.Add<Sprite?>());
        if (KvUIAudioPlayer.I == null) return;
        foreach (string file in Files) KvUIAudioPlayer.RequestVoice(file, pLoads.Add(), pScreenName);
    }

    public void Update()
    {
        if (audioSource == null || !audioSource.IsPlayEndVoice) return;
        // Dropped so that the end is reported once and not in each later frame.
        audioSource = null;
        toggleVocieIcon?.Invoke(false);
    }

    public void Destroy()
    {
        character.UnloadAllSprites(false);
        // Comes before the unloading, as one of the files may still be sounding.
        KvUIAudioPlayer.StopVoice(0);
        foreach (string file in Files) KvUIAudioPlayer.UnloadVoice(file);
    }

    public string GetHeaderTitle() => character.name + KvLocalizeManager.Format(c_COMMON__SERIF);

    public void GetIdolImage(Action<Sprite?> cbLoaded) => character.GetSpriteStanding(cbLoaded, false);

    public int GetVoiceNum() => voiceList.Count;

    public int CountReleasedVoiceNum() => voiceList.Count(item => IsReleased(item, response));

    public string GetVoiceName(int sIndex) => voiceList[sIndex].title;

    public bool HasVoice(int sIndex) => WordAt(sIndex).HasVoice;

    /// <summary>
    /// Looks at the played ids alone, so a locked line can count as new here.
    /// </summary>
    public bool IsNewItem(int sIndex) => !playVoiceDataStore.Contains((int)voiceList[sIndex].keyId);

    public bool IsReleased(int sIndex) => IsReleased(voiceList[sIndex], response);

    public string GetConditionText(int sIndex) => voiceList[sIndex].releaseCondition;

    public void SetDisplayWordCallback(Action<KvMasterWords> cbDisplay) => cbDisplayWord = cbDisplay;

    /// <summary>Gets true when a voice begins, and false when it has ended.</summary>
    public void SetToggleVoiceIconCallback(Action<bool> cbToggle) => toggleVocieIcon = cbToggle;

    public void CbPlayVoice(int sIndex)
    {
        var word = WordAt(sIndex);
        if (audioSource != null) KvUIAudioPlayer.StopVoice(0);
        // Runs for lines without a voice as well, so reading one also ends its being new.
        SavePlayVoiceBookId(sIndex);
        if (word.HasVoice)
        {
            audioSource = KvUIAudioPlayer.PlayVoice(word.fileName, word.cueName, false, 0, 0);
            // False if the player returned no source, so the icon does not claim a voice that is
            // not running.
            toggleVocieIcon?.Invoke(audioSource != null);
        }
        cbDisplayWord?.Invoke(word);
    }

    public void CbBackScreen() => KvAlbumScreens.BackToIdolFile(characterId);

    /// <summary>At once, so that closing the window here loses nothing.</summary>
    private void SavePlayVoiceBookId(int sIndex)
    {
        playVoiceDataStore.AddId((int)voiceList[sIndex].keyId);
        playVoiceDataStore.SaveLocalData(c_LOCAL_DATA_KEY);
    }

    /// <summary>
    /// Relies on GetMasterVoiceItems, which keeps only items whose words were found.
    /// </summary>
    private KvMasterWords WordAt(int sIndex) => voiceList[sIndex].GetMasrterWords(masterDataService)!;
}
