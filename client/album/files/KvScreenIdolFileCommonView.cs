/*
 * Puts the title bar, the global menu and the music around an idol's file.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The bars and the music of the idol's file.</summary>
public class KvScreenIdolFileCommonView : Component
{
    [Set] public SceneObject headerParent;

    public void Initialize(Action cbBack, Action cbShop, bool bIsTutorial)
    {
        LoadHeader(cbBack, cbShop, bIsTutorial);
        KvAlbumScreens.PlayBgm(Object.Name);
    }

    private void LoadHeader(Action cbBack, Action cbShop, bool bIsTutorial)
    {
        // The tutorial gets only a title with an enabled back button. There is neither the
        // purchase button nor the global menu, so cbShop goes unused.
        if (bIsTutorial)
        {
            KvUIScreenTitle.Load(headerParent, c_TUTORIAL__FIRST_IDOL_SCOUT, cbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD)
                .SetBackButtonEnabled(true);
            return;
        }
        KvAlbumScreens.LoadBars(headerParent, c_IDOLFILE__TITLE, cbBack).SetCallbackTransitionPurchase(_ => cbShop());
        KvGlobalMenu.Load(headerParent, null, null);
    }
}
