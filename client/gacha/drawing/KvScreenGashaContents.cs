namespace Troupe.Client;

/// <summary>
/// All cards of a draw as shadows in the panels of a comic, from which one after the other is picked. Each animation that is started
/// calls back exactly once, skipped or not.
/// </summary>
public class KvScreenGashaContents : Component
{
    [Set] public ClipPlayer initializeAnimation, whiteOutAnim;
    [Set] public List<KvScreenGashaComic> gashaComics = [];
    [Set] public Image background;

    private ClipPlayer? mbrPlaying;
    private Action? endCallBack;
    private int currentCardIndex;

    public void InitializeCardComics(KvResponseGashaDrawItem[] cards)
    {
        foreach (var (i, comic) in gashaComics.Index())
            if (comic.Object.Active = i < cards.Length) comic.InitializeUI(cards[i]);
    }

    public void ShowInitializeContent(Action pEndCallBack) => Play(initializeAnimation, pEndCallBack);

    /// <summary>A card beyond the last panel has nothing to be picked from, and comes at once.</summary>
    public void ShowNextCardPickEffect(Action pEndCallBack)
    {
        if (gashaComics.ElementAtOrDefault(currentCardIndex++) is not { } comic)
        {
            pEndCallBack();
            return;
        }
        comic.Object.PlaceLast();
        Play(comic.cardAnimation, pEndCallBack);
        whiteOutAnim.Rewind();
        whiteOutAnim.Play();
    }

    public void SkipCurrentAnimation() => CbAnimationEnd();

    protected override void OnStarted() => background.Sprite = KvScreenGashaCommonUI.I!.GetEffectZoomInBackground();

    protected override void OnFrame()
    {
        if (mbrPlaying is { IsPlaying: false }) CbAnimationEnd();
    }

    private void Play(ClipPlayer pAnimation, Action pEndCallBack)
    {
        mbrPlaying = pAnimation;
        endCallBack = pEndCallBack;
        pAnimation.Play();
    }

    private void CbAnimationEnd()
    {
        if (mbrPlaying is not { } ended) return;
        mbrPlaying = null;
        foreach (var state in ended.States) state.Time = state.Length;
        if (ended != initializeAnimation) ended.Object.Active = false;
        endCallBack?.Invoke();
    }
}
