/*
 * Turns its buttons into calls to the domain and draws itself from the domain's state when the
 * events come back. Of its own it keeps just the page shown and the close handler. Show is the one
 * place that draws: it reads the selected placement, sets the page and enables the buttons that
 * can act.
 */
using static Troupe.Client.KvCustomMemorialDomain;
using static Troupe.Client.KvMasterMemorialCustomItem;

namespace Troupe.Client;

/// <summary>The selected item's layer, and on a second page an idol's face. It closes when the selection ends.</summary>
public class KvCustomMemorialEditMenu : KvCustomMemorialMenu
{
    public enum UIGroup { CommonButtons, ExpressionChangeButtons }

    [Set] public SceneObject commonButtonsParent, expressionChangeButtonsParent;
    [Set] public KvButtonFast moveToFrontButton, moveToBackButton, moveToFirstButton, moveToLastButton;
    [Set] public KvButtonFast expressionChangeButton, expressionChangeBackButton;

    /// <summary>In the order of the expressions, from the first normal one on.</summary>
    [Set] public KvButtonFast[] expressionButtons = [];
    [Set] public SceneObject[] expressionLockMasks = [];
    [Set] public KvCustomMemorialItemIcon[] expressionIcons = [];

    private UIGroup currentUIGroup;
    private Action? onCloseStart;

    protected override float CloseTime => c_SLIDE_TIME;

    public void OnCloseStart(Action handler) => onCloseStart = handler;

    public void Close() => Close(onCloseStart);

    protected override void OnStarted()
    {
        // Redraws the page that is open, so choosing a face does not leave the faces.
        AddLayoutChangedAction(_ => Show(currentUIGroup));
        AddSelectedItemChangedAction(_ =>
        {
            // A selection event with an item selected leads back to the first page, also after a
            // change of layer.
            if (ExistSelectedItem()) Show(UIGroup.CommonButtons);
            else Close();
        });
        moveToFrontButton.OnClickUp(MoveSelectedItemToFrontLayer);
        moveToBackButton.OnClickUp(MoveSelectedItemToBackLayer);
        // First means the top layer here, which is the last index in the layout; the next button
        // goes to index 0.
        moveToFirstButton.OnClickUp(MoveSelectedItemToTopLayer);
        moveToLastButton.OnClickUp(MoveSelectedItemToBottomLayer);
        expressionChangeButton.OnClickUp(() => Show(UIGroup.ExpressionChangeButtons));
        expressionChangeBackButton.OnClickUp(() => Show(UIGroup.CommonButtons));
        // The position in the array is added to Normal1, so the buttons must follow the enum
        // without gaps.
        foreach (var (i, button) in expressionButtons.Index()) button.OnClickUp(() => ChangeSelectedItemExpression(Expression.Normal1 + i));
    }

    protected override void OnOpening() => Show(UIGroup.CommonButtons);

    /// <summary>The selection stays.</summary>
    protected override void OnBackKey() => Close();

    protected override void Place(float away) => Object.LocalPosition = new(0, -c_TRAY_OUT * away, 0);

    private void Show(UIGroup group)
    {
        // Layout events also come with nothing selected, as when the selected item is removed: it
        // is deselected first. Reading the index would throw then.
        if (!ExistSelectedItem()) return;
        var item = KvCustomMemorialDomain.Layout.GetItemPlacement(GetSelectedItemIndex()).MasterData!;
        currentUIGroup = group;
        commonButtonsParent.Active = group == UIGroup.CommonButtons;
        expressionChangeButtonsParent.Active = group == UIGroup.ExpressionChangeButtons;
        // Both buttons towards the back share one condition, and both towards the front another.
        // Of three items, the one at 0 can go only forward, the one at 2 only back, and the one at
        // 1 both ways.
        moveToBackButton.SetUsable(CanMoveSelectedItemToBackLayer());
        moveToLastButton.SetUsable(CanMoveSelectedItemToBackLayer());
        moveToFrontButton.SetUsable(CanMoveSelectedItemToFrontLayer());
        moveToFirstButton.SetUsable(CanMoveSelectedItemToFrontLayer());
        expressionChangeButton.Object.Active = item.GetCustomItemType() == CustomItemType.Idol;
        if (group == UIGroup.ExpressionChangeButtons) ShowExpressions(item);
    }

    private void ShowExpressions(KvMasterMemorialCustomItem idol)
    {
        // Masks and icons are read at the button's index, so neither array may be shorter than the
        // buttons.
        foreach (var (i, button) in expressionButtons.Index())
        {
            var expression = Expression.Normal1 + i;
            bool isOwned = UserData!.GetQuantityByCharacterIdAndExpression(idol.characterId, expression) > 0;
            // Each face is a custom item of its own, so the placed item's row tells which one is
            // worn.
            bool isCurrent = expression == idol.GetExpression();
            button.Enabled = isOwned && !isCurrent;
            // False for just the face that is owned and worn now; that one cannot be pressed, and
            // neither can those not owned.
            button.SwitchToggle(!isOwned || !isCurrent);
            expressionLockMasks[i].Active = !isOwned;
            // The icon is loaded for faces not owned too; id 0 is passed when the idol has no row
            // for the expression.
            expressionIcons[i].LoadThumbnail((int)(idol.GetExpression(expression)?.keyId ?? 0));
        }
    }
}
