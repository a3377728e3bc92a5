/*
 * Makes the pages in memory, parses them with KvPageReader, and checks that each opens with a
 * heading, that its links lead to a page, back or to a screen, and that three paths named in KvDef
 * are among them.
 */
using System.Text;
using Troupe.Client;
using Troupe.World.Tables;

namespace Troupe.Tests.WorldTests;

public sealed class PageTests
{
    [Fact]
    public void Every_link_of_the_pages_leads_somewhere()
    {
        var pages = new PageMaker().List().ToDictionary(x => x.Path, x => KvPageReader.Read(Encoding.UTF8.GetString(x.Make())));
        foreach (var (path, blocks) in pages)
        {
            Assert.Equal(KvPageBlock.eKIND.HEADING, blocks[0].Kind);
            foreach (string link in blocks.Select(x => x.Link).OfType<string>())
                Assert.True(link == "back" || pages.ContainsKey($"pages/{link.TrimStart('/')}.html") || IsScreen(link),
                    $"{path}: {link} leads nowhere");
        }
        Assert.Contains(pages.Keys, x => x == $"assets/{KvDef.ActOnStcPath}");
        Assert.Contains(pages.Keys, x => x == $"assets/{KvDef.PaymentServicesActPath}");
        Assert.Contains(pages.Keys, x => x == $"assets/{KvDef.CopyrightPath}");
    }

    /// <summary>
    /// Only what stands before "?" names the screen: "screen:shop?id=3" looks up "shop". A name
    /// that maps to MY_PAGE counts as leading nowhere.
    /// </summary>
    private static bool IsScreen(string link) => link.StartsWith("screen:")
        && KvScreenDef.GetScreenPassType(link["screen:".Length..].Split('?')[0]) != KvScreenDef.eSCREENPATHTYPE.MY_PAGE;
}
