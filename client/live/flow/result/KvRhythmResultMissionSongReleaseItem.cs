/*
 * Shows the jacket, name and artists of a song given as a mission's reward, whose item id serves
 * as the key into the song master.
 */
namespace Troupe.Client;

/// <summary>The song that a special mission releases.</summary>
public class KvRhythmResultMissionSongReleaseItem : Component, INameScope
{
    [Set] public Image songJacketImage;
    [Set] public Text songNameText, artistListText;

    public void SetRewardData(KvMasterMainQuestConditionMissionRewardItem pReward)
    {
        var song = KvMasterManager.GetMasterData<KvMasterSong>()[pReward.itemId];
        songNameText.Content = song.title;
        artistListText.Content = song.additionalDescription.Length > 0 ? song.GetFormattedAdditionalDescription() : song.artist;
        song.GetSpriteJacket(sprite =>
        {
            // The jacket comes through a callback, which may run after this item is gone.
            if (!IsDestroyed) songJacketImage.Sprite = sprite;
        });
    }
}
