namespace Troupe.Client;

/// <summary>The big button below a carousel: it leads on to the live, or first to the song's download, or is greyed out.</summary>
public class KvLiveStartButton : Component
{
    [Set] public KvButtonFast button;
    [Set] public SceneObject imagesLivePrepare, imagesSongDownload, imageLiveGrayOut;

    private KvMusicSelect? musicSelect;

    /// <summary>The tutorial's song comes with the game.</summary>
    private bool IsDataPresent => KvTutorialManager.IsInTutorial()
        || musicSelect?.GetCurrentSong()?.IsAssetExistentInLocal(musicSelect.GetLiveAssetResolver()) != false;

    /// <param name="cbStart">Runs for a song that may be played and whose data are here.</param>
    public void Connect(KvMusicSelect pMusicSelect, Action<KvSongSet, KvPlayType> cbStart)
    {
        musicSelect = pMusicSelect;
        button.OnClickUp(() =>
        {
            if (pMusicSelect.GetCurrentSong() is not { } song) return;
            if (IsDataPresent) cbStart(song, pMusicSelect.GetCurrentPlayType());
            else KvDialogSongManagementDomain.OfferDownload([song.sSongID], pMusicSelect.GetLiveAssetResolver(), Refresh);
        });
    }

    /// <summary>After every change of the carousel's song, play type or list.</summary>
    public void Refresh()
    {
        bool isPossible = musicSelect?.GetCurrentSong()?.IsPossibleToPlay(musicSelect.GetCurrentPlayType()) == true;
        // Not Enabled: that is the tutorial's switch.
        button.interactable = isPossible;
        imageLiveGrayOut.Active = !isPossible;
        imagesLivePrepare.Active = isPossible && IsDataPresent;
        imagesSongDownload.Active = isPossible && !IsDataPresent;
        musicSelect?.RefreshDownloadState();
    }
}
