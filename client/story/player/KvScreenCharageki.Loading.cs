/*
 * Moves loadState step by step through OnLoading, which OnCreated registers with KvLoadingManager.
 * The list of files comes from input.assetsInfo or the server, then one bundle is loaded, and
 * script, data and cue sheets are taken from it. Steps that wait are moved on by callbacks, not by
 * OnLoading. StartCharageki later hands mainScript and externalData to the story, and OnStarted
 * gets that far only if loadState is END.
 */
using Kv;
using Vorlane.AssetBundleSystem;

namespace Troupe.Client;

/// <content>From a drama's id to its script, pictures and sounds.</content>
public partial class KvScreenCharageki
{
    /// <summary>
    /// API_WAIT, DOWNLOAD_WAIT and TERMINATED have no case in OnLoading, so calls during them do
    /// nothing.
    /// </summary>
    private enum eLOADSTATE
    {
        CHECK_IS_NEW, REQUEST_ASSET_INFORMATION, API_WAIT, REQUEST_NEXT_SCREEN, DOWNLOAD_ASSETBUNDLE, DOWNLOAD_WAIT, END, ERROR, TERMINATED
    }

    /// <summary>
    /// A tag such as "common1/voice/a" gives a path under c_VOICE_FOLDER, by which FilesOfSheet
    /// knows a voice sheet.
    /// </summary>
    public const string c_AUDIO_FOLDER = "Audio/Charageki/", c_VOICE_FOLDER = c_AUDIO_FOLDER + "common1/voice/";

    private readonly List<ExternalData> externalData = [];
    private eLOADSTATE loadState;
    private byte[]? mainScript;
    /// <summary>
    /// Kept so that ReleaseAssets can unload the bundle and its dependencies.
    /// </summary>
    private AssetHandle? mainHandle;

    private void OnLoading()
    {
        // A case whose guard fails leaves loadState alone, so the same step is tried again on the
        // next call.
        bool isIdle = KvUIManager.I!.InternalIsIdle();
        switch (loadState)
        {
            case eLOADSTATE.CHECK_IS_NEW when input.checkIsNew:
                // Set before the request, or the next call would send another one.
                loadState = eLOADSTATE.API_WAIT;
                KvAPIManager.ReqAPI<KvResponseUserDramas>(KvAPIDef.eAPITYPE.USER_DRAMAS, dramas => loadState =
                    dramas.CheckIsNewDrama(input.dramaId) ? eLOADSTATE.REQUEST_NEXT_SCREEN : eLOADSTATE.REQUEST_ASSET_INFORMATION);
                break;
            // Takes CHECK_IS_NEW as well when input.checkIsNew is false, because the guarded case
            // above did not match.
            case eLOADSTATE.CHECK_IS_NEW or eLOADSTATE.REQUEST_ASSET_INFORMATION: RequestAssetInformation(); break;
            case eLOADSTATE.REQUEST_NEXT_SCREEN when isIdle:
                loadState = eLOADSTATE.TERMINATED;
                KvUIManager.ReqScreen(input.nextScreen, input.endLoadingType);
                break;
            // A drama without files ends at once and may request another screen, so that one has
            // to wait for an idle UI.
            case eLOADSTATE.DOWNLOAD_ASSETBUNDLE when isIdle || IsAssetExists():
                RequestAssetBundleByCharagekiType();
                // Without the flag the music plays on during loading, and OnStarted stops it.
                if (input.stopBgmOnCharagekiEnd) KvUIAudioPlayer.StopBgm(c_BGM_FADE);
                break;
            // loadState stays END, since OnStarted starts the story in no other state.
            case eLOADSTATE.END when isIdle: KvLoadingManager.EndLoading(); break;
            case eLOADSTATE.ERROR when isIdle:
                // Keeps the window from being requested twice and OnStarted from starting a story.
                loadState = eLOADSTATE.TERMINATED;
                KvLoadingManager.EndLoading();
                ShowLoadingError();
                break;
        }
    }

    /// <summary>
    /// False for missing information, a null list and an empty one alike.
    /// </summary>
    private bool IsAssetExists() => input.assetsInfo?.assets is [_, ..];

    private void RequestAssetInformation()
    {
        // A drama id of 0 is an error, but a character id of 0 passes; only negative ones fail.
        if (input.charagekiType == eCHARAGEKITYPE.DRAMA_ID ? input.dramaId == 0 : input.characterId < 0) loadState = eLOADSTATE.ERROR;
        else if (input.assetsInfo is not null) loadState = eLOADSTATE.DOWNLOAD_ASSETBUNDLE;
        else
        {
            loadState = eLOADSTATE.API_WAIT;
            KvAPIManager.ReqAPI<KvResponseDramaStarting>(KvAPIDef.eAPITYPE.DRAMA_STARTING, answer =>
            {
                input.assetsInfo = answer;
                loadState = eLOADSTATE.DOWNLOAD_ASSETBUNDLE;
            }, new KvRequestDramaStarting { drama_id = input.dramaId });
        }
    }

    /// <summary>
    /// For SPECIFIC_CHARA the bundle's name comes from the PRE_DRAMA answer, yet assetsInfo must
    /// still list a file to get there.
    /// </summary>
    private void RequestAssetBundleByCharagekiType()
    {
        loadState = eLOADSTATE.DOWNLOAD_WAIT;
        if (!IsAssetExists()) EndCharageki();
        else if (input.charagekiType == eCHARAGEKITYPE.DRAMA_ID) LoadBundle(input.assetsInfo!.assets);
        else
            KvAPIManager.ReqAPI<KvResponseDrama>(KvAPIDef.eAPITYPE.PRE_DRAMA, answer => LoadBundle(answer.assets),
                new KvRequestDrama { charaId = input.characterId });

        void LoadBundle(List<string> assets)
        {
            if (assets.Count == 0) loadState = eLOADSTATE.ERROR;
            else KvAssetBundleSystemWrapper.LoadAsync(assets[0], LoadAllAssets);
        }
    }

    private void LoadAllAssets(AssetHandle handle)
    {
        // Stored before the test, because ReleaseAssets unloads through mainHandle.
        mainHandle = handle;
        if (IsDestroyed) ReleaseAssets();
        else Attempt(() =>
        {
            // The script bears the bundle's own name: "x/ep1.bin" would hold "ep1.txt".
            mainScript = handle.Find<byte[]>(Path.GetFileNameWithoutExtension(handle.AssetBundlePath) + ".txt");
            var holder = handle.Find<KvCharagekiDependencyHolder>(KvCharagekiDependencyHolder.c_ASSET_NAME);
            if (mainScript is null || holder is null) throw new FormatException("the script or its list of files is missing");

            var sounds = new List<string>();
            foreach (var entry in holder.GetDependencyAssetInfo())
            {
                entry.Resolve([handle, .. handle.Dependencies]);
                if (entry.ToExternalData() is { } data) externalData.Add(data);
                else if (entry.GetAssetPath().EndsWith(".acb")) sounds.AddRange(FilesOfSheet(c_AUDIO_FOLDER + entry.GetTag()));
            }
            KvLoadingManager.SetProgress(0.9f, 1);
            // Without sheets LoadAudio is called directly, as it is what sets END.
            if (sounds.Count == 0) LoadAudio([]);
            else KvAssetDownloadManager.ReqAssets([.. sounds], LoadAudio);
        });
    }

    /// <summary>
    /// Without voices a voice sheet yields no files; otherwise the .awb is added only where it
    /// exists.
    /// </summary>
    private string[] FilesOfSheet(string path) => !input.hasVoice && path.StartsWith(c_VOICE_FOLDER) ? []
        : KvAssetDownloadManager.IsAssetExists(path + ".awb") ? [path + ".acb", path + ".awb"] : [path + ".acb"];

    private void LoadAudio(string[] paths)
    {
        if (IsDestroyed) return;
        Attempt(() =>
        {
            // A sheet's .acb and .awb share a folder, and Distinct keeps that from being loaded
            // twice. The true keeps the sheets of earlier folders.
            foreach (string? folder in paths.Where(path => path.Length > 0).Select(Path.GetDirectoryName).Distinct())
                audioData.LoadFromDirectory(folder!, true);
            KvLoadingManager.SetProgress(1, 1);
            loadState = eLOADSTATE.END;
        });
    }

    /// <summary>Files that cannot be read end in the error window, not in an endless wait.</summary>
    private void Attempt(Action load)
    {
        // Covers only what runs before load returns, so LoadAudio, which may come as a later
        // callback, has its own Attempt. Other exceptions pass through.
        try { load(); }
        catch (Exception e) when (e is FormatException or IOException or InvalidDataException)
        {
            Log.Warning($"drama {input.dramaId} cannot be loaded: {e.Message}");
            loadState = eLOADSTATE.ERROR;
        }
    }

    private void ShowLoadingError()
    {
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__ERROR, KvLocalizeCode.c_CHARAGEKI__ERROR);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        // However the window is closed: behind it there is nothing to press.
        KvDialogCommonWindowBase.SetOnPopDownEnd(EndCharageki);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }
}
