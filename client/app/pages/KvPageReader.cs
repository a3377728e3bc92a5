/*
 * Walks the parsed HTML tree once, depth first, and gathers text in a line buffer that EndBlock
 * turns into a block. Add decides by element name whether to go deeper, to start a block or to
 * wrap the text in tags. The buffer, the kind, the link and the date describe the block now open,
 * so their order of change matters. Each Read uses a reader of its own, and so no state passes
 * between pages.
 */
using System.Text;
using System.Text.RegularExpressions;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;

namespace Troupe.Client;

/// <summary>
/// Reads HTML into plain blocks: headings, paragraphs, list items and rules, with bold and italic words. Tables become a
/// line for each row; scripts, styles and all pictures but the game's own are left out.
/// </summary>
public sealed class KvPageReader
{
    private static readonly HashSet<string> Hidden = ["script", "style", "head", "template", "noscript", "svg", "form", "iframe"];
    private static readonly HashSet<string> Blocks =
    [
        "p", "div", "section", "article", "header", "footer", "main", "nav", "ul", "ol", "dl", "dt", "dd", "table", "tbody",
        "thead", "tr", "blockquote", "pre", "address", "figure", "body", "html",
    ];

    private static readonly Regex Blanks = new(@"\s+");

    private readonly List<KvPageBlock> blocks = [];
    private readonly StringBuilder line = new();
    private KvPageBlock.eKIND kind = KvPageBlock.eKIND.PARAGRAPH;
    private string? link, date;

    public static List<KvPageBlock> Read(string html)
    {
        var reader = new KvPageReader();
        if (new HtmlParser().ParseDocument(html).Body is { } body) reader.Add(body);
        reader.EndBlock();
        return reader.blocks;
    }

    private void Add(INode node)
    {
        // Runs of white space shrink to one space, so line breaks in the source do not show; only
        // a br element puts a real one into the buffer.
        if (node is IText text) line.Append(Text.Plain(Blanks.Replace(text.Data, " ")));
        if (node is not IElement element || Hidden.Contains(element.LocalName)) return;
        switch (element.LocalName)
        {
            case "br": line.Append('\n'); break;
            case "hr":
                // Stores the pending text first, so that the rule comes after it.
                EndBlock();
                blocks.Add(new(KvPageBlock.eKIND.RULE, "", null));
                break;
            case "h1" or "h2" or "h3" or "h4" or "h5" or "h6": AddBlock(element, KvPageBlock.eKIND.HEADING); break;
            case "li": AddBlock(element, KvPageBlock.eKIND.ITEM); break;
            case "b" or "strong": AddTagged(element, "b"); break;
            case "i" or "em": AddTagged(element, "i"); break;
            case "th" or "td":
                if (element.LocalName == "th") AddTagged(element, "b");
                else AddChildren(element);
                // Two spaces part the cells of a row; those after the last cell are trimmed in
                // EndBlock.
                line.Append("  ");
                break;
            // Taken out of the text only in a list item whose link has been met already; any other
            // time element falls to the default case and stays in the line.
            case "time" when kind == KvPageBlock.eKIND.ITEM && link is not null: date = element.TextContent; break;
            // A colon marks an address with a scheme; such a picture falls to the default case
            // and, having no children, leaves nothing.
            case "img" when element.GetAttribute("src") is { } path && !path.Contains(':'):
                // Goes straight into the list without ending the open block, so a banner stands
                // before the text that surrounds it.
                blocks.Add(new(KvPageBlock.eKIND.BANNER, path, link));
                break;
            case "a":
                // The first link of a block wins; the text of later ones is kept, but not where
                // they lead.
                link ??= element.GetAttribute("href");
                AddChildren(element);
                break;
            case var name when Blocks.Contains(name): AddBlock(element, KvPageBlock.eKIND.PARAGRAPH); break;
            default: AddChildren(element); break;
        }
    }

    private void AddChildren(IElement element)
    {
        foreach (var child in element.ChildNodes) Add(child);
    }

    private void AddTagged(IElement element, string tag)
    {
        line.Append($"<{tag}>");
        AddChildren(element);
        line.Append($"</{tag}>");
    }

    private void AddBlock(IElement element, KvPageBlock.eKIND itsKind)
    {
        // Stores what was pending under the old kind, because EndBlock reads the field at the
        // moment of storing. The second call must likewise come before the kind is set back.
        EndBlock();
        kind = itsKind;
        AddChildren(element);
        EndBlock();
        kind = KvPageBlock.eKIND.PARAGRAPH;
    }

    private void EndBlock()
    {
        string text = string.Join('\n', line.ToString().Split('\n').Select(part => part.Trim())).Trim('\n');
        // Empty bold or italic pairs do not count as text, so a block with nothing else is
        // dropped; the check works on a copy and the stored text keeps its tags.
        if (text.Replace("<b></b>", "").Replace("<i></i>", "").Length > 0) blocks.Add(new(kind, text, link, date));
        line.Clear();
        // Cleared even when nothing was stored, so that a link around no text does not pass to the
        // next block.
        link = date = null;
    }
}
