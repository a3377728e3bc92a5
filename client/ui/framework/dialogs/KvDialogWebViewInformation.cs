namespace Troupe.Client;

/// <summary>A web page under a title. It opens once the player is logged in, since the pages may ask who reads them.</summary>
public class KvDialogWebViewInformation : Component
{
    private static readonly KvHandover<(string Url, string Title, bool IsLocal)> s_input = new(("", "", false));

    [Set] public KvDialog selfDialig;
    [Set] public Text V_TITLE;
    [Set] public KvWebViewObject webViewObject;
    [Set] public KvButtonFast closeButton;

    private string mbrUrl, mbrTitle;
    private bool mbrIsLocal;

    /// <param name="pUrl">An address, or the path of a local file.</param>
    public static void SetParameter(string pUrl, string pTitleCode, bool bIsLocal) =>
        s_input.Leave((pUrl, KvLocalizeManager.GetMessage(pTitleCode)?.message ?? pTitleCode, bIsLocal));

    public static void SetParameter(string pUrl, bool bIsLocal) => s_input.Leave((pUrl, "", bIsLocal));

    public void ErrorCheck() { }

    protected override void OnCreated()
    {
        (mbrUrl, mbrTitle, mbrIsLocal) = s_input.Take();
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
        if (!mbrIsLocal) KvAPIDef.AddCustomHeader(webViewObject);
        webViewObject.Open(mbrIsLocal ? "file://" + mbrUrl : mbrUrl);
    }
}
