/*
 * Offers straight paths from fixed spawn points to one common hit point, without any placed
 * objects. The instances are built once with the class, GetTracerByGenerateId hands them out, and
 * the static methods of ZrNotesTraceLinear do the calculation. They hold no changing state, so
 * many notes can share one.
 */
namespace Troupe.Client;

/// <summary>The twelve straight paths of the game, a fan above the hit point.</summary>
public class ZrNotesTraceLinearCache : ZrNotesTraceInterface
{
    /// <summary>
    /// Has to stay above CachedTraceLine: static fields are set in the order of the text, and each
    /// path copies this value when it is built.
    /// </summary>
    public static readonly Vector3 goalPos = new(0, -255, 0);

    /// <summary>From left to right.</summary>
    public static readonly IReadOnlyList<ZrNotesTraceLinearCache> CachedTraceLine =
    [
        new(-465.2f, 38.5f), new(-403.9f, 118.3f), new(-329.1f, 185.7f), new(-243.3f, 238.3f), new(-149.3f, 274.4f), new(-50.3f, 292.7f),
        new(50.3f, 292.7f), new(149.3f, 274.4f), new(243.3f, 238.3f), new(329.1f, 185.7f), new(403.9f, 118.3f), new(465.2f, 38.5f),
    ];

    public readonly Vector3 beginPoint = goalPos, endPoint;

    /// <summary>
    /// The listed spawn points all lie about 550 units from goalPos, so with equal travel time
    /// notes move equally fast on each path.
    /// </summary>
    private ZrNotesTraceLinearCache(float x, float y) => endPoint = new Vector3(x, y, 0);

    /// <summary>The path of a number; those beyond the twelve take the outermost ones.</summary>
    public static ZrNotesTraceInterface GetTracerByGenerateId(int sGenerateId) =>
        CachedTraceLine[Math.Clamp(sGenerateId, 0, CachedTraceLine.Count - 1)];

    public bool GetPosition(long lTargetSample, long lStartSample, long lSampleLength, out Vector3 vPos, out float fScale,
        int sNoteStayTime) =>
        ZrNotesTraceLinear.GetPosition(beginPoint, endPoint, lTargetSample, lStartSample, lSampleLength, out vPos, out fScale,
            sNoteStayTime);

    public bool GetLine(long lLineBegin, long lLineEnd, long lStartSample, long lSampleLength, bool bEnableTangent,
        List<Vector3> pPoints, List<Vector3> pTangents, List<float> pScales) =>
        ZrNotesTraceLinear.GetLine(beginPoint, endPoint, lLineBegin, lLineEnd, lStartSample, lSampleLength, bEnableTangent, pPoints,
            pTangents, pScales);

    public Vector3 GetEndPointPos() => endPoint;
}
