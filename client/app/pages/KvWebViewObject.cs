namespace Troupe.Client;

/// <summary>A web page inside a screen or dialog. Headers added to it hold for the next page only.</summary>
public class KvWebViewObject : Component
{
    /// <summary>Without it nothing is shown.</summary>
    public KvPageView? webViewObject;
    public Graphic? bgImage;

    private Dictionary<string, string> mbrCustomHeader = [];

    protected override void OnStarted()
    {
        if (bgImage != null) bgImage.Enabled = false;
    }

    /// <summary>The callback gets what a tapped link says.</summary>
    public void Init(Action<string>? cbOnClick = null) => webViewObject?.Init(cbOnClick);

    public void Open(string pUrl) => Load(pUrl);

    public void Open(string pUrl, Action<string>? cbOnClick)
    {
        Init(cbOnClick);
        Load(pUrl);
    }

    public void Load(string pUrl)
    {
        webViewObject?.LoadURL(pUrl, mbrCustomHeader);
        mbrCustomHeader = [];
    }

    /// <summary>Hides the page at once.</summary>
    public void Close()
    {
        if (webViewObject != null) webViewObject.Close();
    }

    /// <summary>Pages here have no scripts.</summary>
    public void ExecJS(string pJsString) { }

    public void AddCustomHeader(string pKey, string pValue) => mbrCustomHeader[pKey] = pValue;

    public string? GetCustomHeader(string pKey) => mbrCustomHeader.GetValueOrDefault(pKey);

    public void RemoveCustomHeader(string pKey) => mbrCustomHeader.Remove(pKey);

    public void ClearCustomHeader() => mbrCustomHeader.Clear();
}
