/*
 * Shows the card of a song that a mission releases, with a button to its details. SetParameter
 * sets the texts and marks at once and requests two pictures, which reach the card later through
 * Show.
 */
namespace Troupe.Client;

/// <summary>The song that a special mission releases.</summary>
public class KvMissionContentReleaseSong : Component
{
    [Set] public Image imageSongJacket, imageStage;
    [Set] public SceneObject imageLogo, imageReleased;
    [Set] public Text textMusicName;
    [Set] public KvTicker tickerMusicName;
    [Set] public KvButtonFast buttonSongInfo;

    private readonly KvSpriteManagerHelper spriteManagerHelper = new();

    protected override void OnDestroyed() => spriteManagerHelper.Destroy();

    public void SetParameter(int sSongId, bool bIsCleared)
    {
        imageLogo.Active = !bIsCleared;
        imageReleased.Active = bIsCleared;
        // The id must be in the song table; there is no fallback for a missing one.
        var song = KvMasterManager.GetMasterData<KvMasterSong>()[sSongId];
        textMusicName.Content = song.title;
        tickerMusicName.SetTickerMode(KvTicker.eTickerMode.Auto, true);
        var songSet = new KvSongSet(sSongId);
        // The jacket is stored in the song set before Show checks the image, and the button passes
        // on that same set, so a press after loading gives the detail dialog the jacket too.
        song.GetSpriteJacket(jacket => Show(imageSongJacket, songSet.pJacketSprite = jacket));
        spriteManagerHelper.RequestSprites([song.backgroundImagePath], sprites => Show(imageStage, sprites[0]), "", true);
        buttonSongInfo.OnClickUp(() =>
        {
            KvDialogMusicDetail.SetMusicParam(songSet);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MUSIC_DETAIL);
        });
    }

    /// <summary>The card may be gone before its pictures are there.</summary>
    private static void Show(Image image, Sprite? sprite)
    {
        if (image == null) return;
        image.Sprite = sprite;
        image.Enabled = true;
    }
}
