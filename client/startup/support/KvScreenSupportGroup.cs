/*
 * Puts the title bar and the global menu under one header object; the way back from the title is
 * fixed to the menu screen, not the previous one.
 */
namespace Troupe.Client;

/// <summary>The screen around the support's pages.</summary>
public class KvScreenSupportGroup : Component
{
    public enum eSCREEN_INDEX { SUPPORT_TOP, TERMS_OF_SERVICE }

    [Set] public SceneObject headerParent;

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(headerParent, KvLocalizeCode.c_SUPPORT__TITLE,
            () => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MENU),
            KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvGlobalMenu.Load(headerParent, null, null);
    }
}
