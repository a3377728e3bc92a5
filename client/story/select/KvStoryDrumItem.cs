namespace Troupe.Client;

/// <summary>A chapter, an area, a unit, an idol or a special story on a wheel: a picture, a name, and how much of it is released.</summary>
public class KvStoryDrumItem : KvDramScrollViewItemBase
{
    [Set] public Image imageLogo, characterImage;
    [Set] public Box ground;
    [Set] public Text titleText, releaseRateText;
    [Set] public SceneObject imageCompleteLogo, imageNewLogo;

    internal Action? Centered { get; set; }

    /// <summary>Something new keeps it from being marked complete.</summary>
    public void Show(string pTitle, KvResponseUserDramas pDramas, List<int> pIds)
    {
        int rate = pDramas.GetReleaseRate(pIds);
        bool hasNew = pDramas.HasNew(pIds);
        titleText.Content = pTitle;
        releaseRateText.Content = rate.ToString();
        imageCompleteLogo.Active = rate == 100 && !hasNew;
        imageNewLogo.Active = hasNew;
    }

    protected override void OnStarted() => UpdateGUI();

    protected override void OnFrame() => UpdateGUI();

    protected override void ItemCentered()
    {
        base.ItemCentered();
        Centered?.Invoke();
    }
}
