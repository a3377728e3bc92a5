namespace Troupe.Client;

/// <summary>
/// The way of a note from its spawn point to the hit point, by the samples that are left. The lists of a line belong to
/// the caller, who uses them again in each frame; they are emptied first.
/// </summary>
public interface ZrNotesTraceInterface
{
    /// <summary>
    /// Where a note is. False when it is not to be seen: it stands at its spawn point for the stay time, in milliseconds,
    /// then travels, and stays at the hit point until it counts as lost.
    /// </summary>
    bool GetPosition(long lTargetSample, long lStartSample, long lSampleLength, out Vector3 vPos, out float fScale, int sNoteStayTime);

    /// <summary>The way between two samples, the nearer end first; false when nothing of it is to be seen.</summary>
    bool GetLine(long lLineBegin, long lLineEnd, long lStartSample, long lSampleLength, bool bEnableTangent,
        List<Vector3> pPoints, List<Vector3> pTangents, List<float> pScales);

    /// <summary>The spawn point.</summary>
    Vector3 GetEndPointPos();
}
