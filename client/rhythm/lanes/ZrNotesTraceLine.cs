/*
 * Turns the samples left until a note is due into a place on a Catmull-Rom curve. GetPosition
 * answers for one moment, by Position; GetLine answers for a stretch, by LocalPosition. Both let
 * TryFind pick the segment and the place in it, and both read the control points anew on each
 * call.
 */
namespace Troupe.Client;

/// <summary>A curved path through at least four placed objects, of which the outermost only bend it.</summary>
public class ZrNotesTraceLine : Component
{
    public List<SceneObject> pControlPoints = [];

    /// <summary>
    /// Each segment needs four points in a row, so five points make two; below four there is none
    /// and TryFind refuses everything.
    /// </summary>
    private int Segments => pControlPoints.Count - 3;

    public bool GetPosition(long lTargetSample, long lStartSample, long lSampleLength, out Vector3 vPos)
    {
        bool shows = TryFind(lTargetSample - lStartSample, lSampleLength, out int segment, out float t);
        vPos = shows ? ZrCatmullRom.At(Place(segment), Place(segment + 1), Place(segment + 2), Place(segment + 3), t) : Vector3.Zero;
        return shows;

        Vector3 Place(int sPoint) => pControlPoints[sPoint].Position;
    }

    /// <summary>The way between two samples in so many parts; the lists are emptied first.</summary>
    public bool GetLine(long lLineBegin, long lLineEnd, long lStartSample, long lSampleLength, int sDivide,
        List<Vector3> pPoints, List<Vector3> pTangents, List<float> pScales)
    {
        pPoints.Clear();
        pTangents.Clear();
        pScales.Clear();
        if (!ZrNotesTraceTime.TryGetParts(lLineBegin, lLineEnd, lStartSample, lSampleLength, out _, out _)) return false;
        long begin = lLineBegin - lStartSample, end = lLineEnd - lStartSample;
        for (int i = 0; i <= sDivide; i++)
        {
            long sample = begin + (end - begin) * i / sDivide - (i == sDivide - 1 ? 1 : 0);
            // A refused sample adds to none of the lists, which keeps them equally long.
            if (!TryFind(sample, lSampleLength, out int segment, out float t)) continue;
            Vector3 a = Place(segment), b = Place(segment + 1), c = Place(segment + 2), d = Place(segment + 3);
            pPoints.Add(ZrCatmullRom.At(a, b, c, d, t));
            pTangents.Add(Vector3.Normalize(ZrCatmullRom.DirectionAt(a, b, c, d, t)));
            // Full size up to a third of the way, then shrinking: with a length of 900, sample 300
            // gives 1 and sample 600 gives 0.5.
            pScales.Add(Math.Min(1.5f * (lSampleLength - sample) / lSampleLength, 1));
        }
        return true;

        Vector3 Place(int sPoint) => pControlPoints[sPoint].LocalPosition;
    }

    /// <summary>
    /// With two segments, a length of 1000 and 750 left, the place is 1.5: segment 1, halfway.
    /// </summary>
    private bool TryFind(long lLeft, long lSampleLength, out int sSegment, out float fT)
    {
        sSegment = 0;
        fT = 0;
        if (Segments < 1 || lLeft < 0 || lLeft > lSampleLength) return false;
        double place = (double)lLeft * Segments / lSampleLength;
        sSegment = (int)place;
        fT = (float)(place - sSegment);
        return sSegment < Segments;
    }
}
