namespace Troupe.Client;

/// <summary>Where a banner leads, and how to get there.</summary>
public abstract class KvBannerLinkBase
{
    public enum eCALLBACK_TYPE { NONE, REQ_SCREEN, REQ_DIALOG, REQ_URL, OPEN_ANNOUNCE_DETAIL }

    public enum eBANNER_TAB { NONE = -1, EVENT, EVENT_COLLECTION, EVENT_REWARD, GASHA }

    public eCALLBACK_TYPE callbackType;
    public KvScreenDef.eSCREENPATHTYPE screenPath;
    public KvDialogDef.eDIALOGPATHTYPE dialogPath = KvDialogDef.eDIALOGPATHTYPE.ERROR;

    /// <summary>A page's address, or the news entry that is meant.</summary>
    public string linkUrl = "";

    /// <summary>Runs just before the change.</summary>
    public Action? transitionCallback;

    /// <summary>A link that is not must not be offered.</summary>
    public bool isValid;
    public eBANNER_TAB bannerTabType = eBANNER_TAB.NONE;

    /// <summary>Goes there.</summary>
    public abstract void MakeTransition();
}
