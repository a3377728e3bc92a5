/*
 * Builds the locations of downloaded data, audio and web pages, lists the assets of the first
 * download and guards the resume file of a live. The folder properties grow from
 * GetDownloadCachePath, one level upon another, so changing a parent moves all that is built on
 * it. They are put together anew at each access and follow PersistentDataPath. Some end in a slash
 * and some do not, which matters to callers that append a name.
 */
namespace Troupe.Client;

/// <content>Where downloaded data lies, and what is fetched first.</content>
public static partial class KvDef
{
    public const string ScriptListFile = "sc_list";
    public const string PathAudio = "Audio/";
    /// <summary>
    /// The id is padded to three digits: 7 gives Voice/007/, while 1234 stays whole.
    /// </summary>
    public const string PathVoiceData = "Voice/{0:000}/"; // character id
    public const string PathCallByNameData = "Kakeai/";
    public const string PathBgmData = "Bgm/";
    public const string PathSupporterData = "Voice/supporter/";
    public const string LocalizeMasterPath = "/../../LocalizeData/LocalizeMaster.json";
    public const string LocalizeOutputPath = "/TARKELON/Resources/Localize";
    public const string ActOnStcPath = "System/Corporate/ActOnSpecifiedCommercialTransactions_Android.html";
    public const string PaymentServicesActPath = "System/Corporate/PaymentServicesAct_Android.html";
    public const string CopyrightPath = "System/Corporate/CopyRight_Android.html";
    /// <summary>
    /// Nothing is put between server address and word, so the address must end in a slash itself.
    /// GetHelpUrlFromConsts then adds a slash and the page id.
    /// </summary>
    public const string HelpWebViewUrlFormat = "{0}helps";
    public const string LiveAssetCstName = "Resources";
    public const string ZethLiveTemplatePath = "Template/ZethLive/ZethLiveRhythmPack";
    public const string ZethLive2dTemplatePath = "Template/ZethLive2D/ZethLiveRhythmPack2D";
    public const string ZethRhythmSystemTemplatePath = "ZethRhythmSystem";
    public const string ZrRhythmViewTemplatePath = "ZrRhythmViewEx";
    public const string PracticeLiveControllerTemplatePath = "Template/ZethLive/PracticeLiveController";
    public const string c_MYPAGE_BACKGROUND_PATH = "MyPage/background.png";

    /// <summary>
    /// Ends in a slash, and the properties below rely on it by appending their folder names
    /// directly.
    /// </summary>
    public static string GetDownloadCachePath() => KvDefinedPathSetter.PersistentDataPath + "/";

    /// <summary>
    /// No slash at the end, unlike MastersCstFilePath, so a file name needs one in front, as in
    /// PathMasterVersion.
    /// </summary>
    public static string PathMasterData => GetDownloadCachePath() + "Master/csts";
    public static string PathMasterVersion => PathMasterData + "/_ver.txt";
    public static string MastersCstFilePath => GetDownloadCachePath() + "Master/";
    public static string AssetsCstFilePath => GetDownloadCachePath() + "Assets/";
    public static string PathAssetAudio => GetDownloadCachePath() + "Assets/Audio";
    public static string PathSprite => GetDownloadCachePath() + "Temp";
    public static string PathAssetBundle => GetDownloadCachePath() + "AssetBundles";
    public static string AssetBundlesCstFilePath => PathAssetBundle + "/";

    /// <summary>
    /// Root of the live folders below, which add their names with a leading slash; it must not end
    /// in one.
    /// </summary>
    public static string PathAssetLive => PathAssetBundle + "/Resources/Live";
    public static string PathAssetLiveChara => PathAssetLive + "/Chara";
    public static string PathAssetLiveDataEx => PathAssetLive + "/DataEx";
    public static string PathAssetLivePerformance => PathAssetLive + "/Performance";
    public static string PathAssetLiveData => PathAssetLive + "/Data";
    public static string PathAssetLiveStage => PathAssetLive + "/Stage";
    public static string PathAssetLiveStageDeco => PathAssetLive + "/StageDeco";
    public static string PathAssetLiveOutro => PathAssetLive + "/Outro";
    public static string PathAssetLiveKizuna => PathAssetLive + "/Kizuna";
    public static string PathAssetLiveKizunaSerif => PathAssetLiveKizuna + "/Serif";
    public static string PathAssetLiveOptional => PathAssetLive + "/Optional";

    /// <summary>
    /// The 2D lives have a tree of their own beside the one above, with fewer folders.
    /// </summary>
    public static string PathAssetLive2d => PathAssetBundle + "/Resources/LiveVer2D";
    public static string PathAssetLive2dChara => PathAssetLive2d + "/Chara";
    public static string PathAssetLive2dData => PathAssetLive2d + "/Data";
    public static string PathAssetLive2dStage => PathAssetLive2d + "/Stage";
    public static string PathAssetLive2dStageDeco => PathAssetLive2d + "/StageDeco";

    /// <summary>The pictures of all idols, of common and rare cards and of all units, then the sounds of the screens.</summary>
    public static List<string> GenerateAssetPathsToInitialDownload() =>
    [
        .. KvMasterManager.GetMasterData<KvMasterCharacter>().Values.SelectMany(c => c.GenerateAllSpritePathsToDownload()),
        .. KvMasterManager.GetMasterData<KvMasterCard>().Values.Where(c => c.rarity <= (int)eRARITY.R)
            .SelectMany(c => GetCardCostumeFromMasterCard(c, eCHANGE_STATE.NOT_CHANGE)?.GenerateAllSpritePathsToDownload() ?? []),
        .. KvMasterManager.GetMasterData<KvMasterUnit>().Values.SelectMany(u => u.GenerateAllSpritePathsToDownload()),
        .. KvUIAudioPlayer.GetInitialDownloadAudioPaths(),
    ];

    public static bool ShouldUseBuiltInTutorialFiles() => false;

    /// <summary>Forgets a live that was broken off.</summary>
    public static void DeleteLivePlayingData() => Files.Delete(ZrDef.GetSerializePath());

    /// <summary>
    /// Deletes the resume file if the last live was another one, since the file does not say to which live it belongs.
    /// </summary>
    /// <param name="pLive">The kind of live and its chart.</param>
    public static void ClaimLivePlayingData(string pLive)
    {
        // Without a stored live, Get returns pLive itself, so the two are equal and the file
        // stays. If "A" is stored and "B" is claimed, the file is deleted; claiming "B" again
        // keeps it. The deletion comes before the new name is recorded: were the order turned and
        // the game stopped in between, the next claim would match and resume from another live's
        // file.
        if (KvLocalDataManager.Get(KeyLastLive, pLive) != pLive) DeleteLivePlayingData();
        KvLocalDataManager.Set(KeyLastLive, pLive);
        // Set alone is followed by Save so that the claim outlives this session, as the resume
        // file does.
        KvLocalDataManager.Save();
    }
}
