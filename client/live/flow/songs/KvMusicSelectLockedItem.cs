namespace Troupe.Client;

/// <summary>The veil over the jacket of a song that cannot be played yet.</summary>
public class KvMusicSelectLockedItem : Component
{
    [Set] public Text textReleaseCondition;

    public static KvMusicSelectLockedItem LoadLarge(SceneObject pParent) =>
        KvDef.LoadObjectTemplate<KvMusicSelectLockedItem>("Prefab/LockedSongThumb_Large", pParent)!;

    /// <summary>Only a lock: there is no room for a text.</summary>
    public static SceneObject LoadSmall(SceneObject pParent) =>
        KvResourceManager.LoadResource<SceneObject>("Prefab/LockedSongThumb_Small")!.Copy(pParent);

    public void SetConditionText(string pText) => textReleaseCondition.Content = pText;
}
