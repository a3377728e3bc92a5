namespace Troupe.Client;

/// <summary>
/// An item of a wheel: it shrinks, fades and steps back with its distance from the middle. The item's own component calls
/// <see cref="UpdateGUI"/> when it starts and once per frame.
/// </summary>
public class KvDramScrollViewItemBase : Component
{
    // How many item heights from the middle an item is still the chosen one, its neighbour, or visible at all.
    private const float c_LENGTH_RANGE_CENTER = 0.5f, c_LENGTH_RANGE_MIDDLE = 1.5f, c_LENGTH_RANGE_SIDE = 2.5f;

    [Set] public KvScrollItem item;
    [Set] public SceneObject scalingTransform;
    [Set] public OpacityGroup canvasGroup;

    /// <summary>Marks the chosen one.</summary>
    [Set] public Graphic? imageSelected;

    /// <summary>The one around the item unless set.</summary>
    [Set] public KvScrollList? scrollList;

    protected float mbrLengthFromCenter;
    private bool mbrItemCenteredCheck = true;

    /// <summary>Runs each time the item comes to the middle.</summary>
    protected virtual void ItemCentered() => KvUIAudioPlayer.PlaySe(SeCueType.UI_SCROLL_001);

    public void UpdateGUI()
    {
        float far = mbrLengthFromCenter = MathF.Abs(item.GetPosInContentSpace().Y / item.heightY);
        scalingTransform.Scale = new Vector3(1 - 0.1f * far, 1 - 0.1f * far, 1);
        bool isChosen = far < c_LENGTH_RANGE_CENTER;
        if (imageSelected != null) imageSelected!.Object.Active = isChosen;
        if (isChosen && mbrItemCenteredCheck) ItemCentered();
        mbrItemCenteredCheck = !isChosen;

        int count = (scrollList ??= GetAbove<KvScrollList>()!).itemNumPerGroup;
        if (isChosen) Object.PlaceLast();
        else if (far < c_LENGTH_RANGE_MIDDLE) DrawAt(count - 2);
        else if (far < c_LENGTH_RANGE_SIDE) DrawAt(count - 4);
        canvasGroup.Alpha = Math.Clamp(c_LENGTH_RANGE_SIDE - far, 0, 1);
    }

    /// <summary>The neighbours above and below share two places in the drawing order, or they would swap them in each frame.</summary>
    private void DrawAt(int index)
    {
        index = Math.Max(0, index);
        if (Object.Index < index - 1 || Object.Index > index) Object.Index = index;
    }
}
