using Velto.CurlClient;

namespace Troupe.Client;

/// <summary>
/// Shows the text of a page in a scroll view: the game's stand-in for a browser. It appears when the page has come, or
/// with a word about the failure. A tap on a link goes to the callback; without one, pages of the same server open here
/// and others in the system's browser.
/// </summary>
public class KvPageView : Component
{
    private const string c_FILE = "file://";
    private const float c_TIME_OUT = 30;

    [Set] public ScrollView scroll;

    /// <summary>Takes the rows.</summary>
    [Set] public SceneObject content;

    /// <summary>Copied for each block of the page.</summary>
    [Set] public Text heading, paragraph, item;
    [Set] public SceneObject rule;

    /// <summary>An item that leads somewhere, and a picture.</summary>
    [Set] public SceneObject entry, banner;
    public Color linkColor;

    private Action<string>? mbrOnClick;
    private string mbrUrl = "";

    public void Init(Action<string>? cbOnClick)
    {
        mbrOnClick = cbOnClick;
        Close();
    }

    /// <summary>Hides the page; one that is still on its way stays away.</summary>
    public void Close()
    {
        mbrUrl = "";
        Object.Active = false;
    }

    /// <summary>A web address, or "file://" and a path. What was loading before is forgotten.</summary>
    public void LoadURL(string pUrl, Dictionary<string, string> pHeaders)
    {
        mbrUrl = pUrl;
        if (pUrl.StartsWith(c_FILE)) ShowFile(pUrl[c_FILE.Length..]);
        else KvWeb.OpenURL(pUrl, answer => OnLoaded(pUrl, answer), false, KvWeb.ePARAMMETHOD.GET, pHeaders, "", c_TIME_OUT);
    }

    private void ShowFile(string path)
    {
        try { Show(File.ReadAllText(path)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"the page {path} cannot be read: {Files.Describe(e)}");
            ShowFailure();
        }
    }

    private void OnLoaded(string pUrl, CurlResponse answer)
    {
        if (IsDestroyed || pUrl != mbrUrl) return;
        if (answer.Result == CURLE.CURLE_OK && answer.StatusCode is >= 200 and < 300) Show(answer.ConvertResponseBodyToString());
        else ShowFailure();
    }

    private void ShowFailure() =>
        Show(KvLocalizeManager.GetMessage(KvLocalizeCode.c_COMMON__ERROR_DIALOG)?.message.Replace("\n", "<br>") ?? "");

    /// <summary>Shows HTML at once.</summary>
    public void Show(string html)
    {
        foreach (var row in content.Children.ToArray()) DestroyNow(row);
        foreach (var block in KvPageReader.Read(html)) AddRow(block);
        Object.Active = true;
        scroll.NormalizedPosition = new Vector2(0, 1);
    }

    private void AddRow(KvPageBlock block)
    {
        var row = block switch
        {
            { Kind: KvPageBlock.eKIND.RULE } => rule.Copy(content),
            { Kind: KvPageBlock.eKIND.BANNER } => MakeBanner(block.Text),
            { Kind: KvPageBlock.eKIND.ITEM, Link: not null } => MakeEntry(block),
            _ => MakeText(block),
        };
        Show(row);
        if (block.Link is not { } link) return;
        // The row moves along with a finger that scrolls the page, so the release is a click on it, too.
        var button = row.Add<KvButtonFast>();
        button.OnClickUp(() =>
        {
            button.soundON = !scroll.IsDragging;
            if (!scroll.IsDragging) Follow(link);
        });
    }

    private SceneObject MakeText(KvPageBlock block)
    {
        var row = Copy(block.Kind switch
        {
            KvPageBlock.eKIND.HEADING => heading,
            KvPageBlock.eKIND.ITEM => item,
            _ => paragraph,
        }, content);
        row.Content = block.Text;
        if (block.Link is null) return row.Object;
        row.Color = linkColor;
        row.TakesPointer = true;
        return row.Object;
    }

    private SceneObject MakeEntry(KvPageBlock block)
    {
        var row = entry.Copy(content);
        var day = row.Find("words/date")!;
        day.Active = block.Date is not null;
        day.Get<Text>()!.Content = block.Date ?? "";
        row.Find("words/title")!.Get<Text>()!.Content = block.Text;
        return row;
    }

    private SceneObject MakeBanner(string path)
    {
        var row = banner.Copy(content);
        row.Find("frame/window/picture")!.Get<KvDownloadedImage>()!.path = path;
        return row;
    }

    /// <summary>
    /// Gives the row the page's width, less the indent of an item. Its anchors must not stretch: the layout would pass it over.
    /// </summary>
    private void Show(SceneObject row)
    {
        var padding = content.Get<ColumnLayout>()?.Padding ?? default;
        row.AnchorMin = row.AnchorMax = new Vector2(0.5f, 1);
        row.Width = scroll.Object.Width - padding.X - padding.Z + row.SizeDelta.X;
        row.Active = true;
    }

    private void Follow(string link)
    {
        if (mbrOnClick is not null)
        {
            mbrOnClick(link);
            return;
        }
        if (!Uri.TryCreate(mbrUrl, UriKind.Absolute, out var here) || here.IsFile || !Uri.TryCreate(here, link, out var target))
            KvDef.OpenUrl(link);
        else if (target.GetLeftPart(UriPartial.Authority) == here.GetLeftPart(UriPartial.Authority)) LoadURL(target.AbsoluteUri, []);
        else KvDef.OpenUrl(target.AbsoluteUri);
    }
}
