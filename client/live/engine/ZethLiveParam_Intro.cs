namespace Troupe.Client;

/// <summary>The words of a song's title card.</summary>
public class ZethLiveParam_Intro
{
    public string pSongTitle = "", pSongDesc = "", pProducer = "";
}
