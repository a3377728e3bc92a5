namespace Kv;

/// <summary>A font as stories name it, a data object: the game has one typeface, so a font is a pair of its weights.</summary>
public sealed class CharagekiFont
{
    public int normal = 700, bold = 900;
}
