namespace Troupe.Client;

/// <summary>The pause of a song that is only watched: it is left without a question.</summary>
public class KvDialogPauseLiveMovieMode : KvDialogPauseLiveBase
{
    /// <summary>Set before it opens.</summary>
    public static string? pSongTitleStr;

    protected override void OnStarted() => Begin(pSongTitleStr);

    protected override void OnFrame()
    {
        if (Input.KeyPressed(Key.Escape)) OnClose();
    }

    private protected override void Retire() => ZrRhythmViewPresenter.Exit();
}
