namespace Troupe.Client;

/// <summary>
/// A web page under a title. It opens once the player is logged in, since the pages may ask who reads them; one that is open to all needs
/// neither player nor login.
/// </summary>
public class KvDialogWebViewInformation : Component
{
    private static readonly KvHandover<(string Url, string Title, bool IsLocal, bool IsOpenToAll)> s_input = new(("", "", false, false));

    [Set] public KvDialog selfDialig;
    [Set] public Text V_TITLE;
    [Set] public KvWebViewObject webViewObject;
    [Set] public KvButtonFast closeButton;

    private string mbrUrl, mbrTitle;
    private bool mbrIsLocal, mbrIsOpenToAll;

    /// <param name="pUrl">An address, or the path of a local file.</param>
    public static void SetParameter(string pUrl, string pTitleCode, bool bIsLocal) =>
        s_input.Leave((pUrl, KvLocalizeManager.Format(pTitleCode), bIsLocal, false));

    public static void SetParameter(string pUrl, bool bIsLocal) => s_input.Leave((pUrl, "", bIsLocal, false));

    /// <summary>For a page that can be read at the title, before the sign-up and after the service has closed.</summary>
    public static void SetOpenToAll(string pUrl, string pTitleCode) =>
        s_input.Leave((pUrl, KvLocalizeManager.Format(pTitleCode), false, true));

    public void ErrorCheck() { }

    protected override void OnCreated()
    {
        (mbrUrl, mbrTitle, mbrIsLocal, mbrIsOpenToAll) = s_input.Take();
        if (mbrIsOpenToAll) return;
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            // A login that is under way already refuses this one; then there is nothing to wait for.
            if (!KvServiceLocator.GetOrCreateInstance().pApiService.ReqLogin(EndLoading)) EndLoading();
        });
    }

    private void EndLoading()
    {
        if (!IsDestroyed) KvLoadingManager.EndLoading();
    }

    protected override void OnStarted()
    {
        V_TITLE.Content = mbrTitle;
        webViewObject.Init();
        selfDialig.SetOnPopUpEnd(OpenPage);
        selfDialig.SetOnPopDownEnter(webViewObject.Close);
        closeButton.OnClickUp(selfDialig.CloseDialog);
    }

    private void OpenPage()
    {
        if (!mbrIsLocal && !mbrIsOpenToAll) KvAPIDef.AddCustomHeader(webViewObject);
        webViewObject.Open(mbrIsLocal ? "file://" + mbrUrl : mbrUrl);
    }
}
