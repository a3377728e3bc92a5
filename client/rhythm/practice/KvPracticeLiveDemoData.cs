namespace Troupe.Client;

/// <summary>A lesson of the practice. Times are seconds of its song.</summary>
public class KvPracticeLiveDemoData
{
    /// <summary>When its guide opens, and when it ends.</summary>
    public float fDemoInTime, fDemoOutTime;

    /// <summary>So long before its end it is shown as cleared.</summary>
    public float fLessonClearShowTimeDiff = 2;
    public SceneObject pDemoObject;
    public List<KvPracticeLiveDemoGuide> pDemoGuideList = [];

    internal int sGuideStringIndex;
    internal bool bGuideDialogClosed, bLessonClearShown;

    public float GetLessonClearShowTime() => fDemoOutTime - fLessonClearShowTimeDiff;

    public void Reset()
    {
        sGuideStringIndex = 0;
        bGuideDialogClosed = false;
        bLessonClearShown = false;
    }
}
