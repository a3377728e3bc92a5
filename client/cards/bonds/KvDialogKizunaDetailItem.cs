namespace Troupe.Client;

/// <summary>A pair's performance, and the level that releases it.</summary>
public class KvDialogKizunaDetailItem : Component
{
    [Set] public Text textReleaseLevel, textKizunaPerformanceName;
    [Set] public SceneObject released, locked;

    /// <param name="sLevel">That of the bond.</param>
    public void SetKizunaData(KvMasterCharacterFriendshipEvents pEvent, int sLevel)
    {
        textReleaseLevel.Content = $"{pEvent.level}";
        textKizunaPerformanceName.Content = pEvent.name;
        released.Active = sLevel >= pEvent.level;
        locked.Active = sLevel < pEvent.level;
    }
}
