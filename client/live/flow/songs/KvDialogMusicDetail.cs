/*
 * Shows one song, handed over through SetMusicParam before the dialog opens. OnCreated fetches the
 * jacket behind the loading display if the song has none yet, and OnStarted fills in the texts and
 * sizes the scroll area. Without a song only the close button works.
 */
namespace Troupe.Client;

/// <summary>A song's jacket, who sings it and what it is about.</summary>
public class KvDialogMusicDetail : Component
{
    private const int c_DESCRIPTION_ITEM_NUM = 1;

    private static readonly KvHandover<KvSongSet?> s_song = new();

    [Set] public KvDialog dialogComponent;
    [Set] public KvButtonFast closeButton;
    [Set] public Image musicJacketImage;
    [Set] public Text musicNameText, musicDescriptionText;
    [Set] public KvScrollList musicDescriptionScroll;
    [Set] public KvScrollItem musicDescriptionScrollItem;

    private KvSongSet? songSet;

    public static void SetMusicParam(KvSongSet pSongSet) => s_song.Leave(pSongSet);

    protected override void OnCreated()
    {
        // The jacket is kept on the song set itself, so opening the same object again skips the
        // loading.
        if ((songSet = s_song.Take()) is not { } song || song.pJacketSprite != null) return;
        KvLoadingManager.SetLoadingProcessOnAwake(() => song.pMaster.GetSpriteJacket(sprite =>
        {
            // The sprite may arrive after the dialog has gone; the callback then does nothing.
            if (IsDestroyed) return;
            song.pJacketSprite = sprite;
            KvLoadingManager.SetProgress(1, 1);
            KvLoadingManager.EndLoading();
        }));
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(dialogComponent.CloseDialog);
        if (songSet is null) return;
        musicJacketImage.Sprite = songSet.pJacketSprite;
        musicNameText.Content = songSet.pMaster.title;
        musicDescriptionText.Content = songSet.Describe();
        // Has to follow the assignment of the text, whose preferred height depends on it, and
        // precede Create. The scroll item and the text get the same height.
        musicDescriptionScrollItem.heightY = musicDescriptionText.Object.Height = musicDescriptionText.PreferredHeight;
        musicDescriptionScroll.itemNumPerGroup = c_DESCRIPTION_ITEM_NUM;
        musicDescriptionScroll.Create(0);
    }
}
