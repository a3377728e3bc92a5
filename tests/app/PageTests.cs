/*
 * Follows an information page from its markup to the finger that taps on it. KvPageReader turns
 * the text into blocks, KvDialogWebViewInformation shows a file through a KvPageView, and the view
 * reports followed links to the callback given to Init. The tests with a screen let the game come
 * to rest first and then advance it by counted frames.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Tests.UiTests;

namespace Troupe.Tests.AppTests;

public class PageTests : StartedGameTest
{
    /// <summary>
    /// No callback is ever run and ReqLogin returns false, so a page that waited for an answer
    /// would not open.
    /// </summary>
    private sealed class BusyApi : KvApiService
    {
        public void ReqAPI<T>(KvAPIDef.eAPITYPE eApiType, Action<T>? cbOnSuccess, object? pRequestClass = null,
            Func<KvAPIError, bool>? cbOnError = null, Dictionary<string, string>? pHeaderDic = null) where T : new()
        { }

        public void ReqAPIParallel(KvAPICacheCluster pCaches) { }

        public bool ReqLogin(Action? pCallback) => false;
    }

    [Fact]
    public void Markup_becomes_plain_blocks()
    {
        var blocks = KvPageReader.Read("""
            <title>x</title><style>p {}</style><h1>利用<b>規約</b></h1>本文は
            <i>とても</i>&lt;size=99&gt;短い<br>です。<script>alert(1)</script><hr>
            <ul><li><time>一</time></li>
            <li><a href="/more"><img src="Banner/a.png"><img src="https://b/c.png"><time>1日</time><b>二</b>へ</a></li></ul>
            <table><tr><th>項目</th><td>値</td></tr></table><p> </p>
            """);
        // Title, style, script and the blank paragraph leave no block, and the image with a full
        // https address is dropped. The escaped size tag gets a zero-width space after its
        // bracket, which keeps it from being read as markup. A time beside other text in a link
        // becomes the fourth value, but alone in an item it is the text.
        Assert.Equal(
        [
            new(KvPageBlock.eKIND.HEADING, "利用<b>規約</b>", null),
            new(KvPageBlock.eKIND.PARAGRAPH, "本文は <i>とても</i><\u200Bsize=99>短い\nです。", null),
            new(KvPageBlock.eKIND.RULE, "", null),
            new(KvPageBlock.eKIND.ITEM, "一", null),
            new(KvPageBlock.eKIND.BANNER, "Banner/a.png", "/more"),
            new(KvPageBlock.eKIND.ITEM, "<b>二</b>へ", "/more", "1日"),
            new(KvPageBlock.eKIND.PARAGRAPH, "<b>項目</b>  値", null),
        ], blocks);
    }

    [Fact]
    public void A_local_page_opens_even_while_a_login_is_under_way_and_hides_before_the_dialog_closes()
    {
        KvServiceLocator.GetOrCreateInstance().pApiService = new BusyApi();
        Rest();
        string page = Files.DataFolder + "/page.html";
        Files.Write(page, "<h1>権利表記</h1><p>すべて架空です。</p>");
        // The request for the dialog carries no page, so the parameters have to be set before it.
        KvDialogWebViewInformation.SetParameter(page, "support/copyright", true);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.WEB_VIEW_INFORMATION);
        Step(25);
        var dialog = KvUIManager.GetCurrentDialogs()![0].Get<KvDialogWebViewInformation>()!;
        var view = dialog.webViewObject.webViewObject!;
        Assert.Equal(("権利表記", true), (dialog.V_TITLE.Content, view.Object.Active));
        Assert.Equal(["権利表記", "すべて架空です。"], view.content.GetAllBelow<Text>().Select(t => t.Content));
        KvUIManager.GetCurrentDialogs()![0].CloseDialog();
        Step();
        // One frame after the close the view must be hidden already, while the dialog itself has
        // 14 more frames to go away.
        Assert.False(view.Object.Active);
        Step(14);
        Assert.Equal(0, UI.DialogCount);
        Assert.Equal([], Logged.Select(l => l.Text));
    }

    [Fact]
    public void A_tap_follows_a_link_but_scrolling_by_it_does_not()
    {
        Rest();
        var view = KvDef.LoadObjectTemplate<KvPageView>("Widget/PageView", KvUIManager.GetUIRoot())!;
        var followed = new List<string>();
        view.Init(followed.Add);
        // Sixty rows make the content long enough to scroll, and the row at index 5 links to "/5".
        view.Show(string.Concat(Enumerable.Range(0, 60).Select(i => $"<p><a href='/{i}'>項目</a></p>")));
        Step(2);
        var row = view.content.Children[5];
        foreach (float travel in new float[] { 0, 11 })
        {
            var at = Screen.Size / 2 + new Vector2(0, row.Position.Y);
            foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Moved, TouchPhase.Ended })
            {
                // The finger goes down on the row and is moved and lifted at the offset. With 0
                // that is a tap, with 11 a scroll, so "/5" is followed once.
                Input.Inject(0, phase, at + new Vector2(0, phase == TouchPhase.Began ? 0 : travel));
                Step(2);
            }
        }
        Assert.Equal(["/5"], followed);
    }
}
