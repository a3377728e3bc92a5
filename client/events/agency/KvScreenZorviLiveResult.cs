namespace Troupe.Client;

/// <summary>A way back to the agency live, for any page that needs one.</summary>
public class KvScreenZorviLiveResult : Component
{
    [Set] public KvButtonFast buttonBack;

    protected override void OnStarted() => buttonBack.OnClickUp(KvScreenZorviLiveGroup.Request);
}
