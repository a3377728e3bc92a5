/*
 * Takes its staged input in OnCreated, loads the song's jacket as part of the dialog's loading,
 * and fills the view in OnStarted. OnStarted reads the sprite once, so a picture that came later
 * would not appear. The close callback hangs on the end of the pop-down, whichever way the dialog
 * was closed.
 */
namespace Troupe.Client;

/// <summary>Announces a song that can be played from now on. Its close callback may already stage the next one.</summary>
public class KvDialogReleaseSong : Component
{
    private static readonly KvHandover<(int SongId, Action? OnClose, Observable<Unit>? CloseSource)> s_input = new();

    [Set] public KvDialog selfDialog;
    [Set] public Image jacketImage;
    [Set] public Text V_MUSIC_NAME, V_DESCRIPTION;
    [Set] public KvButtonFast closeButton;

    private int songId;
    private Action? cbClose;
    private Observable<Unit>? closeSource;
    private KvMasterSong? masterSong;
    private KvSpriteCache? spriteCache;
    private Sprite? songSprite;
    private IDisposable? closing;

    /// <param name="closeSource">Its first event closes the dialog, at any moment.</param>
    public static void SetInputParam(int sSongId, Action? cbClose, Observable<Unit>? closeSource = null) =>
        s_input.Leave((sSongId, cbClose, closeSource));

    protected override void OnCreated()
    {
        (songId, cbClose, closeSource) = s_input.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(LoadJacket);
    }

    private void LoadJacket()
    {
        masterSong = KvMasterManager.GetMasterData<KvMasterSong>().GetValueOrDefault(songId);
        if (masterSong is null)
        {
            // An unknown song must end the loading as well, or the dialog would keep waiting;
            // OnStarted then shows empty texts and no picture.
            KvLoadingManager.EndLoading();
            return;
        }
        spriteCache = new KvSpriteCache(masterSong.jacketImagePath, true);
        spriteCache.GetAsync(sprite =>
        {
            // The sprite may arrive after the dialog has gone, and must then leave the loading
            // state alone.
            if (IsDestroyed) return;
            songSprite = sprite;
            KvLoadingManager.SetProgress(1, 1);
            KvLoadingManager.EndLoading();
        });
    }

    protected override void OnStarted()
    {
        closing = closeSource?.Take(1).Subscribe(_ => selfDialog.CloseDialog());
        jacketImage.Sprite = songSprite;
        jacketImage.Enabled = songSprite != null;
        V_MUSIC_NAME.Content = masterSong?.title ?? "";
        // Empty parts are dropped before joining, so an artist and a description without an
        // additional text are parted by one blank line, not by two separators in a row.
        V_DESCRIPTION.Content = masterSong is null ? "" : string.Join("\n\n", new[]
        {
            masterSong.artist, masterSong.GetFormattedAdditionalDescription(), masterSong.GetFormattedDescription(),
        }.Where(part => part.Length > 0));
        closeButton.OnClickUp(selfDialog.CloseDialog);
        selfDialog.SetOnPopUpEnd(() => KvUIAudioPlayer.PlaySe(SeCueType.UI_UNLOCK_001));
        selfDialog.SetOnPopDownEnd(cbClose);
    }

    protected override void OnDestroyed()
    {
        // The source can outlive the dialog, so the subscription must end here or a late event
        // would close a destroyed dialog.
        closing?.Dispose();
        spriteCache?.Unload();
    }
}
