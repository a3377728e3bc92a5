namespace Troupe.Client;

/// <summary>The phase times of a song.</summary>
public class ZrTimeTable
{
    public int sId;
    public string pTitle = "";
    public float fGroove1StartSec, fGroove2StartSec, fGroove3StartSec, fPerform1StartSec, fPerform2StartSec;
}
