namespace Troupe.Client;

/// <summary>Gives the open list of a dropdown its place among the sorting layers.</summary>
public class KvDropdownSortingLayerSelector : Component
{
    private const string c_CHILD_COMPONENT_NAME = "Dropdown List";

    public string sortingLayerName = "Default";

    protected override void OnFrame()
    {
        if (Object.Find(c_CHILD_COMPONENT_NAME)?.Get<Canvas>() is { } canvas && canvas.SortingLayer != sortingLayerName)
            canvas.SortingLayer = sortingLayerName;
    }
}
