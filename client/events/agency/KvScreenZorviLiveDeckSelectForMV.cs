/*
 * Shows a song's description, the lyrics switch and the decks, and starts the music video from
 * them. SetInputParam must have left the song before the page comes in. The base class calls Show
 * on the way in and Start after saving the deck. The lyrics choice is kept only in the saved live
 * setting, so ShowLyricsSetting reads it anew after each change.
 */
namespace Troupe.Client;

/// <summary>Who dances in a music video, and whether its words are shown. It costs nothing and has no guest.</summary>
public class KvScreenZorviLiveDeckSelectForMV : KvScreenZorviLiveDeckSelectBase
{
    private static readonly KvHandover<KvSongSet> s_song = new();

    [Set] public Text textDescription;
    [Set] public ScrollView scrollDescription;
    [Set] public KvButtonFast buttonShowLyrics, buttonHideLyrics;

    protected override KvSongSet SongSet => s_song.Peek();

    public static void SetInputParam(KvSongSet pSongSet) => s_song.Leave(pSongSet);

    protected override void OnCreated()
    {
        SetUp(false);
        buttonShowLyrics.OnClickUp(() => SwitchLyrics(true));
        buttonHideLyrics.OnClickUp(() => SwitchLyrics(false));
    }

    protected override void Show()
    {
        textDescription.Content = SongSet.Describe();
        scrollDescription.NormalizedPosition = new(0, 1);
        ShowLyricsSetting();
    }

    protected override void OnLiveSettingClosed()
    {
        // The dialog can close after the page is gone, and the buttons must not be touched then.
        if (!IsDestroyed) ShowLyricsSetting();
    }

    protected override void Start()
    {
        CommitToLive();
        StartLive(KvPlayType.CreateMV(), param => new KvMVZethLiveStarter(param));
    }

    private void SwitchLyrics(bool bShow)
    {
        // Loaded, changed in one field and saved whole, so the other settings keep their values.
        var setting = KvLocalDataLiveSetting.LoadLiveSetting();
        setting.doShowLyricsOnMV = bShow;
        KvLocalDataLiveSetting.SaveLiveSetting(setting);
        ShowLyricsSetting();
    }

    private void ShowLyricsSetting()
    {
        bool shows = KvLocalDataLiveSetting.LoadLiveSetting().doShowLyricsOnMV;
        buttonShowLyrics.SwitchToggle(shows);
        buttonHideLyrics.SwitchToggle(!shows);
    }
}
