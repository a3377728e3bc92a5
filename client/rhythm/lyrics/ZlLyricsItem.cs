namespace Troupe.Client;

/// <summary>One line, shown from one second of the song to another; words may carry their reading: &lt;word,reading&gt;.</summary>
public class ZlLyricsItem
{
    public string lyricLine = "";
    public float showFrom, showTo;

    public ZlLyricsItem Copy() => (ZlLyricsItem)MemberwiseClone();
}
