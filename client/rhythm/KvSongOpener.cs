using Kv.TapEffect;

namespace Troupe.Client;

/// <summary>Opens a song at once, over whatever is on the screen, and gives the screen back at its end.</summary>
public class KvSongOpener : Component
{
    private Action? cbOnEnd;

    /// <summary>
    /// Plays a song with the player's first deck; the player's and the game's data have been loaded. A song that was broken
    /// off goes on when asked, else it is forgotten. What goes wrong is told in a window, and nothing else has changed.
    /// </summary>
    /// <param name="cbOnEnd">Runs when the live is over, given up or could not begin.</param>
    public static void Open(int sSongId, ZrDef.eDIFFICULTY eDifficulty, bool bResume, Action? cbOnEnd = null)
    {
        var opener = new SceneObject("song", KvUIManager.GetUIRoot()).Add<KvSongOpener>();
        opener.Object.Fill();
        opener.cbOnEnd = cbOnEnd;
        _ = opener.Run(sSongId, eDifficulty, bResume);
    }

    private async Task Run(int sSongId, ZrDef.eDIFFICULTY eDifficulty, bool bResume)
    {
        string? problem;
        bool isBrokenOff = bResume && File.Exists(ZrDef.GetSerializePath());
        try { problem = await Begin(sSongId, eDifficulty, bResume); }
        catch (Exception e)
        {
            Log.Warning($"song {sSongId}: {e}");
            problem = Files.IsDiskFull(e) ? Files.Describe(e) : "曲のデータがこわれているため、演奏できません。";
        }
        if (problem is not null)
        {
            KvDialogCommonWindowBase.SetOnPopDownEnd(End);
            Tell("ライブを始められません", problem);
        }
        // The song waits at its beginning, behind its pause dialog.
        else if (isBrokenOff && !File.Exists(ZrDef.GetSerializePath()))
            Tell("ライブの再開", "中断したライブのデータを読めませんでした。\nはじめから演奏します。");
    }

    private static void Tell(string pTitle, string pText)
    {
        KvDialogMessageWindow.SetTexts(pTitle, pText);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    /// <summary>Returns why the song cannot be played; throws for data that cannot be read.</summary>
    private async Task<string?> Begin(int sSongId, ZrDef.eDIFFICULTY eDifficulty, bool bResume)
    {
        if (KvMasterManager.GetMasterDataSingle<KvMasterSong>(sSongId) is not { } song
            || KvDef.FindMasterLiveBySongId(sSongId) is not { } live)
            return "その曲は見つかりません。";
        if (eDifficulty is < ZrDef.eDIFFICULTY.DEBUT or > ZrDef.eDIFFICULTY.PRO) return "その難易度の譜面はありません。";
        if (KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.MainQuest].FirstOrDefault() is not { } deck) return "ユニットが編成されていません。";

        var answer = await Ask(sSongId, deck.id);
        await Fetch<KvAssetMetaData>($"{KvDef.PathAudio}{KvAcbManager.s_RHYTHM_SE_NAME}.acb");
        string file = await Fetch<KvAssetBundleMetaData>($"{KvDef.LiveAssetCstName}/{live.asset2dPath}");
        if (KvAssetBundle.LoadAssetBundle(file) is not { } bundle) return "曲のデータがありません。";
        ZethRhythmParam param;
        using (bundle) param = Bind(song, eDifficulty, deck, answer, KvScreenZethLiveRhythmAssetPack.LoadFromAssetBundle(bundle));
        if (param.pAcbData is null || param.pBntData is null) return "曲か譜面のデータがありません。";

        if (!bResume) KvDef.DeleteLivePlayingData();
        SetLive(true);
        Resources.Load<SceneObject>(KvDef.ZethRhythmSystemTemplatePath)!.Copy(Object);
        Resources.Load<SceneObject>(KvDef.ZrRhythmViewTemplatePath)!.Copy(Object);
        if (ZethRhythmManager.I!.PreLoad(param) is var result && result.Failed()) return result.ErrorMessage;
        ZethRhythmManager.I.Initialize(param);
        return null;
    }

    private static Task<KvResponseLiveStarting> Ask(int sSongId, ulong sDeckId)
    {
        var answer = new TaskCompletionSource<KvResponseLiveStarting>();
        KvAPIManager.ReqAPI<KvResponseLiveStarting>(KvAPIDef.eAPITYPE.MV_STARTING, answer.SetResult,
            new KvRequestMVStarting { songId = sSongId, deckId = sDeckId });
        return answer.Task;
    }

    /// <summary>Where the file lies; empty for one that the server does not have.</summary>
    private static Task<string> Fetch<T>(string pPath) where T : KvAssetMetaDataBase
    {
        var file = new TaskCompletionSource<string>();
        KvAssetDownloadManager.ReqAssets<T>([pPath], files => file.SetResult(files[0]));
        return file.Task;
    }

    private ZethRhythmParam Bind(KvMasterSong pSong, ZrDef.eDIFFICULTY eDifficulty, KvUserDeck pDeck, KvResponseLiveStarting pAnswer,
        KvScreenZethLiveRhythmAssetPack pPack)
    {
        var row = KvMasterManager.GetMasterData<KvMasterSongDifficulty>().Values
            .FirstOrDefault(row => row.songId == pSong.keyId && row.difficulty == (int)eDifficulty) ?? new KvMasterSongDifficulty();
        var bond = KvUserData.GetUserKizunas().kizunas.Find(bond => bond.GetKizunaId() == pAnswer.characterFriendshipId);
        var param = new KvRhythmParamBinder
        {
            pInputParam = new() { pCurrentSong = pSong, eLiveDifficulty = eDifficulty }, pUserDeck = pDeck, pRhythmAssetPack = pPack,
            sBaseScore = pAnswer.baseScore, cbOnLiveForceQuit = GiveUp,
            sKizunaId = bond?.GetKizunaId() ?? 0, sKizunaLevel = bond?.GetLevel() ?? 0,
            pSongDifficulty = new()
            {
                rankBMinScore = row.rankBMinScore, rankAMinScore = row.rankAMinScore, rankSMinScore = row.rankSMinScore,
                rankSsMinScore = row.rankSsMinScore,
            },
        }.Bind();
        // There is no show behind this one.
        param.bOmit3D = true;
        return param;
    }

    protected override void OnFrame()
    {
        if (ZrRhythmViewPresenter.GetIsEndResultBlock()) GiveUp();
    }

    private void GiveUp()
    {
        KvDef.DeleteLivePlayingData();
        End();
    }

    /// <summary>Taps shine and the back key asks to leave the game everywhere but in a live.</summary>
    private static void SetLive(bool bOn)
    {
        KvUIAudioPlayer.SetVolumeSetting(bOn ? KvUIAudioPlayer.eVOLUME_TYPE.LIVE : KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME);
        if (KvTapManager.Instance is { } taps) taps.EnableTapEffect = !bOn;
        if (KvUIManager.GetCurrentScreen() is { } screen && screen != null) screen.OnBackKeyPressed(bOn ? () => { } : null);
    }

    private void End()
    {
        if (IsDestroyed) return;
        SetLive(false);
        Destroy(Object);
        var end = cbOnEnd;
        cbOnEnd = null;
        end?.Invoke();
    }
}
