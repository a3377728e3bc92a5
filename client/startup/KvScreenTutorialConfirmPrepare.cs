namespace Troupe.Client;

/// <summary>The tutorial's guide on the page before a run.</summary>
public class KvScreenTutorialConfirmPrepare : KvScreenTutorialBase
{
    public void TutorialCheck() { }
}
