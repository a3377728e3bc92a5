namespace Troupe.Client;

/// <summary>Chooses how the cards of a great draw are laid out before they are opened; so far there is one way.</summary>
public class KvScreenGashaShowContentsEffect : Component
{
    [Set] public KvScreenGashaContents platinumScout10;

    private KvScreenGashaContents currentContents = null!;

    public void InitializeObject(KvResponseGashaDrawItem[] cards)
    {
        currentContents = platinumScout10;
        currentContents.Object.Active = true;
        currentContents.InitializeCardComics(cards);
    }

    public void StartContentsObject(Action endCallBack) => currentContents.ShowInitializeContent(endCallBack);

    public void ShowNextCardPickEffect(Action endCallback) => currentContents.ShowNextCardPickEffect(endCallback);

    public void SkipCurrentAnimation() => currentContents.SkipCurrentAnimation();

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}
