namespace Troupe.Client;

/// <summary>The lines of a song with their times.</summary>
public class ZlLyrics
{
    public List<ZlLyricsItem> theLyrics = [];
}
