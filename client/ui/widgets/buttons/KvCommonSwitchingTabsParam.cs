namespace Troupe.Client;

/// <summary>What a row of tabs is made from. The looks of its template stay where none are given.</summary>
public class KvCommonSwitchingTabsParam(SceneObject pParent, string[] pButtonTexts, Action<int>? pOnTabChanged)
{
    public SceneObject pParent = pParent;

    /// <summary>One for each tab.</summary>
    public string[] pButtonTexts = pButtonTexts;

    /// <summary>Gets the tab that the player has chosen.</summary>
    public Action<int>? pOnTabChanged = pOnTabChanged;
    public Sprite[]? pTabSprites;
    public Color[]? pTextColors, pOutlineColors;
    public int sInitialTabIndex;
}
