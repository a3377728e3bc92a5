/*
 * Tells the base list where its copies go, by item size plus gap.
 */
namespace Troupe.Client;

/// <summary>Lines up copies of one item around its middle.</summary>
public class KvCenteredList : KvFixedList
{
    public enum eTYPE { HORIZONTAL, VERTICAL }

    public eTYPE listType;

    protected override (Vector3 First, Vector3 Step) GetPlaces()
    {
        var step = listType == eTYPE.HORIZONTAL
            ? new Vector3(spacePerItem + itemToClone.widthX, 0, 0) : new Vector3(0, -spacePerItem - itemToClone.heightY, 0);
        // Four items with a step of 10 start at -1.5 steps: -15, -5, 5, 15.
        return (step * ((1 - itemNum) / 2f), step);
    }

    public void Destroy() => DestroyListItems();
}
