namespace Troupe.Client;

/// <summary>What all note paths share: when a note is to be seen, and how far it still has to go.</summary>
internal static class ZrNotesTraceTime
{
    /// <summary>The part of the way that is left, from 1 at the spawn point to 0.</summary>
    public static bool TryGetPart(long lTargetSample, long lStartSample, long lSampleLength, int sNoteStayTime, out float fPart)
    {
        long left = lTargetSample - lStartSample, stay = (long)sNoteStayTime * ZrDef.s_sSampleRate / 1000;
        fPart = 0;
        if (left < -ZethRhythmManager.GetGoodRange() || left > lSampleLength + stay) return false;
        if (lSampleLength > 0) fPart = Math.Clamp(left, 0, lSampleLength) / (float)lSampleLength;
        return true;
    }

    /// <summary>Whether a stretch lies on the way, and between which parts of it.</summary>
    public static bool TryGetParts(long lLineBegin, long lLineEnd, long lStartSample, long lSampleLength, out float fNear, out float fFar)
    {
        long begin = lLineBegin - lStartSample, end = lLineEnd - lStartSample;
        fNear = 0;
        fFar = 0;
        if (end > lSampleLength || begin < 0 || begin >= end || begin >= lSampleLength) return false;
        fNear = begin / (float)lSampleLength;
        fFar = end / (float)lSampleLength;
        return true;
    }
}
