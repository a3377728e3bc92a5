namespace Troupe.Client;

/// <summary>A link of a chain, as a chart names it.</summary>
public class ZrFlickChainData
{
    public ZrDef.eFLICKCHAINFLAG eChainFlag;
    public int sPreviousLaneNumber = -1, sPreviousTickNumber = -1, sNextLaneNumber = -1, sNextTickNumber = -1;
}
