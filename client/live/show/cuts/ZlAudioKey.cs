namespace Troupe.Client;

/// <summary>A cue of a cut, and the second of the cut at which it sounds.</summary>
public class ZlAudioKey
{
    public ZlAudioPlayer.eAUDIOTYPE eType = ZlAudioPlayer.eAUDIOTYPE.SE;
    public float fStartTime;
    public string pCueName = "";

    private bool m_bDone;

    public bool IsDone() => m_bDone;

    public void SetDoneFlag(bool bDone) => m_bDone = bDone;
}
