namespace Troupe.Client;

/// <summary>A pair's performance, and the level that releases it.</summary>
public class KvDialogKizunaDetailItem : Component
{
    [Set] public Text textReleaseLevel, textKizunaPerformanceName;

    public void SetKizunaData(KvMasterCharacterFriendshipEvents pEvent) =>
        (textReleaseLevel.Content, textKizunaPerformanceName.Content) = ($"{pEvent.level}", pEvent.name);
}
