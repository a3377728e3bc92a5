namespace Troupe.Client;

/// <summary>Where and when a finger's gesture began: at its touch, or where it last turned back sideways.</summary>
public struct ZrTapBeginData
{
    public Vector3 vTapBeginPos;
    public long lTapBeginSample;
}
