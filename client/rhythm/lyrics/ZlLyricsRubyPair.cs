namespace Troupe.Client;

/// <summary>A piece of a line with its reading, which plain text has none of.</summary>
public class ZlLyricsRubyPair
{
    public string pRuby = "", pLyrics = "";
}
