/*
 * Builds a row of tab buttons and keeps the index of the chosen one. CreateAndInitializeTabs loads
 * the template, then Initialize takes over the looks, copies buttonOrigin once for each text and
 * draws the row. A click comes back through OnButtonClicked, which stores the index, tells the
 * listener and has RefreshUI dress all tabs again.
 */
namespace Troupe.Client;

/// <summary>A row of tabs of which one is chosen.</summary>
public class KvCommonSwitchingTabs : Component
{
    private const string c_TEMPLATE_PATH = "Template/CommonSwitchingTabs";

    [Set] public KvCommonSwitchingTabButton buttonOrigin;

    /// <summary>For a tab at the end and one in the middle, each first at rest, then chosen. The last tab is mirrored.</summary>
    [Set] public Sprite[] tabSprites = [];

    /// <summary>For a tab that has no neighbours.</summary>
    [Set] public Sprite? loneTabSprite;

    /// <summary>At rest and chosen.</summary>
    public Color[] textColors = [], outlineColors = [];

    private readonly List<KvCommonSwitchingTabButton> mbrButtons = [];
    private Action<int>? mbrOnTabChanged;
    private int mbrCurrentSelection;

    public static KvCommonSwitchingTabs CreateAndInitializeTabs(KvCommonSwitchingTabsParam pParam)
    {
        var tabs = KvDef.LoadObjectTemplate<KvCommonSwitchingTabs>(c_TEMPLATE_PATH, pParam.pParent)!;
        tabs.Initialize(pParam);
        return tabs;
    }

    public void Initialize(KvCommonSwitchingTabsParam pParam)
    {
        // The initial tab is only shown as chosen; the listener is not called for it.
        mbrCurrentSelection = pParam.sInitialTabIndex;
        mbrOnTabChanged = pParam.pOnTabChanged;
        if (pParam.pTabSprites is { } own)
        {
            tabSprites = own;
            // The template's lone sprite would not match the given ones, so a single tab then
            // takes tabSprites[0] at rest or tabSprites[1] when chosen.
            loneTabSprite = null;
        }
        textColors = pParam.pTextColors ?? textColors;
        outlineColors = pParam.pOutlineColors ?? outlineColors;
        Object.SetParent(pParam.pParent);
        for (int i = 0; i < pParam.pButtonTexts.Length; i++)
        {
            // Each callback needs its own copy, since the loop variable is shared and would equal
            // the number of tabs by the time of a click.
            int index = i;
            var button = Copy(buttonOrigin);
            button.Initialize(new(Object, pParam.pButtonTexts[i], () => OnButtonClicked(index)));
            mbrButtons.Add(button);
        }
        // The pattern itself is no tab; its copies are switched on in their own Initialize.
        buttonOrigin.Object.Active = false;
        RefreshUI();
    }

    public void OnButtonClicked(int sIndex)
    {
        // A click on the chosen tab is ignored, so the listener hears only of changes.
        if (sIndex == mbrCurrentSelection) return;
        mbrCurrentSelection = sIndex;
        mbrOnTabChanged?.Invoke(sIndex);
        RefreshUI();
    }

    public void RefreshUI()
    {
        for (int i = 0; i < mbrButtons.Count; i++)
        {
            int chosen = i == mbrCurrentSelection ? 1 : 0, last = mbrButtons.Count - 1;
            // Picks the pair of sprites, to which chosen adds 0 or 1. With four tabs and the
            // second chosen, the sprites are 0, 3, 2 and 0, the last one mirrored.
            int middle = i != 0 && i != last ? 2 : 0;
            var sprite = last == 0 && loneTabSprite is { } lone ? lone : tabSprites[middle + chosen];
            // A lone tab counts as the last, so it is mirrored too.
            mbrButtons[i].SetUI(sprite, i == last, textColors[chosen], outlineColors[chosen]);
        }
    }
}
