namespace Troupe.Client;

/// <summary>The slots, and above them how long their jobs are on offer.</summary>
public class KvScreenOutworkTopView : Component
{
    [Set] public Text acceptancePeriod;
    [Set] public SceneObject limitedOutworkIcon;
    [Set] public KvFixedList outworkList;

    public void Show(bool bHasLimitedOutwork, int sSlots)
    {
        limitedOutworkIcon.Active = bHasLimitedOutwork;
        outworkList.itemNum = sSlots;
        outworkList.Create();
    }
}
