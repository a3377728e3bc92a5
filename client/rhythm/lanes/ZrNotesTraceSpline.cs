/*
 * Leads notes along a Catmull-Rom curve and sizes them by the way that is left.
 * CalculateSegmentMinMax has to run first; while its two tables are empty, GetPosition and GetLine
 * return false. Both methods turn a part of the way into a segment and a place in it by the table
 * by Y, and At makes the point. The table by length only feeds the size.
 */
namespace Troupe.Client;

/// <summary>
/// A curved path through placed objects: the hit point first, the spawn point last. Notes grow on it as they come near.
/// </summary>
public class ZrNotesTraceSpline : ZrNotesTraceInterface
{
    /// <summary>What a segment's share of the path goes by.</summary>
    public enum eSEGMENT_MINMAX { BY_Y_HEIGHT, BY_SEGMENT_LENGTH }

    private const int c_sSEGMENT_LENGTH_VERTNUM = 8, c_sVISUAL_LINE_PERSEGMENT = 5;

    /// <summary>
    /// After points are added or removed the path has to be measured again, as the tables hold one
    /// entry for each segment.
    /// </summary>
    public List<SceneObject> pSplinePoints = [];

    /// <summary>Where each segment begins and ends on the whole path, which goes from 0 to 1.</summary>
    private (float Min, float Max)[] m_pSegmentMinMaxByY = [], m_pSegmentMinMaxByLength = [];

    /// <summary>Measures the path; once, before it is used.</summary>
    public void CalculateSegmentMinMax()
    {
        int points = pSplinePoints.Count, segments = Math.Max(0, points - 1);
        m_pSegmentMinMaxByY = new (float, float)[segments];
        m_pSegmentMinMaxByLength = new (float, float)[segments];
        float total = 0, before = 0;
        for (int i = 0; i < segments; i++) total += _CalculateSegmentLength(i, c_sSEGMENT_LENGTH_VERTNUM);
        for (int i = 0; i < segments; i++)
        {
            float length = _CalculateSegmentLength(i, c_sSEGMENT_LENGTH_VERTNUM);
            m_pSegmentMinMaxByLength[i] = (before / total, (before + length) / total);
            // Despite the name, these shares go by index, not by height: four points give 0 to
            // 0.25, 0.25 to 0.5 and, with the last end raised below, 0.5 to 1.
            m_pSegmentMinMaxByY[i] = ((float)i / points, (i + 1f) / points);
            before += length;
        }
        if (segments == 0) return;
        // Exactly 1, so that a note at the spawn point still falls within the last segment.
        m_pSegmentMinMaxByY[^1].Max = m_pSegmentMinMaxByLength[^1].Max = 1;
    }

    /// <summary>
    /// Hands out the table itself, so a write to it changes the path.
    /// </summary>
    public (float Min, float Max)[] GetSegmentMinMax(eSEGMENT_MINMAX eBy) =>
        eBy == eSEGMENT_MINMAX.BY_Y_HEIGHT ? m_pSegmentMinMaxByY : m_pSegmentMinMaxByLength;

    public bool GetPosition(long lTargetSample, long lStartSample, long lSampleLength, out Vector3 vPos, out float fScale,
        int sNoteStayTime)
    {
        vPos = Vector3.Zero;
        fScale = 1;
        if (m_pSegmentMinMaxByY.Length == 0
            || !ZrNotesTraceTime.TryGetPart(lTargetSample, lStartSample, lSampleLength, sNoteStayTime, out float part)) return false;
        int segment = SegmentAt(part);
        (vPos, fScale) = At(segment, PlaceIn(segment, part));
        return true;
    }

    public bool GetLine(long lLineBegin, long lLineEnd, long lStartSample, long lSampleLength, bool bEnableTangent,
        List<Vector3> pPoints, List<Vector3> pTangents, List<float> pScales)
    {
        pPoints.Clear();
        pTangents.Clear();
        pScales.Clear();
        if (m_pSegmentMinMaxByY.Length == 0
            || !ZrNotesTraceTime.TryGetParts(lLineBegin, lLineEnd, lStartSample, lSampleLength, out float near,
                out float far)) return false;
        int last = SegmentAt(far);
        for (int segment = SegmentAt(near); segment <= last; segment++)
        {
            // For a segment in between, near falls at or below 0 and far at or above 1; the clamp
            // then takes it whole.
            float from = Math.Clamp(PlaceIn(segment, near), 0, 1), to = Math.Clamp(PlaceIn(segment, far), 0, 1);
            // A whole segment gives points at 0, 0.2, 0.4 and 0.6. Its end is left to the next
            // segment, which begins there; only the last adds its own, so two segments give nine
            // points.
            for (int i = 0; i < c_sVISUAL_LINE_PERSEGMENT - 1; i++) Add(segment, from + i * (to - from) / c_sVISUAL_LINE_PERSEGMENT);
            if (segment == last) Add(segment, to);
        }
        // Needs all points first, as a tangent is the step from the point before; the first point
        // takes the step to the second. The steps are not normalized.
        for (int i = 0; i < pPoints.Count; i++)
            pTangents.Add(bEnableTangent && pPoints.Count > 1 ? pPoints[Math.Max(i, 1)] - pPoints[Math.Max(i, 1) - 1] : Vector3.UnitY);
        return true;

        void Add(int sSegment, float fT)
        {
            var (place, scale) = At(sSegment, fT);
            pPoints.Add(place);
            pScales.Add(scale);
        }
    }

    public Vector3 GetEndPointPos() => pSplinePoints.Count == 0 ? Vector3.Zero : PlaceOf(pSplinePoints.Count - 1);

    /// <summary>
    /// On a shared border the earlier segment wins; a part in no range falls to segment 0.
    /// </summary>
    private int SegmentAt(float fPart) =>
        Math.Max(0, Array.FindIndex(m_pSegmentMinMaxByY, range => range.Min <= fPart && fPart <= range.Max));

    /// <summary>
    /// In a range of 0.25 to 0.5, part 0.3 gives 0.2. A part outside the range gives a result
    /// outside 0 to 1.
    /// </summary>
    private float PlaceIn(int sSegment, float fPart)
    {
        var (min, max) = m_pSegmentMinMaxByY[sSegment];
        return (fPart - min) / (max - min);
    }

    /// <summary>The place within a segment, and how large a note is there.</summary>
    private (Vector3, float) At(int sSegment, float fT)
    {
        var (a, b, c, d) = _GetSplineIdsForCatmullRom(sSegment);
        var place = _CatmullRom(PlaceOf(a), PlaceOf(b), PlaceOf(c), PlaceOf(d), fT);
        // The size goes by measured length, not by the share that picked the segment. The last
        // segment has no follower, so its own end stands in.
        var (start, end) = m_pSegmentMinMaxByLength[sSegment];
        float next = sSegment + 1 < m_pSegmentMinMaxByLength.Length ? m_pSegmentMinMaxByLength[sSegment + 1].Min : end;
        float way = ZrCatmullRom.Mix(start, end, (end - start) / 2, (next - start) / 2, fT);
        return (place, _FixBetterNoteScale(way));
    }

    /// <summary>
    /// The outermost points count twice for want of a neighbour: with four points, segment 0 uses
    /// 0, 0, 1, 2 and segment 2 uses 1, 2, 3, 3.
    /// </summary>
    private (int, int, int, int) _GetSplineIdsForCatmullRom(int sSegment) =>
        (Math.Max(sSegment - 1, 0), sSegment, sSegment + 1, Math.Min(sSegment + 2, pSplinePoints.Count - 1));

    private Vector3 PlaceOf(int sPoint) => new(pSplinePoints[sPoint].AnchoredPosition, 0);

    /// <summary>
    /// Adds up straight chords between points on the curve; an sVertNum of 8 gives seven of them.
    /// </summary>
    private float _CalculateSegmentLength(int sSegment, int sVertNum)
    {
        var (a, b, c, d) = _GetSplineIdsForCatmullRom(sSegment);
        float length = 0;
        var before = pSplinePoints[b].Position;
        for (int i = 1; i < sVertNum; i++)
        {
            var here = _CatmullRom(pSplinePoints[a].Position, pSplinePoints[b].Position, pSplinePoints[c].Position,
                pSplinePoints[d].Position, i / (sVertNum - 1f));
            length += Vector3.Distance(before, here);
            before = here;
        }
        return length;
    }

    public static Vector3 _CatmullRom(Vector3 vA, Vector3 vB, Vector3 vC, Vector3 vD, float fT) => ZrCatmullRom.At(vA, vB, vC, vD, fT);

    /// <summary>From nothing at the spawn point to full size at the hit point.</summary>
    private static float _FixBetterNoteScale(float fWay) => MathF.Abs(_InterpolateEase(1 - fWay, 1, 2, KvAnimPlayer.eEASETYPE.EASE_OUT));

    /// <summary>
    /// At half the duration with fEase 2, EASE_IN gives 0.25 and any other type 0.75, which is a
    /// note's size with half the way left.
    /// </summary>
    public static float _InterpolateEase(float fNow, float fDuration, float fEase, KvAnimPlayer.eEASETYPE eType)
    {
        if (fDuration <= 0) return 1;
        float x = Math.Min(fNow, fDuration) / fDuration, power = Math.Max(1, fEase);
        return eType == KvAnimPlayer.eEASETYPE.EASE_IN ? MathF.Pow(x, power) : 1 - MathF.Pow(1 - x, power);
    }
}
