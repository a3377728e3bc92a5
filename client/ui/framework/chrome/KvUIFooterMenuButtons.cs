/*
 * Gives the footer's buttons their handlers and switches its badges and balloons. Each
 * SetButtonCallback method passes its button to SetCallback, which wraps the owner's actions in
 * the change of look: toggled off while pressed, on again at release. ResetButtonState brings the
 * same look back without running an action. The balloon setters share Show, while the menu's badge
 * is loaded only when SetMenuNewBatch first needs it.
 */
namespace Troupe.Client;

/// <summary>
/// The row of buttons to the main places. It gives them their pressed look, badges and balloons; the owner says what they
/// do. Each part may be missing.
/// </summary>
public class KvUIFooterMenuButtons : Component
{
    public KvButtonFast? btnMenu, btnDeckEdit, btnIdolList, btnOutwork, btnZorviLive, btnGasha, btnProduce;
    public SceneObject? newMenuBatchParent, inSaleBaloon, isCompleteOutworkBaloon, isProduceingBaloon, isNewGashaBaloon;

    private KvBadge? mbrNewMenuBatch;

    public void SetButtonCallbackMenu(Action? onClickDown = null, Action? onClickUp = null) =>
        SetCallback(btnMenu, onClickDown, onClickUp);

    public void SetButtonCallbackDeckEdit(Action? onClickDown = null, Action? onClickUp = null) =>
        SetCallback(btnDeckEdit, onClickDown, onClickUp);

    public void SetButtonCallbackIdolList(Action? onClickDown = null, Action? onClickUp = null) =>
        SetCallback(btnIdolList, onClickDown, onClickUp);

    public void SetButtonCallbackOutwork(Action? onClickDown = null, Action? onClickUp = null) =>
        SetCallback(btnOutwork, onClickDown, onClickUp);

    public void SetButtonCallbackZorviLive(Action? onClickDown = null, Action? onClickUp = null) =>
        SetCallback(btnZorviLive, onClickDown, onClickUp);

    public void SetButtonCallbackGasha(Action? onClickDown = null, Action? onClickUp = null) =>
        SetCallback(btnGasha, onClickDown, onClickUp);

    public void SetButtonCallbackProduce(Action? onClickDown = null, Action? onClickUp = null) =>
        SetCallback(btnProduce, onClickDown, onClickUp);

    /// <summary>
    /// Either action may be null; the button then still changes its look.
    /// </summary>
    private static void SetCallback(KvButtonFast? button, Action? onClickDown, Action? onClickUp)
    {
        if (button == null) return;
        button.OnClickDown(() =>
        {
            // The look changes before the owner's action runs, so whatever that action does to the
            // button stands.
            button.SwitchToggle(false);
            onClickDown?.Invoke();
        });
        button.OnClickUp(() =>
        {
            button.SwitchToggle(true);
            onClickUp?.Invoke();
        });
    }

    /// <summary>No button looks pressed any more.</summary>
    public void ResetButtonState()
    {
        // Toggled on is the look at rest. A button that was pressed but got no click-up stays
        // toggled off until this runs.
        ReadOnlySpan<KvButtonFast?> buttons = [btnMenu, btnDeckEdit, btnIdolList, btnOutwork, btnZorviLive, btnGasha, btnProduce];
        foreach (var button in buttons)
            if (button != null) button.SwitchToggle(true);
    }

    /// <summary>A sale takes the place of the mark for something new.</summary>
    public void SetMenuNewBatch(bool bInSale, bool bIsNew)
    {
        // This comes before the check for the badge's parent, so a footer without that parent
        // still shows the sale.
        Show(inSaleBaloon, bInSale);
        if (newMenuBatchParent == null) return;
        // The badge is kept for later calls; loading it each time would stack one on another.
        if (mbrNewMenuBatch == null) mbrNewMenuBatch = KvBadge.Load(newMenuBatchParent, "!");
        // With a sale and something new, only the balloon shows; with something new alone, only
        // the badge; with neither, both are hidden.
        mbrNewMenuBatch.SetActive(!bInSale && bIsNew);
    }

    public void SetOutworkBallon(bool bIsComplete) => Show(isCompleteOutworkBaloon, bIsComplete);

    public void SetProduceingBallon(bool bIsProduceing) => Show(isProduceingBaloon, bIsProduceing);

    public void SetNewGashaBallon(bool bIsNew) => Show(isNewGashaBaloon, bIsNew);

    private static void Show(SceneObject? balloon, bool isShown)
    {
        if (balloon != null) balloon.Active = isShown;
    }
}
