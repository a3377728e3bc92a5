namespace Troupe.Client;

/// <summary>Gives a carousel its sounds. A screen that sets the list's callbacks itself takes them away.</summary>
public class KvInertListSeAttachment : Component
{
    [Set] public KvInertList thisInertList;
    public SeCueType scrollEnterSe = SeCueType.UI_SLIDE_001, scrollEndSe = SeCueType.NONE;

    protected override void OnCreated()
    {
        thisInertList.SetScrollEnter(() => KvUIAudioPlayer.PlaySe(scrollEnterSe));
        thisInertList.SetScrollEnd(() => KvUIAudioPlayer.PlaySe(scrollEndSe));
    }
}
