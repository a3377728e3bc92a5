/*
 * Builds the title bar, the screen header and the global menu under one parent, and keeps hold of
 * the title bar alone, because its text changes later.
 */
namespace Troupe.Client;

/// <summary>What stands around the pages of the outwork screen.</summary>
public class KvScreenOutworkGroupView : Component
{
    [Set] public KvSwitchList switchList;
    [Set] public Image background;
    [Set] public SceneObject headerParent;

    private KvUIScreenTitle? uiScreenTitle;

    public void CreateHeader(string pHeaderTitle, Action cbBack)
    {
        uiScreenTitle = KvUIScreenTitle.Load(headerParent, pHeaderTitle, cbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(headerParent, KvDef.eHEADER_TYPE.STANDARD, null);
        KvGlobalMenu.Load(headerParent, null, null);
    }

    /// <summary>
    /// Does nothing until CreateHeader has loaded the title bar.
    /// </summary>
    public void SetHeaderText(string pCode) => uiScreenTitle?.SetTitle(pCode);
}
