namespace Troupe.Client;

/// <summary>What a <see cref="KvCommonLiveDataList"/> shows, and where.</summary>
public class KvCommonLiveDataListParam(SceneObject pParent, KvMasterLive[] pMasterLives, Action<int>? pOnListItemClicked = null)
{
    public SceneObject pParent = pParent;
    public KvMasterLive[] pMasterLives = pMasterLives;
    public Action<int>? pOnListItemClicked = pOnListItemClicked;

    /// <summary>The list stands still while this dialog pops up.</summary>
    public KvDialog? pPopupDialog;
}
