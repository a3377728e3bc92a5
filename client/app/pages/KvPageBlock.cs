namespace Troupe.Client;

/// <summary>One piece of a page that stands on lines of its own.</summary>
/// <param name="Text">With the tags that text widgets understand; everything else in it is inert.</param>
/// <param name="Link">Where a tap leads; null for nowhere.</param>
public sealed record KvPageBlock(KvPageBlock.eKIND Kind, string Text, string? Link)
{
    public enum eKIND { HEADING, PARAGRAPH, ITEM, RULE }
}
