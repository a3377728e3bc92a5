namespace Troupe.Client;

/// <summary>Lets the player say what a recommended deck should be strong in. Whoever opens it reads the choice.</summary>
public class KvDialogRecommendDeckEdit : Component
{
    public enum eSEARCH_TYPE { ALL_TYPE, PHYSICAL, INTELLI, MENTAL }

    public enum eSEARCH_STATUS { TOTAL_APPEAL, VOCAL, DANCE, VISUAL, TRUST, EVENT_APPEAL }

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast cancelButton, okButton, resetConditionsButton;
    [Set] public List<KvButtonFast> searchTypeButtonList, searchStatusButtonList;
    [Set] public SceneObject blindObject;

    private eSEARCH_TYPE currentSelectSearchType;
    private eSEARCH_STATUS currentSelectSearchStatus;
    private Action? cbOnDecideClicked;

    public static KvDialogRecommendDeckEdit? I { get; private set; }

    public void SetOnDecideClicked(Action? action) => cbOnDecideClicked = action;

    public eSEARCH_TYPE GetSearchType() => currentSelectSearchType;

    public eSEARCH_STATUS GetSearchStatus() => currentSelectSearchStatus;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        // A button's place in its list is cast to the enum, so the list must follow the enum's
        // order: the third type button, index 2, selects INTELLI.
        foreach (var (i, button) in searchTypeButtonList.Index())
            button.OnClickUp(() => Select((eSEARCH_TYPE)i, currentSelectSearchStatus));
        foreach (var (i, button) in searchStatusButtonList.Index())
            button.OnClickUp(() => Select(currentSelectSearchType, (eSEARCH_STATUS)i));
        resetConditionsButton.OnClickUp(() => Select(default, default));
        cancelButton.OnClickUp(thisDialogComponent.CloseDialog);
        okButton.OnClickUp(() =>
        {
            // The callback comes before the closing, while the dialog and its choice can still be
            // read through I.
            cbOnDecideClicked?.Invoke();
            blindObject.Active = true;
            thisDialogComponent.CloseDialog();
        });
        Select(default, default);
    }

    private void Select(eSEARCH_TYPE type, eSEARCH_STATUS status)
    {
        currentSelectSearchType = type;
        currentSelectSearchStatus = status;
        searchTypeButtonList.ToggleOnly((int)type);
        searchStatusButtonList.ToggleOnly((int)status);
    }
}
