namespace Troupe.Client;

/// <summary>A page of a lesson's guide.</summary>
public class KvPracticeLiveDemoGuide
{
    /// <summary>Break tags begin new lines.</summary>
    public string pDemoGuideText = "";

    /// <summary>The clip of the lesson's demonstration that goes with it; empty to leave that as it is.</summary>
    public string pDemoAnimName = "";
}
