/*
 * Places notes on the straight line between two points by the part of the way that is left. The
 * public methods only read the anchored positions of the two objects; the static ones hold the
 * calculation and also serve ZrNotesTraceLinearCache with fixed points. Nothing is kept between
 * calls, so a moved object counts from the next call on.
 */
namespace Troupe.Client;

/// <summary>A straight path between two placed objects.</summary>
public class ZrNotesTraceLinear : ZrNotesTraceInterface
{
    /// <summary>The hit point and the spawn point.</summary>
    public SceneObject? pBeginPoint, pEndPoint;

    public bool GetPosition(long lTargetSample, long lStartSample, long lSampleLength, out Vector3 vPos, out float fScale,
        int sNoteStayTime) =>
        GetPosition(PlaceOf(pBeginPoint), PlaceOf(pEndPoint), lTargetSample, lStartSample, lSampleLength, out vPos, out fScale,
            sNoteStayTime);

    public bool GetLine(long lLineBegin, long lLineEnd, long lStartSample, long lSampleLength, bool bEnableTangent,
        List<Vector3> pPoints, List<Vector3> pTangents, List<float> pScales) =>
        GetLine(PlaceOf(pBeginPoint), PlaceOf(pEndPoint), lLineBegin, lLineEnd, lStartSample, lSampleLength, bEnableTangent, pPoints,
            pTangents, pScales);

    public Vector3 GetEndPointPos() => PlaceOf(pEndPoint);

    /// <summary>
    /// A missing object counts as the origin.
    /// </summary>
    private static Vector3 PlaceOf(SceneObject? pPoint) => pPoint != null ? new Vector3(pPoint.AnchoredPosition, 0) : Vector3.Zero;

    internal static bool GetPosition(Vector3 vBegin, Vector3 vEnd, long lTargetSample, long lStartSample, long lSampleLength,
        out Vector3 vPos, out float fScale, int sNoteStayTime)
    {
        bool shows = ZrNotesTraceTime.TryGetPart(lTargetSample, lStartSample, lSampleLength, sNoteStayTime, out float part);
        // Part 1 is vEnd and part 0 is vBegin: from (0, 0) to (0, 400), a quarter left gives (0,
        // 100).
        vPos = shows ? vBegin + (vEnd - vBegin) * part : Vector3.Zero;
        fScale = 1;
        return shows;
    }

    internal static bool GetLine(Vector3 vBegin, Vector3 vEnd, long lLineBegin, long lLineEnd, long lStartSample, long lSampleLength,
        bool bEnableTangent, List<Vector3> pPoints, List<Vector3> pTangents, List<float> pScales)
    {
        pPoints.Clear();
        pTangents.Clear();
        pScales.Clear();
        if (!ZrNotesTraceTime.TryGetParts(lLineBegin, lLineEnd, lStartSample, lSampleLength, out float near, out float far)) return false;
        var way = vEnd - vBegin;
        // Normalizing a zero vector would give NaN, so two equal points get the up vector, as when
        // tangents are off.
        var tangent = bEnableTangent && way != Vector3.Zero ? Vector3.Normalize(way) : Vector3.UnitY;
        for (int i = 0; i < 2; i++)
        {
            pPoints.Add(vBegin + way * (i == 0 ? near : far));
            pTangents.Add(tangent);
            pScales.Add(1);
        }
        return true;
    }
}
