namespace Troupe.Client;

/// <summary>Shows the stage dresses that have been released: one alone, or several as a list.</summary>
public class KvDialogReleaseLiveCostume : Component
{
    private static readonly KvHandover<(List<int> CostumeIds, Action? OnClose)> s_input = new(([], null));

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public SceneObject singleLiveCostume, scrollbar;
    [Set] public KvScrollList liveCostumeScrollList;

    private List<int> costumeIds = [];
    private Action? cbOnClose;

    public static KvDialogReleaseLiveCostume? I { get; private set; }

    public static void SetInputParameter(List<int> sCharacterLiveCostumeIds, Action? cbOnClose) =>
        s_input.Leave((sCharacterLiveCostumeIds, cbOnClose));

    /// <summary>
    /// An empty list is not single either, so it takes the list view with 0 rows.
    /// </summary>
    public bool IsSingle() => costumeIds.Count == 1;

    public int GetCharacterLiveCostumeId(int sIndex) => costumeIds[sIndex];

    protected override void OnCreated()
    {
        I = this;
        (costumeIds, cbOnClose) = s_input.Take();
    }

    protected override void OnDestroyed()
    {
        // A dialog created later may already have put itself into I, and that reference must
        // survive this one's end.
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        thisDialog.SetOnPopDownEnd(cbOnClose);
        singleLiveCostume.Active = IsSingle();
        liveCostumeScrollList.Object.Active = scrollbar.Active = !IsSingle();
        if (IsSingle()) return;
        liveCostumeScrollList.itemNumPerGroup = costumeIds.Count;
        liveCostumeScrollList.Create(0);
    }
}
