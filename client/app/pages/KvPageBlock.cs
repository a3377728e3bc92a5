namespace Troupe.Client;

/// <summary>One piece of a page that stands on lines of its own.</summary>
/// <param name="Text">
/// With the tags that text widgets understand; everything else in it is inert. Of a banner the picture's path below "Sprite/".
/// </param>
/// <param name="Link">Where a tap leads; null for nowhere.</param>
/// <param name="Date">The day that it names before all else.</param>
public sealed record KvPageBlock(KvPageBlock.eKIND Kind, string Text, string? Link, string? Date = null)
{
    public enum eKIND { HEADING, PARAGRAPH, ITEM, RULE, BANNER }
}
