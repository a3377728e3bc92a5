namespace Troupe.Client;

/// <summary>A memorial card as an item: its icon and its title.</summary>
public class KvMemorialDetail : Component
{
    [Set] public SceneObject thumbnailParent;
    [Set] public Text detail;

    public void SetData(KvMasterMemorialCard pMasterMemorial)
    {
        KvItemThumbnail.Load(thumbnailParent, (int)pMasterMemorial.keyId, KvDef.eMAJOR_ITEM.MEMORIAL_CARD);
        detail.Content = pMasterMemorial.title;
    }
}
